namespace Ravok.Game;

/// <summary>A tile that takes its shape from the tiles around it: each rule that matches adds its picture.</summary>
public sealed class CustomRuleTile : Component
{
    public const int NeighborCount = 9;

    [Authored] public TilingRule[] m_TilingRules = [];

    protected override void OnCreated()
    {
        foreach (TilingRule rule in m_TilingRules)
            if (rule.m_Neighbors is not null) rule.GetSelfValue();
    }

    /// <summary>Answers whether the tile has new pictures that the board has yet to sort.</summary>
    /// <param name="brightOrDark">Alternates from cell to cell.</param>
    public bool Refresh(
        int neighbourIndexExistSameSum, int neighbourIndexMissingSameSum, int neighbourIndexExistAllSum, int neighbourIndexMissingAllSum, bool brightOrDark)
    {
        TilingRule? main = null;
        bool grown = false;
        foreach (TilingRule rule in m_TilingRules)
        {
            grown |= rule.ApplyRule(Transform, neighbourIndexExistSameSum,
                neighbourIndexMissingSameSum, neighbourIndexExistAllSum, neighbourIndexMissingAllSum);
            if (!rule.is_Important) continue;
            if (main is not null) Debug.LogError("只能有一个MainRule，现在有多个！");
            else main = rule;
        }

        if (main is null) return grown;
        foreach (TilingRule rule in m_TilingRules)
            if (rule.m_openBD) rule.ApplyBrightOrDark(brightOrDark, main);
        return grown;
    }
}
