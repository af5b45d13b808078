namespace Ravok.Game;

/// <summary>A page that lists guilds, with a button that rests after each use.</summary>
public abstract class UnionListSubUI : UnionSubBaseUI
{
    APScrollView list = null!;
    List<UnionData> shown = [];
    long restEnds;

    /// <summary>The button that fetches guilds.</summary>
    protected abstract string ButtonName { get; }

    protected bool IsResting => TimerMgr.TimestampMillisecond < restEnds;

    public override void BindUI()
    {
        list = Object.Part<APScrollView>("APScrollView").Rows(
            (row, _) => row.Get<UnionScrollItemEntry>()!.OnCreateItem(), (row, index) => row.Get<UnionScrollItemEntry>()!.OnRefreshItem(shown[index]));
    }

    public override void OnShow()
    {
        Object.Part("NoResultText").Active = false;
        list.Refresh(shown.Count);
    }

    public override void OnReciveNotify(EUnionCode code, object? payload)
    {
        switch (code, payload)
        {
            case (EUnionCode.ApplyJoinOk, string id):
                shown.Find(guild => guild.Id == id)?.IsApplyed = true;
                list.Refresh(shown.Count);
                break;
            case (EUnionCode.ApplyJoinFail or EUnionCode.JoinFail, Network.JoinGuildResponse { Data.Data: { } fresh }):
                int index = shown.FindIndex(guild => guild.Id == fresh.Id);
                if (index >= 0) shown[index] = UnionData.Factory.ConstructData(fresh);
                else if (Object.Active) Log.Error("工会申请返回-查找数据异常");
                list.Refresh(shown.Count);
                break;
        }
    }

    protected void Show(List<UnionData> guilds)
    {
        shown = guilds;
        list.Refresh(shown.Count);
        Object.Part("NoResultText").Active = shown.Count == 0;
    }

    /// <summary>The wait hangs on its end and on no timer, so a lost connection cannot keep the button away.</summary>
    protected void Rest(int seconds)
    {
        restEnds = TimerMgr.TimestampMillisecond + seconds * 1000;
        ShowResting(true);
        Object.Caption("DisableRefreshBtn").Object.GetOrAdd<Countdown>().RunTo(restEnds, left => $"{left}s", () => ShowResting(false));
    }

    void ShowResting(bool resting) => (Object.Part(ButtonName).Active, Object.Part("DisableRefreshBtn").Active) = (!resting, resting);
}
