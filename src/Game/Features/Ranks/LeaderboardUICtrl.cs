namespace Ravok.Game;

/// <summary>The best players and guilds.</summary>
public sealed partial class LeaderboardUICtrl : UIBase;
