namespace Ravok.Game;

/// <summary>A package that is offered once.</summary>
public sealed partial class DisposablePackageUICtrl : UIBase;
