namespace Ravok.Game;

/// <summary>How a main miracle grows, and what each star does for its explorations; opened with its table id.</summary>
public sealed class MiracleFeedDetailsUICtrl : FeedDetailsDialog
{
    [Authored] public List<ExploreSpeedDesItem> itemList = [];

    int miracleId;

    public override void OnShow(object? param1)
    {
        miracleId = (int)param1!;
        RefreshUI();
    }

    public void RefreshUI()
    {
        ShowFood(miracleId);
        middleMiracleIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(GetMiddleMiracle(miracleId), false);
        List<int> levels = MiracleLooks.Levels(MiracleLooks.TypeOf(miracleId));
        Slots.Fill(itemList, levels.Count - 1, (item, i) => item.RefreshItem(levels[i + 1]));
    }
}

/// <summary>What a number of stars is worth: more explorations at once, and quicker ones.</summary>
public sealed class ExploreSpeedDesItem : BindableComponent
{
    const int TextTripsAtOnce = 243000032;

    static readonly StarSprites starSprites = new("star_light", "star_dark", AtlasDef.BaseCamp);

    [Authored] public Label titleText = null!, valueText = null!;
    [Authored] public List<Image> stars = [];

    public void RefreshItem(int miracleId)
    {
        int star = MiracleLooks.StarsOf(miracleId), saved = MiracleRules.Whole - TableDataMgr.GetConstById(Config.Define.MiracleQuest2005 + star);
        titleText.SetText(TextTripsAtOnce, ExploreModel.TaskCountAt(star));
        valueText.Text = $"<color=#FFE229>+{saved / 100}%</color>";
        starSprites.Show(stars, star);
    }
}
