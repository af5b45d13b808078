/*
 * Opens, lays out and closes the chat window, and decides what the player may do in each channel.
 * OnCreate wires the widgets and the model's events. A change of tab goes through ShowChannel,
 * which sets the channel in ChatModel first and then has InitAllTapButtonImageSprite arrange the
 * window and refill the rows. OnShow likewise sets the channel before RefreshUI, which reads it
 * from the model. Guild notices are heard from RefreshUI until OnHide. During a ban the tabs do
 * not switch, and the ban notice is shown.
 */
using static Data.ChatChannel;
using static Ravok.Game.SocialTabs;

namespace Ravok.Game;

/// <summary>The chat: a panel that slides in from the left and shows one channel at a time.</summary>
public sealed partial class ChatUICtrl : UIBase
{
    public const int TextOnlyAtHome = 208000047;

    /// <summary>
    /// The panel stands at x 0 when open and at Outside when slid away, 48 more than width. The
    /// input field gives up 64 of its width when the assistance button is shown.
    /// </summary>
    const int width = 550, Outside = -598, WideInput = 380, NarrowInput = 316;
    const int TextNoGuildPost = 208000048, TextNoGuild = 208000049, TextNoPartner = 208000024, TextNotInGame = 213000157;
    const int TextNobodySpoke = 208000070, TextNobodyRecruits = 208000071;
    const int EventFriendsOpened = 10102;

    [Authored] public ChatSetCtrl chatSetCtrl = null!;
    [Authored] public ScreenAdaptationUtil? screenAdaptationUtil;
    [Authored] public Curve curve = new(new(0, 0), new(1, 1));

    public ChatView chatView = null!;

    public static ChatUICtrl? Instance => UIMgr.GetUI<ChatUICtrl>(false);

    /// <summary>The player is on one of his own two boards.</summary>
    public static bool IsAtHome => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene;

    /// <summary>
    /// One tab stands for two channels. It is worked out at each read, so the next click follows a
    /// guild joined or left in the meantime.
    /// </summary>
    static Data.ChatChannel GuildTab => UnionModel.HasUnion ? Guild : GuildRecruit;

