/*
 * Holds a list of guilds, the rows that show it, and the time until which the fetching button
 * rests. A derived page names its button, hands its guilds to Show and begins the rest with
 * StartCd. Answers about joining alter the entry in m_ShowingData and redraw the rows.
 */
namespace Ravok.Game;

/// <summary>A page that lists guilds, with a button that rests after each use.</summary>
public abstract class UnionListSubUI : UnionSubBaseUI
{
    APScrollView m_APScrollView = null!;
    List<UnionData> m_ShowingData = [];
    long restEnds;

    /// <summary>The button that fetches guilds.</summary>
    protected abstract string ButtonName { get; }

    protected bool IsResting => TimerMgr.TimestampMillisecond < restEnds;

    public override void BindUI()
    {
        m_APScrollView = Object.Part<APScrollView>("APScrollView").Rows(
            (row, _) => row.Get<UnionScrollItemEntry>()!.OnCreateItem(),
            (row, index) => row.Get<UnionScrollItemEntry>()!.OnRefreshItem(m_ShowingData[index]));
    }

    public override void OnShow()
    {
        // An empty list on opening may just mean that nothing was asked for yet, so the text waits
        // until Show has a result.
        Object.Part("NoResultText").Active = false;
        m_APScrollView.Refresh(m_ShowingData.Count);
    }

    public override void OnReciveNotify(EUnionCode code, object? payload)
    {
        switch (code, payload)
        {
            case (EUnionCode.ApplyJoinOk, string id):
                // A guild that is not in this list is passed over. A marked one counts as closed
                // in OfferOf, so its row no longer offers to apply.
                m_ShowingData.Find(guild => guild.Id == id)?.IsApplyed = true;
                m_APScrollView.Refresh(m_ShowingData.Count);
                break;
            case (EUnionCode.ApplyJoinFail or EUnionCode.JoinFail, Network.JoinGuildResponse { Data.Data: { } fresh }):
                int index = m_ShowingData.FindIndex(guild => guild.Id == fresh.Id);
                // The refusal carries the guild's present state, which replaces the old entry so
                // that the row's offer fits again. Hidden pages hear the answer too and need not
                // list that guild, so a miss is logged for the visible page alone.
                if (index >= 0) m_ShowingData[index] = UnionData.Factory.ConstructData(fresh);
                else if (Object.Active) Log.Error("工会申请返回-查找数据异常");
                m_APScrollView.Refresh(m_ShowingData.Count);
                break;
        }
    }

    protected void Show(List<UnionData> guilds)
    {
        m_ShowingData = guilds;
        m_APScrollView.Refresh(m_ShowingData.Count);
        Object.Part("NoResultText").Active = m_ShowingData.Count == 0;
    }

    /// <summary>The wait hangs on its end and on no timer, so a lost connection cannot keep the button away.</summary>
    protected void StartCd(int seconds)
    {
        restEnds = TimerMgr.TimestampMillisecond + seconds * 1000;
        SetRefreshBtnState(true);
        Object.Caption("DisableRefreshBtn").Object.GetOrAdd<Countdown>().RunTo(restEnds, left => $"{left}s", () => SetRefreshBtnState(false));
    }

    void SetRefreshBtnState(bool resting) => (Object.Part(ButtonName).Active, Object.Part("DisableRefreshBtn").Active) = (!resting, resting);
}
