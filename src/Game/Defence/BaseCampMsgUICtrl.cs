namespace Ravok.Game;

/// <summary>Tells about the base camp and upgrades it.</summary>
public sealed partial class BaseCampMsgUICtrl : UIBase;
