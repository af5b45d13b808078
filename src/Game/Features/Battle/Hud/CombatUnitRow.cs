namespace Ravok.Game;

/// <summary>An army's cards side by side. The largest army is shown smaller, so that each card stays one tap away.</summary>
public sealed class CombatUnitRow : BindableComponent
{
    [Authored] public CombatUnitItem item = null!;

    /// <summary>So many cards fit at their full size.</summary>
    [Authored] public int room = 12;

    public readonly List<CombatUnitItem> combatUnitList = [];
    public Action<CombatUnitItemData>? Event_OnMasterClick;

    public void Show(IReadOnlyList<CombatUnitItemData> cards, bool ignoreUsed)
    {
        while (combatUnitList.Count < cards.Count)
        {
            combatUnitList.Add(Scenes.Clone(item, Transform));
            combatUnitList[^1].Event_OnMasterClick += card => Event_OnMasterClick?.Invoke(card);
        }

        for (int i = 0; i < combatUnitList.Count; i++)
        {
            combatUnitList[i].Object.Active = i < cards.Count;
            if (i < cards.Count) combatUnitList[i].RefreshUI(cards[i], ignoreUsed);
        }

        Transform.LocalScale = new(Math.Min(1, (float)room / Math.Max(1, cards.Count)));
    }
}
