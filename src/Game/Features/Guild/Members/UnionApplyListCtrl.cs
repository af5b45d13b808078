/*
 * Lists the applicants held in UnionModel.UnionData and lets them be accepted, refused or cleared.
 * The buttons just send requests; the rows change when BrodcastApplyListChange makes
 * ShowScrollView read the list again.
 */
namespace Ravok.Game;

/// <summary>Those who would like to join.</summary>
public sealed class UnionApplyListCtrl : UnionCommonFrameUIBase
{
    APScrollView m_APScrollView = null!;
    List<Data.PlayerData> m_Players = [];

    protected override void BindUI()
    {
        base.BindUI();
        // The refuse button passes false and a user id; here true goes with id 0, as no single
        // player is meant.
        Object.OnClick("DeleteBtn", () => UnionModel.ReqDeleteApply(true, 0));
        m_APScrollView = Object.Part<APScrollView>("APScrollView").Rows(OnCreateItem, (row, index) => GuildWidgets.ShowPlayer(row, m_Players[index]));
    }

    protected override void ShowContent()
    {
        ShowScrollView();
        base.ShowContent();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.BrodcastApplyListChange) ShowScrollView();
    }

    void OnCreateItem(SceneObject row, Func<int> index)
    {
        row.OnClick("RefuseBtn", () => UnionModel.ReqDeleteApply(false, m_Players[index()].UserId));
        row.OnClick("AgreeBtn", () => UnionModel.ReqAgreeApply(m_Players[index()].UserId));
    }

    void ShowScrollView()
    {
        // Without a guild the list is empty, which hides the delete button and shows the tip.
        m_Players = UnionModel.UnionData?.ApplyList ?? [];
        m_APScrollView.Refresh(m_Players.Count);
        Object.Part("DeleteBtn").Active = m_Players.Count > 0;
        Object.Part("NoResultTip").Active = m_Players.Count == 0;
    }
}
