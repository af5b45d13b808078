namespace Ravok.Game;

/// <summary>The common question of the features.</summary>
public sealed partial class ConfirmUICtrl : UIBase;