    public override void OnCreate()
    {
        // Must come first: the wiring below, with CreateBadges, CreateLists and CreateInput, works
        // on this view.
        chatView = Get<ChatView>()!;
        // The background grows by the offset of the screen's usable area, cut to a whole number:
        // an X of 44.6 gives 594.
        screenAdaptationUtil?.Event_AdaptationChange += safe => chatView.bgImage.SetWidth(width + (int)safe.AnchoredPosition.X);
        chatView.areaButton.Clicked += () => SwitchTab(World);
        chatView.guildButton.Clicked += () => SwitchTab(GuildTab);
        chatView.friendButton.Clicked += () => SwitchTab(PrivateChat);
        chatView.chatSwitchButton.Clicked += Close;
        chatView.setButton.Clicked += chatSetCtrl.Open;
        chatView.assistanceButton.Clicked += UnionModel.TryOpenApplyDonate;
        chatView.friendShipWarButton.Clicked += () => Toast.Say(TextNotInGame);
        chatView.guildEntranceButton.Clicked += EnterGuild;
        chatView.friendEntranceButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(EventFriendsOpened, PlayerModel.GameData.Level);
            UIMgr.ShowUI<FriendUICtrl>();
        };
        CreateBadges();
        CreateLists();
        CreateInput();
        ChatModel.Event_RefreshPrivateChat += RefreshPrivateView;
        ChatNetModel.Event_BanChanged += () =>
        {
            // A closed window needs nothing, as OnShow calls RefreshUI anyway.
            if (UIMgr.IsOpen<ChatUICtrl>()) RefreshUI();
        };
        UIMgr.Event_UIShow += MakeWayFor;
    }

    public override void OnShow() => OnShow(ChatModel.GetPriorityDisplayChannel());

    /// <summary>
    /// Opens on the channel given as param1; null or anything else falls back to the model's own
    /// choice.
    /// </summary>
    public override void OnShow(object? param1)
    {
        ChatModel.SwitchChatMode(param1 is Data.ChatChannel asked ? asked : ChatModel.GetPriorityDisplayChannel(), 0);
        chatView.panelbg.AnchoredPosition = new(Outside, 0);
        // The background sets off when the panel's animation starts and takes 9 FT to the panel's
        // 10, so it is in place slightly earlier.
        Slide(UIAnimationEnum.Appear, 10 * ComUtil.FT, Outside, 0).SetUIEase(curve)
            .OnUIStart(() => chatView.panelbg.AnchorPosXTo(0, 9 * ComUtil.FT).SetEase(curve));
        RefreshUI();
    }

    public override void OnHide() => UnionModel.EventSys -= OnReciveNotify;

    public void RefreshUI()
    {
        // RefreshUI runs at each showing and again when a ban changes. Removing the handler first
        // keeps it from being added twice; removing one that is not there does nothing.
        UnionModel.EventSys -= OnReciveNotify;
        UnionModel.EventSys += OnReciveNotify;
        ChatModel.RefreshChatEmojiData();
        chatSetCtrl.Object.Active = chatView.skipButton.Object.Active = chatView.chatExpressionParent.Object.Active = false;
        // During a ban the model is not switched, but the layout below still runs, because it
        // shows the ban notice.
        if (!ChatNetModel.IsBanned) ChatModel.SwitchChatMode(ChatModel.CurrentChannel, 0);
        InitAllTapButtonImageSprite(ChatModel.CurrentChannel, true);
    }

    void CreateBadges()
    {
        chatView.friendEntranceRedDot.RegisterEvent(FriendModel.GetFriendRedDotCount(), ref FriendModel.Event_Apply_ReceiveAp_CountChange);
        chatView.countryButtonRedTip.RegisterEvent(0, ref ChatModel.DataDic[World].Event_OnNewMessageReceived);
        chatView.friendButtonButtonRedTip.RegisterEvent(0, ref ChatModel.DataDic[PrivateChat].Event_OnNewMessageReceived);
        // Only one of the guild's two channels ever counts.
        foreach (Data.ChatChannel channel in new[] { Guild, GuildRecruit })
            ChatModel.DataDic[channel].Event_OnNewMessageReceived += _ =>
                chatView.allianceButtonRedTip.ShowRedDotText(ChatModel.DataDic[GuildTab].GetRedCount());
    }

    /// <summary>Lays the window out for a channel.</summary>
    void InitAllTapButtonImageSprite(Data.ChatChannel channel, bool moveEnd)
    {
        bool banned = ChatNetModel.IsBanned, guildTab = channel is Guild or GuildRecruit;
        // The pattern also fails on null, so a missing building, missing data and level 0 all
        // count as having no post.
        bool lacksPost = guildTab && ChatModel.GuildBuilding?.Data?.BasicTableData is not { level: > 0 };
        bool lacksPartner = channel == PrivateChat && ChatModel.CurrentGroupGameData is null;
        bool member = guildTab && !lacksPost && !banned && UnionModel.HasUnion;

        // The window starts with exactly one of the two on. RefreshChatItem, called last, may turn
        // noTalking on as well when the channel has no messages.
        chatView.talking.Active = !(banned || lacksPost || lacksPartner);
        chatView.noTalking.Active = !chatView.talking.Active;
        chatView.noPrivateMsg.Active = !banned;
        chatView.noPrivateText1.SetText(lacksPost ? TextNoGuildPost : TextNoPartner);
        chatView.limit.Object.Active = banned;
        if (banned) chatView.limit.Init();

        foreach (Data.ChatChannel listed in Listed) ListOf(listed)!.Object.Active = listed == channel;
        chatView.waringText.Object.Active = channel == World;
        chatView.friendScrollView.Object.Active = channel == PrivateChat;
        chatView.guildEntrance.Active = guildTab;
        if (guildTab) ShowGuild();

        // Without a guild or its post the row disappears from the guild tab. A banned player keeps
        // it, but locked, because talking is off.
        chatView.up.Active = !guildTab || member || banned;
        chatView.inputField.Rect.SetWidth(member ? NarrowInput : WideInput);
        chatView.assistanceButton.Object.Active = member;
        // Reads the two flags set above, so it has to follow them.
        InitSendComponent(chatView.talking.Active && chatView.up.Active);

        SetButtonTipImageSprite(chatView.areaButton, channel == World);
        SetButtonTipImageSprite(chatView.guildButton, guildTab);
        SetButtonTipImageSprite(chatView.friendButton, channel == PrivateChat);
        // Comes last, since it checks talking.Active to choose the text for an empty channel.
        RefreshChatItem(moveEnd);
    }

    void ShowGuild()
    {
        chatView.guildNameText.Text = UnionModel.UnionData?.BaseData.Name ?? L10Mgr.GetText(TextNoGuild);
        chatView.guildIcon.Sprite = UnionModel.HasUnion
            ? SpriteAtlasUtil.GetGuildIcon(UnionModel.UnionIcon)
            : SpriteAtlasUtil.LoadSprite("icon_guild_no_1", AtlasDef.Share);
    }

    /// <summary>
    /// A click on the tab already shown still reloads it and jumps to the newest message; only a
    /// real change of channel recycles the avatar responses. During a ban a click does no more than
    /// close the emoji tray.
    /// </summary>
    void SwitchTab(Data.ChatChannel channel)
    {
        CloseEmojis();
        if (ChatNetModel.IsBanned) return;
        if (channel != ChatModel.CurrentChannel) PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();
        chatView.skipButton.Object.Active = false;
        ShowChannel(channel, true);
    }

    void ShowChannel(Data.ChatChannel channel, bool moveEnd)
    {
        // The model goes first, because the layout and the rows read the current channel and group
        // from it.
        ChatModel.SwitchChatMode(channel, 0);
        InitAllTapButtonImageSprite(channel, moveEnd);
    }

    void RefreshPrivateView()
    {
        if (ChatModel.CurrentChannel != PrivateChat || !UIMgr.IsOpen<ChatUICtrl>()) return;
        // The partner has gone, and what was meant for him goes too.
        if (shownGroup != ChatModel.CurrentGroupGameData) chatView.inputField.Text = "";
        // Has to follow the comparison above, as the refresh sets shownGroup to the current group.
        // The false keeps the place while the partner is the same; a new one still starts at the
        // end.
        ShowChannel(PrivateChat, false);
    }

    /// <summary>
    /// Moves the chat between the two guild channels when the player joins or leaves. On another
    /// channel the layout stays, since GuildTab looks up the membership at the next click. The
    /// welcome depends only on the code and on IsAtHome, not on the channel.
    /// </summary>
    void OnReciveNotify(EUnionCode code, object? tuple)
    {
        // The latter also comes when somebody has accepted the player.
        if ((code is EUnionCode.JoinOk or EUnionCode.BroadcastMemberJoin) && ChatModel.CurrentChannel == GuildRecruit) ShowChannel(Guild, false);
        else if (code == EUnionCode.ExitOk && ChatModel.CurrentChannel == Guild) ShowChannel(GuildRecruit, false);
        // One of the recruiting cards has led there. In a battle the guild can wait.
        if (code == EUnionCode.JoinOk && IsAtHome) UnionCommonDialogCtrl.Welcome();
    }

    static void EnterGuild()
    {
        if (!IsAtHome) Toast.Say(TextOnlyAtHome);
        else if (UnionModel.HasUnion) UIMgr.ShowUI<UnionInfoPreviewCtrl>(UnionModel.UnionData);
        else UIMgr.ShowUI<UnionCreateCtrl>();
    }

    /// <summary>The chat stays only beneath what it opens itself.</summary>
    void MakeWayFor(UIBase window)
    {
        // The chat's own name is among the exceptions, or its own showing could hide it. A window
        // named neither here nor below hides the chat at once, without the slide.
        if (window.ObjectName is "ChatUI" or "InsufficientSuppliesUI" or "RequestAssistanceUI" or "FriendlyMatchUI" or "LinkServerUI") return;
        if (window is UnionDonateEditorCtrl or UnionDonateHeroCtrl or UnionReqDonateHeroSelectCtrl or UnionDonateIntroductionCtrl) return;
        if (UIMgr.IsOpen<ChatUICtrl>()) UIMgr.HideUI(this);
    }

    void Close()
    {
        // The window is hidden only when the slide has completed. Panel and background share the
        // same time and a linear ease, so they leave side by side.
        Slide(UIAnimationEnum.Hide, UIAnimation.INIT_ANIMATION_TIME, 0, Outside).SetUIEase(Ease.Linear).OnUIComplete(UIMgr.HideUI<ChatUICtrl>);
        chatView.panelbg.AnchorPosXTo(Outside, UIAnimation.INIT_ANIMATION_TIME).SetEase(Ease.Linear);
    }

    /// <summary>
    /// Puts the panel at its starting point and returns the running animation's transform, so that
    /// callers can add their ease and callbacks. The alpha goes from 1 to 1: the panel moves
    /// without fading.
    /// </summary>
    Transform Slide(UIAnimationEnum way, float seconds, float from, float to)
    {
        chatView.panel.Object.Active = true;
        chatView.panel.AnchoredPosition = new(from, 0);
        return chatView.panel.PlayUIAnimation(way, UIAnimationDirEnum.Left, seconds, false)
            .SetMaskEnable(false).SetMoveIntervalValue(from, to).SetAlphaIntervalValue(1, 1);
    }
}
