namespace Ravok.Game;

/// <summary>A main task is done.</summary>
public sealed partial class MainTaskCompleteUICtrl : UIBase;
