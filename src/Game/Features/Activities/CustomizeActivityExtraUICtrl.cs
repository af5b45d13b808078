namespace Ravok.Game;

/// <summary>The paid sign-in.</summary>
public sealed partial class CustomizeActivityExtraUICtrl : UIBase;
