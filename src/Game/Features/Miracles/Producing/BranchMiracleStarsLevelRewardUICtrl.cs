/*
 * Lists what each star level of a miracle's type yields. OnShow turns the given id into its type's
 * levels and has Slots.Fill hand one level to each item. An item lights up if its level is the
 * given one, then shows a timed yield or, failing that, a recipe's output.
 */
namespace Ravok.Game;

/// <summary>What a branch miracle makes with each number of stars; opened with its table id.</summary>
public sealed class BranchMiracleStarsLevelRewardUICtrl : MiracleDialog
{
    const int TextProducesMore = 268000016, TextYieldsMore = 268000030;

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Label tipText = null!;
    [Authored] public List<BranchMiracleUpgradeStarsRewardItem> items = [];

    protected override Transform Frame => panel;

    public override void OnCreate() => closeButton.Clicked += CloseAtOnce;

    public override void OnShow(object? param1)
    {
        Appear();
        // The argument must be a boxed int; null or another type throws here.
        int miracleId = (int)param1!;
        List<int> levels = MiracleLooks.Levels(MiracleLooks.TypeOf(miracleId));
        Slots.Fill(items, levels.Count, (item, i) => item.RefreshUI(miracleId, levels[i]));
        // Having a row among the timed events decides the wording, the same table that the items
        // look in first.
        tipText.SetText(TableDataMgr.TryGetSingleTimeEventTableData(miracleId, out _) ? TextYieldsMore : TextProducesMore);
    }
}

/// <summary>One level's line; that of the player's miracle is lit.</summary>
public sealed class BranchMiracleUpgradeStarsRewardItem : BindableComponent
{
    const int TextPerOrder = 268000018, TextPerWait = 268000032, Hour = 3600;

    static readonly StarSprites starSprites = new("star_f", "star_h", AtlasDef.BaseCamp);

    [Authored] public Image background = null!, icon = null!;
    [Authored] public List<Image> stars = [];
    [Authored] public Label desText_2 = null!;

    public void RefreshUI(int miracleId, int itemId)
    {
        background.Sprite = SpriteAtlasUtil.LoadSprite(itemId == miracleId ? "branch_star_selected" : "branch_star_normal", AtlasDef.BaseCamp);
        starSprites.Show(stars, MiracleLooks.StarsOf(itemId));
        // A timed yield goes before a recipe, and its count is the upper bound where a range is
        // given. A level with neither keeps the icon and text it had.
        if (TableDataMgr.TryGetSingleTimeEventTableData(itemId, out TimeEventTableData? timed) && timed.objectOutput is { } yield)
            Show(TextPerWait, yield.id, (int?)timed.outputCount?.max ?? yield.count, timed.chargeTime);
        else if (MiracleRules.RecipeOf(TableDataMgr.Tables, itemId) is { } recipe) Show(TextPerOrder, recipe.output.id, recipe.output.count, recipe.time);
    }

    void Show(int text, int output, int count, int seconds)
    {
        icon.ShowIcon(output);
        // Whole hours, rounded down: 7200 seconds show as 2, 5400 as 1.
        desText_2.SetText(text, count, seconds / Hour);
    }
}
