/*
 * Lists the kinds in allMonsterDic and hands the table row of the clicked one to the callback
 * received on opening. A click marks the row, calls back and then closes the window, so the opener
 * has the choice before this window is gone.
 */
namespace Ravok.Game;

/// <summary>The kinds of creature that can be asked for; opened with (who is told the choice, the present one or null).</summary>
public sealed class UnionReqDonateHeroSelectCtrl : UnionCommonFrameUIBase
{
    const int ShownLevel = 2;

    APScrollView m_APScrollView = null!;
    Action<MapObjectTableData>? m_Cb;
    MapObjectTableData? m_HasSelectHeroTableData;
    List<int> m_ShowHeroCfgIds = [];

    public override void OnShow(object? param1)
    {
        (m_Cb, m_HasSelectHeroTableData) = ((Action<MapObjectTableData>, MapObjectTableData?))param1!;
        // Type 101 becomes id 10102, and higher types come first. The level serves for display:
        // UnionDonateEditorCtrl divides the id by 100 again before it sends the request.
        m_ShowHeroCfgIds = [.. MyMonsterModel.allMonsterDic.Keys.Select(type => type * 100 + ShownLevel).OrderDescending()];
        m_APScrollView.Refresh(m_ShowHeroCfgIds.Count);
        ShowContent();
    }

    protected override void BindUI()
    {
        base.BindUI();
        m_APScrollView = Object.Part<APScrollView>("APScrollView").Rows((row, index) => row.Get<Button>()!.Clicked += () => OnItemClick(index()), ShowRow);
    }

    void ShowRow(SceneObject row, int index)
    {
        row.Part<HeroInfoBorderCom>("HeroInfoBorder").InitCom(m_ShowHeroCfgIds[index]);
        row.Part("SelectState").Active = m_ShowHeroCfgIds[index] == m_HasSelectHeroTableData?.id;
    }

    void OnItemClick(int index)
    {
        m_HasSelectHeroTableData = TableDataMgr.Tables.Need<MapObjectTableData>(m_ShowHeroCfgIds[index]);
        m_APScrollView.Refresh(m_ShowHeroCfgIds.Count);
        m_Cb?.Invoke(m_HasSelectHeroTableData);
        OnCloseBtnClick();
    }
}
