/*
 * Shows the report window that ReportGoodNewsModel opens after a login. RefreshUI hands each row
 * the data of its subject, then orders the rows and fits the frame around them. Both buttons lead
 * to the same closing step.
 */
namespace Ravok.Game;

/// <summary>Tells what happened while the player was away: explorations, mines, stamina.</summary>
public sealed class ReportGoodNewsUICtrl : UIBase
{
    const int TextTitle = 242000001, TextWelcomeBack = 242000002, TextLovely = 242000012;

    /// <summary>What the frame needs above and below the news.</summary>
    const float Around = 252;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, desText = null!, okBtnText = null!;
    [Authored] public WidgetRect itemRectTrans = null!;
    [Authored] public ReportGoodNews_Item[] itemList = [];
    [Authored] public Button closeBtn = null!, okBtn = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        closeBtn.Clicked += OnCloseBtnClick;
        okBtn.Clicked += OnCloseBtnClick;
    }

    public override void OnShow()
    {
        base.OnShow();
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        titleText.SetText(TextTitle);
        desText.SetText(TextWelcomeBack);
        okBtnText.SetText(TextLovely);
    }

    /// <summary>News first.</summary>
    public void RefreshUI(int taskCount, List<Article> mircaleRewards, List<MapObjectGameData> finishChargeMine)
    {
        // The rows must be refreshed before they are sorted, since this is what sets the
        // isFinished that the order depends on.
        foreach (ReportGoodNews_Item item in itemList)
        {
            switch (item.reportType)
            {
                case ReportGoodNewsType.Mircale: item.RefreshMircaleGoodNews(taskCount, mircaleRewards); break;
                case ReportGoodNewsType.Production: item.RefreshProductionGoodNews(finishChargeMine); break;
                case ReportGoodNewsType.Strenght: item.RefreshStrenghtGoodNews(); break;
            }
        }

        int place = 0;
        // Rows of equal standing follow the enum's numbers: if only the mines have news, the order
        // is Production, Mircale, Strenght.
        foreach (ReportGoodNews_Item item in itemList.OrderByDescending(item => item.isFinished).ThenBy(item => item.reportType))
            item.Transform.SiblingIndex = place++;
        outline.Rect.SetHeight(itemRectTrans.Height + Around);
    }

    /// <summary>
    /// The window is hidden only when the closing animation has ended, otherwise it would vanish
    /// before the animation was seen.
    /// </summary>
    void OnCloseBtnClick() => outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<ReportGoodNewsUICtrl>);
}
