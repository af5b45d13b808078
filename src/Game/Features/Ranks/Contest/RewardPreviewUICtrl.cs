/*
 * Lists the bands of places with their rewards and lights the one the player is in. Each time the
 * window is shown, it pairs its authored items with the table's bands and calls Init() on them, so
 * the lit band follows the player's current place.
 */
namespace Ravok.Game;

/// <summary>What the places of the contest win.</summary>
public sealed class RewardPreviewUICtrl : UIBase
{
    RewardPreviewUIView view = null!;

    public override void OnCreate()
    {
        view = Object.Get<RewardPreviewUIView>()!;
        view.closeButton.Clicked += CloseSelf;
    }

    public override void OnShow()
    {
        view.panel.Appear();
        ShowRewardInfo();
    }

    void ShowRewardInfo()
    {
        // Zip() stops at the shorter side: with five items and four bands, the fifth item is left
        // as it was authored, and bands beyond the last item are not shown.
        foreach (var (item, band) in view.rewardsItem.Zip(TableDataMgr.GetAllMergeCompetitionRewardTableData())) item.Init(band);
    }

    void CloseSelf() => this.Close(view.panel, 0.1f);
}

/// <summary>The widgets of the contest's rewards.</summary>
public sealed class RewardPreviewUIView : BindableComponent
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public List<RewardPreviewItem> rewardsItem = [];
}

/// <summary>A band of places with its reward; the player's own is lit.</summary>
public sealed class RewardPreviewItem : BindableComponent
{
    const int TextPlace = 230000013, TextPlaces = 230000014;

    [Authored] public Label textOrder = null!;
    [Authored] public Transform rewardParent = null!;

    public void Init(MergeCompetitionRewardTableData band)
    {
        (int first, int last) = ((int)band.rankingRange.min, (int)band.rankingRange.max);
        // A band from 1 to 1 takes the text for a single place, one from 4 to 10 the text for
        // several.
        textOrder.SetText(first == last ? TextPlace : TextPlaces, first, last);
        RewardIcons.Fill(rewardParent, ResMgr.Load<SceneObject>("RewardPreviewContent")!, band.reward, new(60, 50), "");
        // Both ends belong to the band, so place 4 or 10 lights 4 to 10. Without a row for the
        // player in the ranking no band is lit.
        bool own = MergeContestModel.CurrentPlayerRankInfo is { } mine && first <= mine.rankOrder && mine.rankOrder <= last;
        Object.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(own ? "rank_item_bg_highlight" : "rank_item_bg", AtlasDef.MergeContest);
    }
}
