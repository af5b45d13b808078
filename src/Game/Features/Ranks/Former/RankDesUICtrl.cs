/*
 * Shows where a number of trophies falls among the ranks: it finds the matching table row, splits
 * its id into tier and step, and places the arrow, the panel and the frame from fixed coordinates.
 * OnShow takes the number from its caller or from the player's score, and the test button feeds in
 * another through the same Refresh.
 */
namespace Ravok.Game;

/// <summary>The seven ranks and the five steps of one of them, for a number of trophies.</summary>
public sealed class RankDesUICtrl : UIBase
{
    const int TextChests = 213000132, EventShown = 4002, Steps = 5;

    static readonly Color labelColor = LeaderboardModel.Rgb(0xFFE229);
    /// <summary>
    /// Indexed by tier - 1, so tiers may hold at most seven images; frameX is likewise indexed by
    /// step - 1.
    /// </summary>
    static readonly float[] arrowX = [-410, -275, -145, -15, 125, 258, 380.7f], arrowPanelX = [-250, -255, -140, -15, 131, 260, 260];
    static readonly float[] frameX = [-151.4f, -78.8f, -3.3f, 70.7f, 144.6f];

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, testButton = null!;
    [Authored] public InputField testInput = null!;
    [Authored] public List<Image> tiers = [];
    [Authored] public List<Label> steps = [];
    [Authored] public WidgetRect arrowImage = null!, arrowPanel = null!, stepFrame = null!;
    [Authored] public Label chestText = null!;

    public override void OnCreate()
    {
        closeButton.Clicked += () => this.Close(panel);
        testButton.Clicked += () =>
        {
            // Text that is no whole number is ignored, and a negative number counts as 0.
            if (int.TryParse(testInput.Text, out int trophies)) Refresh(Math.Max(0, trophies));
        };
    }

    public override void OnShow() => OnShow(PlayerModel.GameData.PvpScore);

    public override void OnShow(object? param1)
    {
        panel.Appear();
        // Unboxes, so the argument must be a boxed int; null or another type throws.
        Refresh((int)param1!);
    }

    void Refresh(int trophies)
    {
        IReadOnlyList<RankTableData> rows = TableDataMgr.GetAllRankTableData();
        // Takes the first row whose upper bound reaches the number, which relies on rows in
        // ascending order. A number above every bound gets the last row.
        RankTableData own = rows.FirstOrDefault(row => row.needTrophy.max >= trophies) ?? rows[^1];
        // An id is tier times 100 plus step: 304 gives tier 3 and step 4, while 307 is held to
        // step 5.
        int tier = Math.Clamp(own.id / 100, 1, tiers.Count), step = Math.Min(own.id % 100, Steps);
        for (int i = 0; i < tiers.Count; i++)
        {
            tiers[i].Sprite = SpriteAtlasUtil.LoadSprite(i + 1 == tier ? "panel_blue" : "panel_red", AtlasDef.Share);
            // Counts on five rows to a tier, so the third emblem (i = 2) reads the lower bound of
            // row 10; a missing row leaves the text empty.
            tiers[i].Object.Child("threshold")!.Get<Label>()!.Text = $"{(int?)rows.ElementAtOrDefault(i * Steps)?.needTrophy.min}";
        }

        for (int i = 0; i < Steps; i++)
        {
            int? from = (int?)TableDataMgr.GetSingleRankTableData(tier * 100 + i + 1)?.needTrophy.min;
            (steps[i].Text, steps[i].Color) = i + 1 == step ? ($"{trophies}", Color.White) : ($"{from}", labelColor);
        }

        arrowImage.AnchoredPosition = new(arrowX[tier - 1], -162.39f);
        arrowPanel.AnchoredPosition = new(arrowPanelX[tier - 1], -215.95f);
        // An id that is a multiple of 100 has step 0, for which frameX has no entry, so the frame
        // is hidden.
        stepFrame.Object.Active = step > 0;
        if (step > 0) stepFrame.AnchoredPosition = new(frameX[step - 1], -1.3f);
        chestText.Text = string.Format(L10Mgr.GetText(TextChests), BattleModel.GetTheRankBoxDescribe(trophies));
        GameAnalysisMgr.GameAnalysisMethod(EventShown, tier - 1);
    }
}
