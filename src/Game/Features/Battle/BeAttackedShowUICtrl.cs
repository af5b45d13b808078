namespace Ravok.Game;

/// <summary>Who has attacked the player's base.</summary>
public sealed partial class BeAttackedShowUICtrl : UIBase;
