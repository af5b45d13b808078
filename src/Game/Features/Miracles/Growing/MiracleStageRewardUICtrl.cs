namespace Ravok.Game;

/// <summary>The gifts that a miracle's stars bring, and how far it has come; opened with its data.</summary>
public sealed class MiracleStageRewardUICtrl : MiracleDialog
{
    /// <summary>Between two gifts the bar runs over a gap; before the first and behind the last it has an end piece.</summary>
    const float maxSliderWidth = 424, EndPiece = 13, Gap = 2;

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, confirmButton = null!;
    [Authored] public List<MiracleStageRewardItem> itemList = [];
    [Authored] public WidgetRect sliderArea = null!, slider = null!;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += CloseAtOnce;
        confirmButton.Clicked += CloseAtOnce;
    }

    public override void OnShow(object? param1)
    {
        Appear();
        var miracle = (MapObjectGameData)param1!;
        List<int> miracleList = MiracleLooks.Levels(miracle.ObjectType);
        Slots.Fill(itemList, miracleList.Count, (item, i) => item.Refresh(miracleList[i], miracle.Id >= miracleList[i]));
        slider.SetWidth(MiracleLooks.IsFullyGrown(miracle) ? maxSliderWidth : BarWidth(miracle, miracleList[0], miracleList[^1]));
    }

    float BarWidth(MapObjectGameData miracle, int first, int last)
    {
        float segment = (sliderArea.Width - 4 * Gap - 2 * EndPiece) / Math.Max(1, last - first);
        int passed = miracle.Id - first;
        return (miracle.Id == last ? 2 : 1) * EndPiece + segment * (passed + miracle.MapObjectExpStarProgress) + (passed + 1) * Gap;
    }
}

/// <summary>The gift of one level, under its stars.</summary>
public sealed class MiracleStageRewardItem : BindableComponent
{
    [Authored] public Image background = null!, rewardIcon = null!;
    [Authored] public Label countText = null!;

    /// <summary>Over a gift that the player has had.</summary>
    [Authored] public Image mask = null!;
    [Authored] public List<Image> starList = [];

    public void Refresh(int miracleId, bool received)
    {
        ShowGift(miracleId, rewardIcon, countText);
        mask.Object.Active = received;
        MiracleLooks.ExploreStars.Show(starList, MiracleLooks.StarsOf(miracleId));
    }

    /// <summary>The first of a level's gifts.</summary>
    public static void ShowGift(int miracleId, Image icon, Label count)
    {
        Article? gift = TableDataMgr.GetSingleItemUpgradeTableData(miracleId)?.miracleLevelReward?.FirstOrDefault();
        icon.Object.Active = count.Object.Active = gift is not null;
        if (gift is not null) (icon.Sprite, count.Text) = (SpriteAtlasUtil.GetObjectIcon(gift.id, true), $"x{gift.count}");
    }
}
