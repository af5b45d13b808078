/*
 * Fills a mine's details and upgrade pages with its life, stock and output. ShowValues reads this
 * level, the next and the top one by id; for details ShowStock then overwrites the stock bar with
 * what the mine holds, and Update repeats that as the countdown moves on. A refresh needs the
 * building that the base panel's OnShow stores.
 */
namespace Ravok.Game;

/// <summary>A mine: what it gives in what time, and how full it is.</summary>
public sealed class ResourceBuildingMsgUICtrl : BuildingPanel<ResourceBuildingMsgUIView>
{
    const int TextPerHour = 213000154, TextHours = 213000155;
    const double Hour = 3600;

    /// <summary>
    /// The whole seconds last drawn; Update compares with them, so the stock is redrawn when the
    /// second changes and not on each frame.
    /// </summary>
    int shownSeconds;

    public void RefreshDetailUI()
    {
        ShowValues(upgrade: false);
        ShowStock();
    }

    public void RefreshUpgradeUI() => ShowValues(upgrade: true);

    protected override void Update()
    {
        if (view.detailContnet.Active && mapObject?.Data is { } mine && (int)MathF.Ceiling(mine.FixedOutPutRemainTime) != shownSeconds) ShowStock();
    }

    void ShowValues(bool upgrade)
    {
        MapObjectGameData mine = mapObject.Data;
        int? nextId = ShowPage(upgrade);
        int topId = TableDataMgr.GetMaxLevelObjectByType(mine.ObjectType).id;
        view.detailContnet.Active = !upgrade;
        view.outputIconImage.Sprite = SpriteAtlasUtil.LoadSprite($"icon_reward_{mine.FixedOutPutArticle.id}", AtlasDef.DefensiveScene);

        view.life.Show(Life(mine.Id), OfNext(Life), Life(topId));
        view.stock.Show(Charge(mine.Id), OfNext(Charge), Charge(topId));
        if (mine.IsGoldMine)
        {
            view.output.Show(Hourly(mine.Id), OfNext(Hourly), Hourly(topId), gold => string.Format(L10Mgr.GetText(TextPerHour), (int)gold));
            return;
        }

        // A higher level gives more at a time, or the same sooner.
        string text = Cycle(Charge(mine.Id), mine.Id);
        // Changed hours show the whole new cycle; equal hours show just the difference, so 100
        // growing to 120 adds 20. Without a next level neither case matches.
        if (nextId is { } next && Hours(next) != Hours(mine.Id)) text += $"<color=#139959> > {Cycle(Charge(next), next)}</color>";
        else if (OfNext(Charge) - Charge(mine.Id) is > 0 and var more) text += StatBar.Gain(Cycle(more, mine.Id));
        view.output.Show(Hourly(mine.Id), OfNext(Hourly), Hourly(topId), text);

        double? OfNext(Func<int, double> value) => nextId is { } id ? value(id) : null;
    }

    void ShowStock()
    {
        MapObjectGameData mine = mapObject.Data;
        shownSeconds = (int)MathF.Ceiling(mine.FixedOutPutRemainTime);
        view.detailCountdownText.Text = ComUtil.ConverTimestampToCountdown2(shownSeconds);
        // Progress is capped at 1 and the result cut to whole units: 0.5 of 201 gives 100.
        int held = mine.IsResourceMine && !mine.IsHaveRemainOutput ? mine.remainCount : (int)(Math.Min(1, mine.FixedOutPutProgress) * mine.FixedOutPutAmount);
        view.stock.Show(held, null, mine.FixedOutPutCountMaxLimit, $"{held} / {mine.FixedOutPutCountMaxLimit}");
    }

    static string Cycle(double amount, int id) => $"{StatBar.Number(amount)}/{string.Format(L10Mgr.GetText(TextHours), StatBar.Number(Hours(id)))}";

    static double Life(int id) => TableDataMgr.GetSingleTowerTableData(id)?.bloodVolume ?? 0;

    static double Charge(int id) => TableDataMgr.GetSingleTimeEventTableData(id)?.outputCount?.max ?? 0;

    /// <summary>
    /// Needs a time event row for the id, while Charge takes a missing one as 0.
    /// </summary>
    static double Hours(int id) => TableDataMgr.GetSingleTimeEventTableData(id)!.chargeTime / Hour;

    /// <summary>
    /// A charge of 500 in 1800 seconds is 0.5 hours, so 1000 an hour.
    /// </summary>
    static double Hourly(int id) => Charge(id) / Hours(id);
}
