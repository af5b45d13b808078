namespace Ravok.Game;

/// <summary>The player has reached a higher rank.</summary>
public sealed class RankChangedUI : UIBase
{
    public void RefreshUI(int lastTrophy, int rankRange) { }
}
