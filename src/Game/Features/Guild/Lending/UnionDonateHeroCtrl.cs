/*
 * Lets the player choose one creature from a list and sends it in answer to a request. OnShow
 * unpacks the request and the list, clears the choice and draws; a click on a row goes through
 * OnItemClick, which stores the index and refreshes the rows. Update redraws the clocks when the
 * second differs from shownSecond. The window closes when DonateOk arrives, not when the button is
 * pressed.
 */
namespace Ravok.Game;

/// <summary>Answers a member's request with one of the player's creatures; opened with (the request, the creatures that fit).</summary>
public sealed class UnionDonateHeroCtrl : UnionCommonFrameUIBase
{
    const int TextMonthCard = 214000267, TextResting = 214100002, TextChooseFirst = 214100008;

    [Authored] public Label m_DonateUserName = null!, m_LevelText = null!, m_DonateCount = null!, m_RefreshTime = null!;
    [Authored] public HeroInfoBorderCom m_PreviewHero = null!;
    [Authored] public APScrollView m_APScrollView = null!;
    [Authored] public Button m_InfoBtn = null!, m_DonateBtn = null!;
    [Authored] public CommonDialog_Text m_MonthCardTimeTip = null!;
    [Authored] public SceneObject m_DonationEmpty = null!;

    UnionModel.DonateParam m_DonateParam = new();
    List<MapObjectGameData> m_HeroData = [];
    /// <summary>
    /// Index into m_HeroData, or -1 while nothing is chosen. It means nothing for another list, so
    /// OnShow resets it.
    /// </summary>
    int m_SelectItemIndex = -1;
    long shownSecond;

    public override void OnShow(object? param1)
    {
        (m_DonateParam, m_HeroData) = ((UnionModel.DonateParam, List<MapObjectGameData>))param1!;
        m_DonateUserName.Text = m_DonateParam.ApplyDonatePlayer?.Nickname ?? "";
        m_LevelText.Text = $"{m_DonateParam.UnionBuildingLevel}";
        bool anyKind = m_DonateParam.HeroType == 0;
        (m_DonationEmpty.Active, m_PreviewHero.Object.Active, m_MonthCardTimeTip.Object.Active) = (anyKind, !anyKind, false);
        // A table id is the type times 100 plus the level: type 101 at building level 3 gives
        // 10103. Without a type there is no such row, so the preview is left alone.
        if (!anyKind) m_PreviewHero.InitCom(m_DonateParam.HeroType * 100 + (int)m_DonateParam.UnionBuildingLevel);
        // Refreshes the rows to the new list as well. It must come before ShowClocks, which looks
        // up m_HeroData by the index of each row and could run past the end of a shorter list.
        OnItemClick(-1);
        m_APScrollView.MoveToTargetPosition(0, true);
        ShowClocks();
        ShowContent();
    }

    protected override void BindUI()
    {
        base.BindUI();
        m_APScrollView.Rows(OnCreateItem, OnRefreshItem);
        m_InfoBtn.Clicked += () => m_MonthCardTimeTip.Flash(TextMonthCard, TableDataMgr.GetConstById(Config.Define.MonthCard411));
        m_DonateBtn.Clicked += OnDonateClick;
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.DonateOk) OnCloseBtnClick();
    }

    protected override void Update()
    {
        if (shownSecond != TimerMgr.TimestampSecond) ShowClocks();
    }

    void ShowClocks()
    {
        shownSecond = TimerMgr.TimestampSecond;
        m_DonateCount.Text = $"{UnionModel.DonateTimes}/{UnionModel.DonateTimesCfg}";
        m_RefreshTime.Text = UnionModel.GetDonateForOtherReduceTimeStr;
        foreach (APScrollViewItem row in m_APScrollView.ItemList) ShowRest(row.Object, m_HeroData[row.Index]);
    }

    void OnCreateItem(SceneObject row, Func<int> index)
    {
        // The index is asked for at the click and not at creation, because a row can be filled
        // again with another creature.
        row.Get<Button>()!.Clicked += () => OnItemClick(index());
        row.OnClick("CDState", () => Toast.Say(TextResting));
    }

    void OnRefreshItem(SceneObject row, int index)
    {
        row.Part("SelectState").Active = index == m_SelectItemIndex;
        row.Part<HeroInfoBorderCom>("HeroInfoBorder").InitCom(m_HeroData[index].Id);
        ShowRest(row, m_HeroData[index]);
    }

    static void ShowRest(SceneObject row, MapObjectGameData hero)
    {
        // The reset time is a moment in seconds: 1000 seen at 940 leaves 60. At 0 or below the
        // resting cover goes away, and since ShowClocks calls this too, that needs no refresh of
        // the list.
        long left = hero.DonateResetTime - TimerMgr.TimestampSecond;
        row.Part("CDState").Active = left > 0;
        if (left > 0) row.Part<Label>("CDTime").Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, false);
    }

    void OnItemClick(int index)
    {
        m_SelectItemIndex = index;
        m_APScrollView.Refresh(m_HeroData.Count);
    }

    void OnDonateClick()
    {
        if (m_SelectItemIndex < 0) Toast.Say(TextChooseFirst);
        else UnionModel.ReqDonateForOther(m_DonateParam, m_HeroData[m_SelectItemIndex]);
    }
}
