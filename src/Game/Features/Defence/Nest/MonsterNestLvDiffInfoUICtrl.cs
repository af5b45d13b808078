/*
 * Sets the nest's present level beside the next one, using the same column type for both. OnShow
 * picks the two upgrade rows and hands each to NestLevelColumn.Show with a progress, and the
 * column looks up picture, level number, rest time and rewards by the row's id. At the top level a
 * notice takes the place of the right column.
 */
namespace Ravok.Game;

/// <summary>One level of the nest, as a column of the comparison.</summary>
public sealed class NestLevelColumn : Component
{
    const int TextNestLevel = 202000028, TextLevel = 201000004, TextRestTime = 202000030;

    [Authored] public Image nestIcon = null!;
    [Authored] public ObjectGradeStar objectGradeStar = null!;
    [Authored] public Label textNestLv = null!, textRecoveryRate = null!;
    [Authored] public NestRewards rewards = null!;

    public void Show(ItemUpgradeTableData level, float progress)
    {
        // The row's id must also be in the tables of tap events and map objects, since both
        // results are used without a null check.
        TapEventTableData gives = TableDataMgr.GetSingleTapEventTableData(level.id)!;
        int number = TableDataMgr.GetSingleMapObjectTableData(level.id)!.level;
        nestIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(level.id);
        objectGradeStar.InitObjectGradeStar(level, progress);
        // The number is put into its own text first and then coloured, so the caption before it
        // keeps the label's colour.
        textNestLv.Text = $"{L10Mgr.GetText(TextNestLevel)} {Mark(string.Format(L10Mgr.GetText(TextLevel), number))}";
        textRecoveryRate.Text = $"{L10Mgr.GetText(TextRestTime)} {Mark(NestRewards.RestTime(gives))}";
        rewards.Show(gives, Mark);
    }

    /// <summary>
    /// Labels must have rich text enabled, or the colour tags would appear as plain characters.
    /// </summary>
    static string Mark(string value) => $"<color=#912C5C>{value}</color>";
}

/// <summary>The widgets of the nest's comparison.</summary>
public sealed class MonsterNestLvDiffInfoUIView : BindableComponent
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public NestLevelColumn leftDetail = null!, rightDetail = null!;
    [Authored] public Label rightTextMaxLvTip = null!;
}

/// <summary>The nest as it is beside its next level. Opened with the nest.</summary>
public sealed class MonsterNestLvDiffInfoUICtrl : UIBase
{
    MonsterNestLvDiffInfoUIView view = null!;

    public override void OnCreate()
    {
        view = Get<MonsterNestLvDiffInfoUIView>()!;
        view.closeButton.Clicked += UIMgr.HideUI<MonsterNestLvDiffInfoUICtrl>;
    }

    public override void OnShow(object? param1)
    {
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // The window can't open without a nest: unlike the info window, it keeps none from an
        // earlier showing.
        MapObject nest = (MapObject)param1!;
        // Either sign of the top level, the flag or a missing next row, leaves this null, and it
        // alone decides between column and notice.
        ItemUpgradeTableData? next = nest.IsMaxLv ? null : nest.Data.nextLvUpgradeData;
        view.leftDetail.Show(nest.Data.upgradeData!, nest.Data.MapObjectExpProgress);
        view.rightDetail.Object.Active = next is not null;
        view.rightTextMaxLvTip.Object.Active = next is null;
        // The next level has not been started, so its stars are drawn with a progress of 0.
        if (next is not null) view.rightDetail.Show(next, 0);
    }
}
