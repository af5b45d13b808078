/*
 * Shows the crown's standing at the top and a browsable level of gifts below. Refresh draws the
 * standing and picks the level to open on; the arrows step from currentShowLv. Both ways lead
 * through ShowCrownDataByLv, which clamps the level and builds the gift items anew.
 */
namespace Ravok.Game;

/// <summary>The crown's level and progress, and the gifts of one level at a time.</summary>
public sealed class CrownPrivilegePanel : CustomizeActivityPanel
{
    const int TextLevel = 226000001, TextGiftsOf = 226000003, TextStaminaLimit = 226000004, TextHighest = 226000008;

    [Authored] public Label TextTitle = null!, TextProgress = null!, TextRewardTitle = null!, TextRewardSubtitle = null!;
    [Authored] public Image SliderFill = null!;
    [Authored] public Button BtnLeft = null!, BtnRight = null!, BtnUp = null!;
    [Authored] public Transform content = null!;

    /// <summary>
    /// Set only by ShowCrownDataByLv, after clamping, so the arrows start from a level that exists.
    /// </summary>
    int currentShowLv;

    CrownPrivilegeActivityData Crown => (CrownPrivilegeActivityData)BaseData!;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        (int level, int points) = (PlayerModel.GameData.CrownLevel, PlayerModel.GameData.CrownExp);
        // Stays 0 at the highest level or without a table row; the lines below then show the text
        // for the highest level and a full bar.
        int needed = level < PlayerGameData.CrownMaxLv ? TableDataMgr.GetSingleCrownTableData(level)?.needcrownExp ?? 0 : 0;
        TextTitle.Text = $"{L10Mgr.GetText(TextLevel)} {level}";
        TextProgress.Text = needed > 0 ? $"{points}/{needed}" : string.Format(L10Mgr.GetText(TextHighest), points);
        // The cast keeps the fraction that integer division would drop: 30 of 120 points fill
        // 0.25.
        SliderFill.FillAmount = needed > 0 ? (float)points / needed : 1;
        // The argument is the fallback value, not an index: the page opens on the first level with
        // a gift to claim, else on the crown's own level. As every activity change refreshes the
        // page, it can also leave a level reached by the arrows.
        ShowCrownDataByLv(Crown.GetCanClaimRewardLevels().FirstOrDefault(level));
    }

    protected override void OnCreated()
    {
        BtnLeft.Clicked += () => ShowCrownDataByLv(currentShowLv - 1);
        BtnRight.Clicked += () => ShowCrownDataByLv(currentShowLv + 1);
        BtnUp.Clicked += () =>
        {
            GemShopUI.ShowGemShopUI();
            UIMgr.HideUI<CustomizeActivityUICtrl>();
        };
    }

    /// <summary>Level 0 has no gifts and shows those of the first.</summary>
    void ShowCrownDataByLv(int crownLv)
    {
        int level = currentShowLv = Math.Clamp(crownLv, 1, PlayerGameData.CrownMaxLv);
        TextRewardTitle.SetText(TextGiftsOf, level);
        TextRewardSubtitle.SetText(TextStaminaLimit, PlayerGameData.GetApLimitAddByLv(level));
        BtnLeft.Object.Active = level > 1;
        BtnRight.Object.Active = level < PlayerGameData.CrownMaxLv;
        // The items belong to the level shown before and would otherwise pile up with each step.
        content.ClearChildren();
        if (ResMgr.Load<SceneObject>("CrownRewardItem") is not { } template) return;
        foreach (Article gift in TableDataMgr.GetSingleCrownTableData(level)?.freeReward ?? [])
            Scenes.Clone(template, content).Get<CrownRewardItem>()!.Init(gift, level, Crown);
    }
}
