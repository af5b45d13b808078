/*
 * Runs the window with three tabs: defences, attacks and mail. OnShow keeps the window inactive
 * while the records are requested, and Open, the callback of that request, activates it and
 * selects the tab. From then on a tab change leads to ShowPage, which switches between list and
 * mail and refills the list through BattleModel.currentCombatRecord. The row handlers read that
 * same list by index, so it must be refilled before the scroll view is refreshed. Events from
 * MailModel and BattleModel keep the mail mark and the list current.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The pages of the window with records and mail.</summary>
public enum BattleInfoAndMailEnum
{
    Defense = 0,
    Attack = 1,
    Mail = 2,
}

/// <summary>Battles and mail; opened with the page to show.</summary>
public sealed partial class BattleInfoAndMailUICtrl : UIBase, IPointerClick
{
    const int TextRevengeChests = 209000066, TextRevengeExplained = 209000067;
    const float RevengeTipSeconds = 1.5f;

    [Authored] public BattleInfoAndMailView view = null!;

    BattleInfoAndMailEnum uiType;
    Tween? revengeTipEnd;

    public override void OnCreate()
    {
        MailModel.Event_MailUnReadCountChange += EventMailUnReadCountChangeHandler;
        BattleModel.Event_OnCombatRecordRefresh += CombatRecordRefreshHandler;
        foreach (BattleInfoAndMailEnum page in Enum.GetValues<BattleInfoAndMailEnum>())
            TabOf(page).Changed += on =>
            {
                // Changed is raised for the tab that goes off as well, which must not show its
                // page.
                if (on) ShowPage(page);
            };
        view.closeButton.Clicked += () => this.Close(view.outLine);
        view.revengeTipBtn.Clicked += ShowRevengeTip;
        BindMenu();
        view.scrollView.Event_OnCreateScrollViewItem += item => BindRow(item.Get<CombatRecordItem>()!);
        view.scrollView.Event_OnRefreshScrollViewItem += (item, index) =>
        {
            // An index beyond the list leaves the row as it was instead of throwing.
            if (BattleModel.currentCombatRecord.ElementAtOrDefault(index) is { } record) item.Get<CombatRecordItem>()!.RefreshUI(record);
        };
        view.scrollView.Event_OnBeginDrag += HideViewMenuButton;
        view.scrollView.Initialize(true);
        view.mailInterface.Initialize();
    }

    public override void OnShow() => OnShow(BattleInfoAndMailEnum.Defense);

    /// <summary>
    /// Anything but a page, null included, opens the defences.
    /// </summary>
    public override void OnShow(object? param1)
    {
        (interaction, uiType) = (false, param1 as BattleInfoAndMailEnum? ?? BattleInfoAndMailEnum.Defense);
        // While Object is inactive, CombatRecordRefreshHandler does nothing, so the refresh event
        // that precedes Open leaves the list alone and ShowPage fills it.
        Object.Active = view.revengeTips.Object.Active = view.goldTips.Object.Active = view.menuButtons.Object.Active = false;
        ComUtil.ShowLinkServerUI(true);
        BattleModel.RequestServer_GetAllCombatRecord(Open, isLoading: false);
    }

    public void OnPointerClick(PointerEvent e) => HideViewMenuButton();

    protected override void Update()
    {
        // A press or a turn of the wheel closes the gold tip, unless the pointer is over the tip's
        // own background.
        if ((Input.PointerPressed || Input.Wheel != 0) && !view.goldTips.background.Rect.ContainsScreenPoint(Input.PointerPosition, UIMgr.UICamera))
            view.goldTips.Object.Active = false;
    }

    void Open()
    {
        ComUtil.HideLinkServerUI();
        // The scene may have changed while the server was asked.
        if (!UIMgr.IsOpen<BattleInfoAndMailUICtrl>()) return;
        Object.Active = true;
        view.mailTabToggle.Object.Active = GameMgr.CurrentState == GameState.MergeScene;
        view.mailInterface.Hide();
        // Turning a tab on shows its page through Changed. A tab that is on already has nothing to
        // turn, so its page is shown directly.
        if (TabOf(uiType).IsOn) ShowPage(uiType);
        else TabOf(uiType).IsOn = true;
        view.outLine.Appear();
    }

    Toggle TabOf(BattleInfoAndMailEnum page) => page switch
    {
        BattleInfoAndMailEnum.Defense => view.defenseTabToggle,
        BattleInfoAndMailEnum.Attack => view.attackTabToggle,
        _ => view.mailTabToggle,
    };

    void ShowPage(BattleInfoAndMailEnum page)
    {
        uiType = page;
        HideViewMenuButton();
        // Which tab is on decides about the mail mark, so it is worked out again at each change of
        // page.
        EventMailUnReadCountChangeHandler(MailModel.unReadMailCount);
        view.recordInterface.Active = page != BattleInfoAndMailEnum.Mail;
        if (page == BattleInfoAndMailEnum.Mail) view.mailInterface.Show();
        else view.mailInterface.Hide();
        CombatRecordRefreshHandler();
        view.scrollView.ScrollRect.NormalizedPosition = new(0, 1);
    }

    void CombatRecordRefreshHandler()
    {
        // The mail page has no list to refill; ShowPage calls this again when the player returns
        // to the records.
        if (Object.Active && uiType != BattleInfoAndMailEnum.Mail) RefreshCombatRecord(uiType == BattleInfoAndMailEnum.Attack);
    }

    void RefreshCombatRecord(bool attacker)
    {
        // Revenge answers an attack on the player, so its counter belongs to the defences only.
        view.revengeArea.Active = !attacker;
        view.revengeAreaText.Text = $"{L10Mgr.GetText(TextRevengeChests)} {BattleModel.RevengeBoxCount}/{BattleModel.RevengeBoxMaxCount}";
        BattleModel.RefreshCurrentCombatRecord(attacker);
        int count = BattleModel.currentCombatRecord.Count;
        (view.noRecord.Active, view.scrollView.Object.Active) = (count == 0, count > 0);
        view.scrollView.Refresh(count, true);
    }

    void EventMailUnReadCountChangeHandler(int count) => view.mailRed.Active = count > 0 && !view.mailTabToggle.IsOn;

    void BindRow(CombatRecordItem row)
    {
        row.Event_OnReplyButtonClick += Replay;
        row.Event_OnRevengeButtonClick += Revenge;
        row.Event_OnAvatarClick += ShowMenu;
        row.Event_OnGoldBtnClick += ShowGoldTip;
        // The row's cards have a scroll view of their own, which needs the outer list to pass
        // vertical drags on to.
        row.scrollRect.Viewport!.Object.Get<NestedScrollRect_CombatRecord>()!.parentScrollRect = view.scrollView;
    }

    void ShowGoldTip(string text, Vector3 place)
    {
        view.goldTips.Show(text, 0, 0);
        view.goldTips.Transform.Position = place;
    }

    void ShowRevengeTip()
    {
        // Without this, a second click after 1 second would lose its tip half a second later, when
        // the first delay of 1.5 seconds ends.
        revengeTipEnd?.Kill();
        view.revengeTips.Show(L10Mgr.GetText(TextRevengeExplained), 0, 0);
        revengeTipEnd = Tweens.Delay(RevengeTipSeconds, view.revengeTips.Hide);
    }
}
