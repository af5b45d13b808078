namespace Ravok.Game;

/// <summary>Where the player looks for someone to attack.</summary>
public sealed partial class AttackUICtrl : UIBase;
