namespace Ravok.Game;

/// <summary>The activities that run now.</summary>
public sealed partial class CustomizeActivityUICtrl : UIBase;
