namespace Ravok.Game;

/// <summary>What both windows about feeding have: the food in a list, and pictures from the parts to the miracle.</summary>
public abstract class FeedDetailsDialog : MiracleDialog
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Image lowMiracleIcon = null!, middleMiracleIcon = null!;
    [Authored] public APScrollView scrollView = null!;

    Article[] showList = [];

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        scrollView.Event_OnRefreshScrollViewItem += (item, i) => item.Get<MiracleSeriesItem>()!.RefreshItem(showList[i]);
        scrollView.Initialize(true);
    }

    /// <summary>What the largest food merges into.</summary>
    public static int GetMiddleMiracle(int id) => TableDataMgr.GetSingleItemUpgradeTableData(id)?.consumable is [.., var last] ? last.id + 1 : id;

    protected void ShowFood(int id)
    {
        Appear();
        showList = TableDataMgr.GetSingleItemUpgradeTableData(id)?.consumable ?? [];
        scrollView.Refresh(showList.Length, true);
        lowMiracleIcon.Sprite = SpriteAtlasUtil.LoadSprite($"{MiracleLooks.TypeOf(id)}", AtlasDef.MiracleUpgradeTip);
    }
}

/// <summary>One kind of food, and the experience that it brings.</summary>
public sealed class MiracleSeriesItem : APScrollViewItem
{
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!;

    public void RefreshItem(Article article) => (icon.Sprite, countText.Text) = (SpriteAtlasUtil.GetObjectIcon(article.id, false), $"{article.count}");
}
