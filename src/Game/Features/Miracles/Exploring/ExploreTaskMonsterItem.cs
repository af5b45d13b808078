/*
 * Draws one creature in a scrolling list and reports clicks on it. Refresh stores the creature and
 * sets pictures, level and state marks, while the click handler, attached once, hands the stored
 * creature to Event_OnMonsterClick.
 */
namespace Ravok.Game;

/// <summary>One creature to choose for an exploration.</summary>
public sealed class ExploreTaskMonsterItem : APScrollViewItem
{
    [Authored] public Button button = null!;
    [Authored] public Image frame = null!, rarity = null!, icon = null!, classificationIcon = null!;
    [Authored] public Label levelText = null!, busyText = null!, selectText = null!;
    [Authored] public SceneObject mask = null!;

    public Action<ExploreTaskMonsterData>? Event_OnMonsterClick;

    public ExploreTaskMonsterData MonsterData { get; private set; } = null!;

    public void Refresh(ExploreTaskMonsterData monster, int selectedCount, int maxCount)
    {
        // The handler reads this at the moment of the click, so a cell that is refreshed for
        // another creature reports the new one.
        MonsterData = monster;
        ObjectInfo info = ComUtil.GetMapObjectInfo(monster.MonsterId);
        frame.Sprite = SpriteAtlasUtil.GetObjectBox(info.Rarity);
        rarity.Sprite = SpriteAtlasUtil.GetObjectRarity(info.Rarity);
        icon.Sprite = SpriteAtlasUtil.GetObjectIcon(info, true);
        classificationIcon.Sprite = SpriteAtlasUtil.GetMonsterClassfication(monster.MonsterId);
        levelText.SetText(RewardLooks.TextLevel, info.Level);
        // Written for every creature but visible on selected ones only; two chosen out of three
        // reads "2/3".
        selectText.Text = $"{selectedCount}/{maxCount}";
        selectText.Object.Active = monster.Selected;
        busyText.Object.Active = monster.Explore;
        mask.Active = monster.Selected || monster.Explore;
    }

    protected override void OnCreated() => button.Clicked += () => Event_OnMonsterClick?.Invoke(MonsterData);
}
