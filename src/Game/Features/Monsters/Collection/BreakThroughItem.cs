/*
 * Fills one cost slot from Cost, which the owner must set before it calls Init. A supply shows
 * owned against needed; a creature shows its level if the player has enough of them to fill this
 * slot, otherwise a coloured 0/1.
 */
namespace Ravok.Game;

/// <summary>One thing that a breakthrough costs: a single creature, or an amount of a supply.</summary>
public sealed class BreakThroughItem : Component
{
    const string Lacking = "<color=#FF7777>{0}/</color>{1}";

    [Authored] public WidgetGroup group = null!;
    [Authored] public Image qualityImage = null!, objectIcon = null!;
    [Authored] public Label levelText = null!, progressText = null!;

    public Article Cost { get; set; } = new();

    /// <param name="index">Which of the creatures it stands for, from 1.</param>
    public void Init(int index)
    {
        bool isSupply = ComUtil.IsSupplies(Cost.id);
        // With two usable creatures, indexes 1 and 2 are met and 3 is lacking. If the model
        // returns null, the comparison is false and the slot counts as lacking.
        bool isThere = !isSupply && MyMonsterModel.GetDesignatedIDMonster(Cost.id)?.canOperateList.Count >= index;
        levelText.Object.Active = isThere;
        progressText.Object.Active = !isThere;
        objectIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(Cost.id, true);
        if (isSupply)
        {
            int owned = ComUtil.GetSuppliesValue((Data.Variable)Cost.id);
            qualityImage.Sprite = SpriteAtlasUtil.GetObjectBox(1);
            // Owning 30 of 50 gives a coloured "30/" and a plain "50"; from 50 on, the text is
            // plain.
            progressText.Text = string.Format(owned < Cost.count ? Lacking : "{0}/{1}", owned, Cost.count);
            return;
        }

        var row = TableDataMgr.Tables.Need<MapObjectTableData>(Cost.id);
        qualityImage.Sprite = SpriteAtlasUtil.GetObjectBox(row.rarity);
        levelText.SetText(MonsterCard.TextLevel, row.level);
        progressText.Text = string.Format(Lacking, 0, 1);
    }
}
