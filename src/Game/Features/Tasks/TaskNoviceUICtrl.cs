namespace Ravok.Game;

/// <summary>The tasks of the first seven days.</summary>
public sealed partial class TaskNoviceUICtrl : UIBase;
