namespace Ravok.Game;

/// <summary>Tells about a miracle that is still a ruin; opened with it.</summary>
public sealed partial class RuinMiracleMsgUICtrl : UIBase;
