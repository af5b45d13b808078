/*
 * Shows one row of the report, either with its news or with a line saying that things are still
 * under way. The window calls the Refresh method that fits reportType; each passes its finding to
 * Show, which sets isFinished and switches the labels and the list. The two methods with lists
 * store their data first, because the cell callbacks hooked up in OnCreated read those fields by
 * index.
 */
namespace Ravok.Game;

/// <summary>
/// The numbers also decide the order of rows in the window when their isFinished is equal.
/// </summary>
public enum ReportGoodNewsType
{
    Mircale = 1,
    Production = 2,
    Strenght = 3,
}

/// <summary>One subject of the report on the player's absence.</summary>
public sealed class ReportGoodNews_Item : BindableComponent
{
    const int TextStillExploring = 242000005, TextExplored = 242000003, TextGiftsWait = 242000004, TextStillFilling = 242000008;
    const int TextMinesFull = 242000006, TextGoldWaits = 242000007, TextStaminaGained = 242000011, TextStaminaFull = 242000009, TextRested = 242000010;

    [Authored] public ReportGoodNewsType reportType;
    [Authored] public Label titleText = null!, desText = null!, notGetText = null!;
    [Authored] public WidgetRect? textRectTrans;
    [Authored] public APScrollView? miracleSV, productionSV;

    /// <summary>There is news.</summary>
    public bool isFinished;

    List<Article> miracleRewardList = [];
    List<MapObjectGameData> finishMineList = [];

    public void RefreshMircaleGoodNews(int taskCount, List<Article> rewards)
    {
        miracleRewardList = rewards;
        Show(rewards.Count > 0, miracleSV);
        // Without rewards the row stays only while somebody explores; otherwise it disappears
        // altogether.
        Object.Active = isFinished || ReportGoodNewsModel.AnyoneExplores;
        if (!isFinished)
        {
            notGetText.SetText(TextStillExploring);
            return;
        }

        titleText.SetText(TextExplored, taskCount);
        desText.SetText(TextGiftsWait);
        miracleSV?.Refresh(rewards.Count, true);
        textRectTrans?.RebuildLayout();
    }

    public void RefreshProductionGoodNews(List<MapObjectGameData> mines)
    {
        finishMineList = mines;
        // Unlike the other two subjects, this row is not hidden without news: it then says that
        // the mines are still filling.
        Show(mines.Count > 0, productionSV);
        if (!isFinished)
        {
            notGetText.SetText(TextStillFilling);
            return;
        }

        titleText.SetText(TextMinesFull, mines.Count);
        desText.SetText(TextGoldWaits, $"{SumOf(Data.Variable.Money)} {SumOf(Data.Variable.Diamond)}");
        productionSV?.Refresh(mines.Count, true);
    }

    public void RefreshStrenghtGoodNews()
    {
        Show(ReportGoodNewsModel.IsFinistRestoredAp, null);
        int restored = ReportGoodNewsModel.OfflineRestoredAp;
        // A gain short of the ceiling keeps the row with the amount gained; no gain, or a loss,
        // hides it.
        Object.Active = isFinished || restored > 0;
        if (!isFinished)
        {
            notGetText.SetText(TextStaminaGained, restored);
            return;
        }

        // Turns the points back into resting time: 20 points at 300 seconds each give 6000
        // seconds. Without table data for the level the time is 0.
        float seconds = restored * (PlayerModel.GameData.CurrentLevelTableData?.strengthRecoveryTime ?? 0);
        titleText.SetText(TextStaminaFull);
        desText.SetText(TextRested, TimeUtil.ConvertSecondsToDateTimeString_DHMS(seconds, false), PlayerModel.GameData.ActionPower);
    }

    protected override void OnCreated()
    {
        if (miracleSV != null)
        {
            miracleSV.Initialize(true);
            // The field is read each time a cell is refreshed, so the cells follow whichever list
            // was stored last.
            miracleSV.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<ReportGoodNews_MiracleItem>()!.Refresh(miracleRewardList[index]);
        }

        if (productionSV == null) return;
        productionSV.Initialize(true);
        productionSV.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<ReportGoodNews_ProductionItem>()!.Refresh(finishMineList[index]);
    }

    void Show(bool news, APScrollView? list)
    {
        isFinished = news;
        titleText.Object.Active = desText.Object.Active = news;
        notGetText.Object.Active = !news;
        if (list != null) list.Object.Active = news;
    }

    /// <summary>
    /// Adds up the waiting output of the stored mines for one supply: 30 and 20 give 50 behind its
    /// sign. A sum of zero gives no text, so a supply without output is not shown.
    /// </summary>
    string SumOf(Data.Variable supplies)
    {
        int sum = finishMineList.Select(mine => mine.WaitingOutPut).Where(output => output.id == (int)supplies).Sum(output => output.count);
        return sum == 0 ? "" : $"<size=25>{MixedTextUtil.GetMixTextString_Supplies(supplies)}</size>{sum}";
    }
}
