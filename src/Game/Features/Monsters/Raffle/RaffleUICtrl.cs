namespace Ravok.Game;

/// <summary>The raffle; opened with true when a free draw waits.</summary>
public sealed partial class RaffleUICtrl : UIBase;
