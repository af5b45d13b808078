/*
 * Runs the main screen of the defence base: its buttons, red dots, avatar and level-dependent
 * entries. OnCreated fetches the view, OnCreate wires clicks and model events to it, and OnShow
 * brings the widgets up to date each time the screen appears. Between showings the model events
 * call the same refresh methods. Two separate rules decide which buttons are visible: the player's
 * level for rank, mail and chat, and the opening guide for the ways out of the base and the
 * currency bars.
 */
namespace Ravok.Game;

/// <summary>The main screen of the defence base.</summary>
public sealed class DefensiveSceneUICtrl : UIBase
{
    const int TextGuildPostFirst = 208000048, TextOneMoment = 213000114, WentHome = 10119;
    const float FadeInTime = 0.5f;

    /// <summary>
    /// Looked up when the guide first hides the controls and kept from then on. Until then it is
    /// null, and ShowControls passes over it.
    /// </summary>
    static SceneObject? seallockTipParentObj;

    public DefensiveScenceView view = null!;
    List<BaseCampAnimationTip> animatiomList = [];

    static DefensiveSceneUICtrl() => StaticState.OnReset(() => (Instance, seallockTipParentObj) = (null, null));

    /// <summary>Null until the base was first shown.</summary>
    public static DefensiveSceneUICtrl? Instance { get; private set; }

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        view.avatarButton.Clicked += () => UIMgr.ShowUI<SettingUICtrl>();
        view.guildEntranceButton.Clicked += OnGuildEntranceButtonClick;
        view.chapterButton.Clicked += () => UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
        view.mailButton.Clicked += () => UIMgr.ShowUI<BattleInfoAndMailUICtrl>(BattleInfoAndMailEnum.Attack);
        view.rankButton.Clicked += OnRankButtonClick;
        view.chatSwitchButton.Clicked += () => UIMgr.ShowUI<ChatUICtrl>();
        view.baseCampEntranceButton.Clicked += OnBaseCampEntranceButtonClick;
        view.chapterRedDot.FollowBattles();

        ChatModel.Event_OnChatRedDotChange += OnChatRedDotChanged;
        FriendModel.Event_FriendSendApRedDot += Event_FriendSendApRedDotHandler;
        PlayerModel.GameData.Event_OnLevelChanged += _ => RefreshUIByLevel();
        PlayerModel.GameData.Event_OnExpChanged += _ => view.skeletonGraphic.Puppet.Play(0, "effect_exup", false);
        PlayerModel.Event_OnAvatarUrlChanged += RefreshAvatar;

