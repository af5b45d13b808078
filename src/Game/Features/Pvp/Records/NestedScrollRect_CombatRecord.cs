namespace Ravok.Game;

/// <summary>On a record's row of cards: a drag moves them only sideways and when they don't all fit, else the list of records.</summary>
public sealed class NestedScrollRect_CombatRecord : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const int FewestToScroll = 7;

    [Authored] public CombatRecordItem item = null!;

    public APScrollView parentScrollRect = null!;

    bool operateParent;

    ScrollView Chosen => operateParent ? parentScrollRect.ScrollRect : item.scrollRect;

    public void OnBeginDrag(PointerEvent e)
    {
        Vector2 way = e.Position - e.PressPosition;
        operateParent = MathF.Abs(way.Y) > MathF.Abs(way.X) || item.Data?.battleLineup.Count < FewestToScroll;
        parentScrollRect.OnBeginDrag(e);
        Chosen.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e) => Chosen.OnDrag(e);

    public void OnEndDrag(PointerEvent e) => Chosen.OnEndDrag(e);

    public void OnScroll(PointerEvent e)
    {
        parentScrollRect.OnScroll(e);
        parentScrollRect.ScrollRect.OnScroll(e);
    }
}
