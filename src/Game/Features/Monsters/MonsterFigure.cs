namespace Ravok.Game;

/// <summary>Living creatures in windows.</summary>
public static class MonsterFigure
{
    /// <summary>The creature stands on the widget's pivot, as large as on the board, and breathes.</summary>
    public static void ShowMonster(this PuppetGraphic figure, int monsterId)
    {
        figure.Data = ComUtil.GetMapObjectSkeleton(monsterId);
        figure.Puppet.Play(0, "idle", true);
    }
}