        view.gameBarComponent = GameBarComponent.Instance;
        animatiomList = Object.AllBelow<BaseCampAnimationTip>();
        // RefreshUIByLevel goes on writing the text of this hidden label without making it
        // visible.
        view.levelText.Object.Active = false;
        ShowWays(true);
    }

    public override void OnShow()
    {
        view.chapterRedDot.Refresh();
        view.gameBarComponent.RefreshGameBarComponent();
        view.expBar.Refresh();
        view.systemMaintenance.Initialize();
        RefreshAvatar();
        foreach (BaseCampAnimationTip part in animatiomList) part.PlayEnterAnimation();
        // The fade starts from zero each time, so a second showing fades in like the first.
        view.topLeftDown.Alpha = 0;
        view.topLeftDown.FadeTo(1, FadeInTime);
        view.taskMainScrollView.Object.Active = false;
        // The event reports only changes, so the present count is fetched and passed through the
        // same handler.
        Event_FriendSendApRedDotHandler(FriendModel.GetFriendSendApRedDot());
        view.semicircleComponentUI.Hide();
        RefreshUIByLevel();
        OnChatRedDotChanged();
    }

    public override void OnHide() => view.semicircleComponentUI.Hide();

    public void RefreshAvatar()
    {
        PlayerAccountData account = PlayerModel.AccountData;
        // The picture is set in a callback, as it may have to be loaded first.
        ComUtil.ShowAvatar(view.avatarIcon, account.avatarUrl, account.avatarId, (_, picture) => view.avatarIcon.Sprite = picture);
    }

    public void RefreshUIByLevel()
    {
        int level = PlayerModel.GameData.Level;
        view.levelText.ToText(level);
        Gate(view.rankButton, Config.Define.Pvp1102);
        Gate(view.mailButton, Config.Define.Message3001);
        Gate(view.chatSwitchButton, Config.Define.Chat1201);

        // The level in the table is the first at which the button shows: with 5 there, level 4
        // hides it and level 5 shows it. A new level runs this again, so buttons appear without
        // reopening the screen.
        void Gate(Button button, Config.Define from) => button.Object.Active = level >= TableDataMgr.GetConstById(from);
    }

    /// <summary>The first lesson shows the base without anything to press.</summary>
    public void HideButtonsForGuide()
    {
        // The lookup goes by the name of the component's type, so the object under the pool's root
        // must bear that name.
        seallockTipParentObj ??= PoolMgr.PoolRoot.Object.Child(nameof(FightSeallockTipComponent));
        ShowControls(false);
        Log.Info("[游戏起始引导]时隐藏操作按钮");
    }

    public void ShowButtonsAfterGuide()
    {
        ShowControls(true);
        Log.Info("[[游戏起始引导]完成后显示操作按钮");
    }

    /// <summary>
    /// Brings back this one button while the others stay hidden, so that the guide can point the
    /// player to it.
    /// </summary>
    public void ShowBaseCampEntranceBtnForGuide() => view.baseCampEntranceButton.Object.Active = true;

    /// <summary>The guild's own page for members, else the search for one.</summary>
    public static void EnterGuild()
    {
        if (UnionModel.HasUnion) UIMgr.ShowUI<UnionInfoPreviewCtrl>(UnionModel.UnionData);
        else UIMgr.ShowUI<UnionCreateCtrl>();
    }

    protected override void OnCreated()
    {
        Instance = this;
        // OnCreate uses the view at once, so this has to run before it.
        view = Get<DefensiveScenceView>()!;
    }

    void ShowControls(bool show)
    {
        // The bars belong to the shared GameBarComponent, so hiding them here lasts until
        // ShowButtonsAfterGuide turns them on again.
        view.gameBarComponent.goldBar.Object.Active = view.gameBarComponent.diamondBar.Object.Active = show;
        seallockTipParentObj?.Active = show;
        ShowWays(show);
    }

    /// <summary>
    /// Rank, mail and chat are left out because their visibility depends on the level; turning them
    /// on here would show them too early.
    /// </summary>
    void ShowWays(bool show)
    {
        view.avatarButton.Object.Active = view.baseCampEntranceButton.Object.Active = show;
        view.chapterButton.Object.Active = show;
        view.guildEntranceButton.Object.Active = show;
    }

    void OnChatRedDotChanged() => view.chatRedComponment.ShowRedDotText(ChatModel.GetAllRedCount());

    void Event_FriendSendApRedDotHandler(int count) => view.friendApTipsBg.Object.Active = count > 0;

    static void OnGuildEntranceButtonClick()
    {
        // The guild building must be unlocked first. Only then does EnterGuild choose between the
        // member's page and the search.
        if (MuseumModel.IsUnlocked(MapObjectGameData.ObjectId_GuildId)) EnterGuild();
        else Toast.Say(TextGuildPostFirst);
    }

    static void OnRankButtonClick()
    {
        LeaderboardModel.Server_GetPersonRankEvent(true);
        LeaderboardModel.Server_GetAllianceRankEvent();
    }

    static void OnBaseCampEntranceButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(WentHome, PlayerModel.GameData.Level);
        // The lesson and the opening guide are moved on before the switch is tried, so a tap
        // counts for them even if the board can't change yet and only the toast appears.
        if (GoldMineLesson.IsAt(NoviceGuideMgr.RepairGold_250080)) NoviceGuideSystem.BaseInstance?.FinishTheSection((int)NoviceGuideSection.RepairGoldMine);
        if (NoviceGuideMgr.IsDoingGameStartGuide) NoviceGuideMgr.CheckGameStartGuideFinish(GameStartGuide.Step6);
        if (MapMgr.CanSwitch) GameMgr.InMergeScene();
        else Toast.Say(TextOneMoment);
    }
}
