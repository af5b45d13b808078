/*
 * Fills the price table from RecruitTableData at each showing, one list of cells for each draw.
 */
namespace Ravok.Game;

/// <summary>How recruiting works, and what each draw costs at each stake.</summary>
public sealed class RecruitmentDescriptionUICtrl : UIBase
{
    [Authored] public Transform outLine = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public List<RecruitmentDescItem> table1stCallText = [], table2ndCallText = [], table3rdCallText = [];

    public override void OnCreate() => closeButton.Clicked += UIMgr.HideUI<RecruitmentDescriptionUICtrl>;

    public override void OnShow()
    {
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        foreach ((int drawn, List<RecruitmentDescItem> cells) in new[] { table1stCallText, table2ndCallText, table3rdCallText }.Index())
        {
            // The lists count from 0 and the table's ids from 1, so table1stCallText reads row 1.
            var row = TableDataMgr.Tables.Need<RecruitTableData>(drawn + 1);
            // Zip stops at the shorter side: cells without a cost keep what they had, and costs
            // without a cell aren't shown.
            foreach ((RecruitmentDescItem cell, int cost) in cells.Zip(row.consumable)) cell.SetNormalCellText($"{cost}", row.consumableType);
        }
    }
}
