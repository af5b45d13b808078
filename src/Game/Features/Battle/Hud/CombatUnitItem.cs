/*
 * Draws one army card from its data and reports clicks on it. RefreshUI must run before the first
 * click, because the handler passes on data, which is null until then.
 */
namespace Ravok.Game;

/// <summary>A card of the attacking army.</summary>
public sealed class CombatUnitItem : BindableComponent
{
    const float Raised = 15;

    [Authored] public Button masterButton = null!;
    [Authored] public MonsterCard card = null!;
    [Authored] public Image reinforce = null!, chosen = null!;

    public Action<CombatUnitItemData>? Event_OnMasterClick;
    public CombatUnitItemData? data;

    /// <param name="ignoreUsed">Keeps its colours even when it has been put down.</param>
    public void RefreshUI(CombatUnitItemData data, bool ignoreUsed)
    {
        // The picture and soldier number are redrawn only for different data; used and selected
        // can change on the same data, so they are applied at each call.
        if (this.data != data) card.Show(data.monsterId, TableDataMgr.Tables.Need<MonsterTableData>(data.monsterId).soldierNumber);
        this.data = data;
        card.SetGrey(data.used && !ignoreUsed);
        reinforce.Object.Active = data.unitType == CombatUnitType.Reinforce;
        // A guild icon of 0 falls back to icon 1.
        if (reinforce.Object.Active) reinforce.Sprite = SpriteAtlasUtil.GetGuildIcon(Math.Max(1, data.guildIcon));
        chosen.Object.Active = data.selected;
        masterButton.Object.Rect.AnchoredPosition = new(0, data.selected ? Raised : 0);
    }

    protected override void OnCreated() => masterButton.Clicked += () => Event_OnMasterClick?.Invoke(data!);
}
