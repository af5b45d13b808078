namespace Ravok.Game;

/// <summary>The tasks of the day.</summary>
public sealed partial class TaskDailyUICtrl : UIBase;
