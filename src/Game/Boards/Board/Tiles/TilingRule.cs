namespace Ravok.Game;

/// <summary>What a place around a tile must hold for a rule to match.</summary>
public enum Neighbor
{
    DontCare = 0,
    This = 1,
    NotThis = 2,
}

public enum NeighbourTileType
{
    /// <summary>Only tiles of the same kind count.</summary>
    SameTile = 0,
    AllTile = 1,
}

/// <summary>
/// Shows a picture on a tile when what lies around it fits. Masks have a bit for the cell itself (1), for its sides from below
/// counter-clockwise (2, 4, 8, 16) and for its corners likewise (32, 64, 128, 256).
/// </summary>
[Authored]
public sealed class TilingRule
{
    static readonly int[] bitOfPlace = [7, 3, 6, 4, 0, 2, 8, 1, 5];

    /// <summary>The nine places from the upper left to the lower right, for who would rather draw a pattern than add up masks.</summary>
    public Neighbor[]? m_Neighbors;

    /// <summary>Places that must hold a tile, and those that must not.</summary>
    public int existValue, noExistValue;

    public NeighbourTileType m_NeighbourTileType;

    /// <summary>
    /// The picture; the brighter one when there are two. What few tiles ever show is a template of its own, made when the rule first matches: a
    /// board has thousands of tiles, and most of its land lies inland.
    /// </summary>
    public SpriteRenderer? m_SpriteView, m_SpriteView_Dark;

    /// <summary>There are two pictures, of which neighbouring cells show a different one.</summary>
    public bool m_openBD;

    /// <summary>Cells where the main rule shows its brighter picture are those where this one does.</summary>
    public bool m_brightOrDarkRelative = true;

    /// <summary>The rule by which all others tell bright from dark.</summary>
    public bool is_Important;

    /// <summary>Switches whole objects instead of their pictures.</summary>
    public bool m_toFalse;

    public string existValueStr => Describe(existValue, "(+)");
    public string noExistValueStr => Describe(noExistValue, "(-)");

    /// <summary>Works the masks out from the pattern.</summary>
    public int GetSelfValue()
    {
        existValue = noExistValue = 0;
        for (int i = 0; i < bitOfPlace.Length; i++)
        {
            if (m_Neighbors![i] == Neighbor.This) existValue |= 1 << bitOfPlace[i];
            if (m_Neighbors[i] == Neighbor.NotThis) noExistValue |= 1 << bitOfPlace[i];
        }

        return 0;
    }

    /// <summary>Answers whether it made the picture just now: the board has yet to sort it.</summary>
    public bool ApplyRule(Transform tile, int neighbourIndexExistSameSum,
        int neighbourIndexMissingSameSum, int neighbourIndexExistAllSum, int neighbourIndexMissingAllSum)
    {
        bool all = m_NeighbourTileType == NeighbourTileType.AllTile;
        int exist = all ? neighbourIndexExistAllSum : neighbourIndexExistSameSum, missing = all ? neighbourIndexMissingAllSum : neighbourIndexMissingSameSum;
        bool match = (exist & existValue) == existValue && (missing & noExistValue) == noExistValue;
        bool made = match && m_SpriteView is { Object.IsTemplate: true };
        if (made) m_SpriteView = Scenes.Clone(m_SpriteView!, tile);
        Show(m_SpriteView, match);
        if (m_openBD) Show(m_SpriteView_Dark, match);
        return made;
    }

    /// <summary>Leaves one of the two pictures of a rule that matched.</summary>
    public void ApplyBrightOrDark(bool brightOrDark, TilingRule mainRule)
    {
        if (m_SpriteView is not { Enabled: true }) return;
        bool bright = (m_brightOrDarkRelative == mainRule.m_brightOrDarkRelative) == brightOrDark;
        if (m_toFalse)
        {
            m_SpriteView.Object.Active = bright;
            if (m_SpriteView_Dark is not null) m_SpriteView_Dark.Object.Active = !bright;
        }
        else
        {
            m_SpriteView.Enabled = bright;
            if (m_SpriteView_Dark is not null) m_SpriteView_Dark.Enabled = !bright;
        }
    }

    void Show(SpriteRenderer? view, bool match)
    {
        if (view is null or { Object.IsTemplate: true }) return;
        view.Enabled = match;
        if (m_toFalse) view.Object.Active = match;
    }

    static string Describe(int mask, string sign) =>
        string.Join('&', Enumerable.Range(0, CustomRuleTile.NeighborCount).Where(bit => (mask & 1 << bit) != 0).Select(bit => $"{1 << bit}{sign}"));
}
