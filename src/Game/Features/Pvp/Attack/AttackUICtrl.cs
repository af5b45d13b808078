/*
 * The attack window's frame: battle chests, tickets, countdowns and explanations, around a page
 * that finds the opponent. RefreshUI draws everything when the window is shown; after that,
 * changes of chests and timers redraw their own parts through events, and Update rewrites the
 * countdowns when the second changes. SetUI_Partial is the common redraw for whatever depends on
 * the day's state, and it ends in the row of stars.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The kinds of battle that the attack window could be opened for.</summary>
public enum AttackUIType
{
    PVP = 0,
    PVE = 1,
}

/// <summary>Where the player looks for someone to attack, and takes what his battles have brought.</summary>
public sealed partial class AttackUICtrl : UIBase
{
    const int TextStarsExplained = 213000026, TextChestsHold = 213000163, TextFreeLeft = 213000164, TextNextFree = 213000165, TextNextReward = 213000027;

    [Authored] public Transform animationTransform = null!;
    [Authored] public AttackUI_PvpContent pvpContent = null!;
    [Authored] public Button closeButton = null!, btnOpenChest = null!, btnOnTicketIcon = null!, btnInfo = null!;
    [Authored] public Label textChestCountValue = null!, textBattleChestDesc = null!, textFightTicketCnt = null!;
    [Authored] public Label textFreeAttackTimesCoundown = null!, textFreeAttackTimesRemain = null!, textDailyFightRewardCountdown = null!;
    [Authored] public SceneObject haveChestTip = null!;
    [Authored] public Image imgBattleChestIcon = null!;
    [Authored] public List<SceneObject> starsInChestIcon = [];

    /// <summary>
    /// Each holds the last bubble of its own button, so that it can be given back to the pool
    /// before the next one or when the window hides.
    /// </summary>
    MessageDialogueWindow? messageDialogueWindow, msgDialogWnd4Info;

    /// <summary>The second for which the countdowns were written.</summary>
    long shownSecond;

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseButtonClick;
        btnOpenChest.Clicked += OnBtnOpenChestClickHandler;
        btnOnTicketIcon.Clicked += OnBattleTicketClickHandler;
        btnInfo.Clicked += OnBtnInfoClickHandler;
        btnClaim.Clicked += OnBtnClaimClickHandler;
        BattleChestModel.OnBattleChestDataChangeEvent += _ => ShowBattleChestCnt();
        BattleModel.EventTimerChange += SetUI_Partial;
    }

    public override void OnShow() => OnShow(AttackUIType.PVP);

    /// <summary>
    /// The parameter is not read: whatever kind of battle is passed, the same page opens.
    /// </summary>
    public override void OnShow(object? param1)
    {
        // The line may have broken while the server was asked.
        btnClaim.Interactable = true;
        RefreshUI();
        animationTransform.Appear();
    }

    public override void OnHide()
    {
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(msgDialogWnd4Info);
    }

    public void RefreshUI()
    {
        // The page comes first because it may start the star animation, which runs up to its first
        // wait within this call. The row then already shows the old stars when SetUI_Partial
        // leaves it alone.
        pvpContent.Show(this);
        ShowBattleChestCnt();
        ShowFightTicketCnt();
        SetUI_Partial();
        SetText_Partial();
    }

    protected override void Update()
    {
        // Compares whole seconds, so the labels are not written anew in every frame.
        if (shownSecond != TimerMgr.TimestampSecond) ShowCountdowns();
    }

    /// <param name="side">1 above the button, -1 below it.</param>
    static void Explain(ref MessageDialogueWindow? bubble, Button button, int side, int textId, float width)
    {
        // The bubble shown before goes back to the pool, so repeated clicks leave one bubble per
        // button.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(bubble);
        Rect face = button.Rect.LocalRect;
        // The middle of the button's upper edge for side 1, of its lower edge for -1, turned from
        // the button's own coordinates into the world's.
        Vector3 place = button.Transform.ToWorld(new(face.Center.X, side > 0 ? face.YMax : face.Y, 0));
        bubble = PoolMgr_MessageDialogueWindow.GetDialogueWindow(place, side, L10Mgr.GetText(textId), width, true);
    }

    /// <summary>
    /// Without a chest the text on what chests hold takes the place of the tip, and the picture
    /// keeps its last sprite. For a chest with 2 stars, the stars at indices 0 and 1 are lit.
    /// </summary>
    void ShowBattleChestCnt()
    {
        BattleChest? first = BattleChestModel.First;
        textChestCountValue.ToText(BattleChestModel.battleChestList.Count);
        haveChestTip.Active = first is not null;
        textBattleChestDesc.Object.Active = first is null;
        if (first is null) return;
        imgBattleChestIcon.Sprite = SpriteAtlasUtil.LoadSprite($"{first.ChestType}", AtlasDef.BattleChest);
        foreach ((int index, SceneObject star) in starsInChestIcon.Index()) star.Active = index < first.Star;
    }

    void SetText_Partial() => textBattleChestDesc.SetText(TextChestsHold, BattleModel.GetTheRankBoxDescribe(PlayerModel.GameData.PvpScore));

    void ShowFightTicketCnt() => textFightTicketCnt.ToText(ComUtil.GetSuppliesValue(Data.Variable.FightTicket));

    /// <summary>
    /// The number of free matches and the countdown to the next ones exclude each other: with 2
    /// left the number shows, with 0 the countdown.
    /// </summary>
    void SetUI_Partial()
    {
        int free = BattleModel.FreeMatchCount;
        textFreeAttackTimesRemain.Object.Active = free > 0;
        textFreeAttackTimesRemain.Text = $"{L10Mgr.GetText(TextFreeLeft)}{free}";
        textFreeAttackTimesCoundown.Object.Active = free == 0;
        ShowCountdowns();
        ShowStarReward();
    }

    void ShowCountdowns()
    {
        // Noted here and not in Update, so that a redraw from elsewhere also counts for this
        // second.
        shownSecond = TimerMgr.TimestampSecond;
        Count(textFreeAttackTimesCoundown, TextNextFree, BattleModel.freeMatchRefreshTimer);
        Count(textDailyFightRewardCountdown, TextNextReward, BattleModel.DailyRewardRefreshTimer);

        static void Count(Label label, int textId, int timer)
        {
            // A timer that doesn't exist or isn't running leaves the label with its last text.
            if (timer != 0 && TimerMgr.GetTimerStatus(timer) == TimerStatus.Running)
                label.Text = $"{L10Mgr.GetText(textId)} {TimeUtil.ConvertSecondsToDateTime_Colon(TimerMgr.GetRemainTimeToSecond(timer), false)}";
        }
    }

    void OnBtnOpenChestClickHandler()
    {
        Debug.Log("打开战斗宝箱");
        // With no chest, or in a scene other than these two, the click does nothing and the window
        // stays open.
        if (BattleChestModel.First is null || GameMgr.CurrentState is not (GameState.MergeScene or GameState.DefensiveScene)) return;
        UIMgr.HideUI(this);
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            BattleChestModel.SelectChestReward();
            return;
        }

        // Chests land in the village.
        BattleModel.enableAttackUI = true;
        GameMgr.InMergeScene();
    }

    void OnBattleTicketClickHandler()
    {
        Debug.Log("保底说明");
        Explain(ref messageDialogueWindow, btnOnTicketIcon, -1, TableDataMgr.GetSingleVariableTableData((int)Data.Variable.FightTicket)!.describe, 400);
    }

    void OnBtnInfoClickHandler()
    {
        Debug.Log("每日奖励信息说明");
        Explain(ref msgDialogWnd4Info, btnInfo, 1, TextStarsExplained, 300);
    }

    void OnCloseButtonClick()
    {
        // Goes off at once, while the rest of the window plays its closing animation.
        canClaimEffect.Active = false;
        this.Close(animationTransform);
        // The window is hidden only when the animation has ended, and the camera moves after that,
        // when the window no longer covers the scene.
        animationTransform.OnUIComplete(() =>
        {
            UIMgr.HideUI(this);
            BattleChestModel.MoveCamera2LastClaimedChest();
        });
    }
}
