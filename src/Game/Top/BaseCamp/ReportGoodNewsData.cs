namespace Ravok.Game;

/// <summary>How things stood when the player was last seen: what has come since is news.</summary>
public sealed class ReportGoodNewsData : LocalDBBase
{
    public int OfflineAp;

    /// <summary>Finished explorations whose rewards waited, and full mines.</summary>
    public int FinishTaskCount, FinishMineCharge;

    public void SaveReportGoodNewsData()
    {
        RefreshApData();
        FinishTaskCount = ReportGoodNewsModel.GetFinishMircaleTask().Count;
        FinishMineCharge = ReportGoodNewsModel.GetFinishChargeMine();
    }

    public void RefreshApData() => OfflineAp = PlayerModel.GameData.ActionPower;
}
