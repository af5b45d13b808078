namespace Ravok.Game;

/// <summary>The bubble over an object that must be bought.</summary>
public sealed partial class BuyResourceConfirmCtrl : BindableComponent;

/// <summary>The bubble over an object that is there to be used.</summary>
public sealed partial class FreeResourceConfirmCtrl : BindableComponent;
