namespace Ravok.Game;

/// <summary>The daily sign-in.</summary>
public sealed partial class HotSignInUICtrl : UIBase;
