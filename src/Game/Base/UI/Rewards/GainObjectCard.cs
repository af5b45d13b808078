namespace Ravok.Game;

/// <summary>The face of a card that shows something gained.</summary>
public abstract class GainObjectCard : BindableComponent
{
    const string Background = "gain_new_object_bg";
    const int FirstOtherThanSupplies = 100;

    [Authored] public Image itemBg = null!;

    /// <summary>Currencies and materials have a place of their own on the card: their pictures are smaller.</summary>
    [Authored] public Image icon = null!, suppliesIcon = null!;
    [Authored] public Label count = null!, monsterLevel = null!;

    /// <summary>The creature on it, if it is one.</summary>
    protected MonsterTableData? Fill(Article article)
    {
        MonsterTableData? monster = null;
        bool supplies = article.id < FirstOtherThanSupplies;
        if (!supplies) TableDataMgr.TryGetSingleMonsterTableData(article.id, out monster);
        itemBg.Sprite = SpriteAtlasUtil.LoadSprite(monster == null ? Background : $"{Background}_{monster.quality}", AtlasDef.Share);
        icon.Object.Active = !supplies;
        suppliesIcon.Object.Active = supplies;
        Image shown = supplies ? suppliesIcon : icon;
        shown.KeepAspect = true;
        shown.Sprite = SpriteAtlasUtil.GetObjectIcon(article.id, false);
        monsterLevel.Object.Active = monster != null;
        if (monster != null) monsterLevel.SetText(RewardLooks.TextLevel, monster.grade);
        count.Text = $"x{article.count}";
        return monster;
    }
}
