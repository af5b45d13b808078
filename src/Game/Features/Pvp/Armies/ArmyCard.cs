namespace Ravok.Game;

/// <summary>A creature's card in the army window: its rarity as a badge, and how many of it go into battle at once.</summary>
public sealed class ArmyCard : BindableComponent
{
    [Authored] public MonsterCard card = null!;
    [Authored] public Image objectRarity = null!;
    [Authored] public Label? objectDominate;

    /// <param name="count">0 shows none.</param>
    public void Show(int monsterId, int count = 0)
    {
        card.Show(monsterId, count);
        objectRarity.Sprite = SpriteAtlasUtil.GetObjectRarity(new ObjectInfo(monsterId).Rarity);
        objectDominate?.ToText(TableDataMgr.GetSingleMonsterTableData(monsterId)!.soldierNumber);
    }
}
