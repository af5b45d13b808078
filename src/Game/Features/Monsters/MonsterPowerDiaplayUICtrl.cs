namespace Ravok.Game;

/// <summary>Where the player's monster power comes from.</summary>
public sealed partial class MonsterPowerDiaplayUICtrl : UIBase;
