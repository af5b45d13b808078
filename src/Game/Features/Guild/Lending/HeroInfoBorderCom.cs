/*
 * Fills a creature's card from its configuration id. The id must have a row in both the map object
 * and the monster table, since the level comes from the first and the soldier count from the
 * second.
 */
namespace Ravok.Game;

/// <summary>A creature that is asked for or lent: the template of the same name.</summary>
public sealed class HeroInfoBorderCom : Component
{
    const float BadgeScale = 0.7f;

    [Authored] public Image BorderIma = null!, HeroAvatarIma = null!, QualityIma = null!, TypeIma = null!;
    [Authored] public Label m_LevelText = null!, m_CountText = null!;

    public void InitCom(int cfgId)
    {
        var row = TableDataMgr.Tables.Need<MapObjectTableData>(cfgId);
        BorderIma.Sprite = SpriteAtlasUtil.GetObjectBox(row.rarity);
        QualityIma.Sprite = SpriteAtlasUtil.GetObjectRarity(row.rarity);
        // The native size depends on the sprite, so it is taken after the sprite is set. The scale
        // is assigned, not multiplied, so filling the card again does not shrink the badge
        // further.
        QualityIma.SetNativeSize();
        QualityIma.Transform.LocalScale = new(BadgeScale);
        HeroAvatarIma.Sprite = SpriteAtlasUtil.GetObjectIcon(cfgId, true);
        TypeIma.Sprite = SpriteAtlasUtil.GetMonsterClassfication(cfgId);
        m_LevelText.SetText(MonsterCard.TextLevel, row.level);
        m_CountText.Text = $"{TableDataMgr.Tables.Need<MonsterTableData>(cfgId).soldierNumber}";
    }
}
