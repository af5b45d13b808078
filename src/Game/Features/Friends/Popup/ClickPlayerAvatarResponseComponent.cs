namespace Ravok.Game;

/// <summary>What can be done with another player, in a small menu beside his face.</summary>
public sealed class ClickPlayerAvatarResponseComponent : BindableComponent
{
    /// <summary>The type of <see cref="Init"/> for somebody who is no friend.</summary>
    public const int Stranger = -1;

    const int TextDeleteTitle = 204000016, TextDeleteQuestion = 204000017, TextDelete = 204000018, TextKeep = 204000019;
    const int EventDelete = 11504, EventBlock = 11506, EventVisit = 11606, EventAddFriend = 11607;

    [Authored] public Transform panel = null!;

    /// <summary>As high as the buttons that are shown in it.</summary>
    [Authored] public WidgetRect panelAnimation = null!;
    [Authored] public Button visitButton = null!, addFriendButton = null!, isFriendButton = null!, pullBlackButton = null!, reportButton = null!;
    [Authored] public Button deleteButton = null!;

    public Action<Data.PlayerData>? Event_OnReportButtonClick;

    /// <summary>Raised only while the leaderboard is open.</summary>
    public Action<Data.PlayerData>? Event_PullBlackButtonClick, Event_OnVisitButtonClick, Event_OnAddFriendButtonClick;

    Data.PlayerData data = new();
    bool closing;

    Button[] Buttons => [addFriendButton, reportButton, pullBlackButton, visitButton, isFriendButton, deleteButton];

    /// <summary>The buttons for somebody met in the chat or in a list of ranks.</summary>
    public void InitChat(Data.PlayerData player, int direction)
    {
        Button befriend = FriendModel.FindIsFriendByUserId(player.UserId) ? isFriendButton : addFriendButton;
        if (ChatModel.CurrentChannel == Data.ChatChannel.PrivateChat && UIMgr.CurrentUI is ChatUICtrl) Open(player, direction, visitButton);
        else if (ChatUICtrl.IsAtHome) Open(player, direction, visitButton, befriend, pullBlackButton, reportButton);
        else Open(player, direction, befriend, pullBlackButton, reportButton);
    }

    /// <summary>The one button of the friends' window: a friend can be removed, a <see cref="Stranger"/> visited.</summary>
    public void Init(Data.PlayerData player, int direction, int type) => Open(player, direction, type == Stranger ? visitButton : deleteButton);

    /// <param name="face">The middle of the player's picture, in the world.</param>
    public void PlaceAt(Vector3 face) => panel.Position = face with { Z = panel.Position.Z };

    protected override void OnCreated()
    {
        Bind(pullBlackButton, () => Tell(Event_PullBlackButtonClick, EventBlock), () => FriendModel.AddBlackList(data));
        Bind(visitButton, () => Tell(Event_OnVisitButtonClick, EventVisit), () => VisitOthersModel.RequestVisitOtherPlayer((int)data.UserId, false));
        Bind(addFriendButton, () => Tell(Event_OnAddFriendButtonClick, EventAddFriend), () => FriendModel.RequestAddFriend((int)data.UserId));
        Bind(reportButton, null, () => Event_OnReportButtonClick?.Invoke(data));
        Bind(deleteButton, () => GameAnalysisMgr.GameAnalysisMethod(EventDelete), AskToDelete);
    }

    protected override void OnEnabled() => UIMgr.Event_UIHide += OnWindowHidden;

    protected override void OnDisabled() => UIMgr.Event_UIHide -= OnWindowHidden;

    /// <summary>The wheel would roll the list on below it, and leave it beside somebody else.</summary>
    protected override void Update()
    {
        if ((Input.PointerPressed || Input.Wheel != 0) && !ComUtil.JudgeClickTheSpecifiedPosition(panelAnimation)) Close();
    }

    void Open(Data.PlayerData player, int direction, params Button[] shown)
    {
        (data, closing) = (player, false);
        Event_OnReportButtonClick = Event_PullBlackButtonClick = Event_OnVisitButtonClick = Event_OnAddFriendButtonClick = null;
        // Turning the whole menu over opens it upwards; the buttons are turned back, and keep their order on the screen.
        panel.LocalScale = new(1, direction == 1 ? 1 : -1, 1);
        foreach (Button button in Buttons)
        {
            Transform slot = button.Transform.Parent!;
            slot.Object.Active = shown.Contains(button);
            slot.LocalScale = panel.LocalScale;
            if (direction == 1) slot.SetAsLastSibling();
            else slot.SetAsFirstSibling();
        }

        Animate(UIAnimationEnum.Appear);
    }

    void Bind(Button button, Action? announce, Action act) => button.Clicked += () =>
    {
        if (closing) return;
        Close();
        announce?.Invoke();
        act();
    };

    void Tell(Action<Data.PlayerData>? leaderboard, int chatEvent)
    {
        if (UIMgr.IsOpen<LeaderboardUICtrl>()) leaderboard?.Invoke(data);
        if (UIMgr.IsOpen<ChatUICtrl>()) GameAnalysisMgr.GameAnalysisMethod(chatEvent);
    }

    void AskToDelete()
    {
        // The question's label obeys tags, which a name must not bring along.
        string question = string.Format(L10Mgr.GetText(TextDeleteQuestion), OthersWords.Plain(data.Nickname));
        UIMgr.ShowUI<ConfirmUICtrl>()?.SetTitle(L10Mgr.GetText(TextDeleteTitle)).SetDes(question).SetParams(data)
            .SetOkAndCancelButtonText(L10Mgr.GetText(TextDelete), L10Mgr.GetText(TextKeep), "button_red")
            .Event_ConfirmUIResponse = FriendModel.Event_ConfirmUIDeleteResponseHandler;
    }

    void Close()
    {
        if (closing) return;
        closing = true;
        Animate(UIAnimationEnum.Hide).OnUIComplete(() =>
        {
            if (closing) Recycle();
        });
    }

    /// <summary>The face that it stands beside has gone.</summary>
    void OnWindowHidden(UIBase window) => Recycle();

    void Recycle() => PoolMgr_ClickPlayerAvatarResponseComponent.RecycleOneClickPlayerAvatarResponseComponent(this);

    Transform Animate(UIAnimationEnum way) => panelAnimation.PlayUIAnimation(way).SetMaskEnable(false);
}
