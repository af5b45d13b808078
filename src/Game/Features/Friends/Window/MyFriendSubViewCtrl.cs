/*
 * Draws the friends page from FriendModel and sends or collects stamina for the whole list at
 * once. OnCreated wires the buttons and rows a single time; Init then fills the page and may be
 * called again at will. An exchange raises Event_FriendApExchange, which runs Init without the
 * animation, so totals and rows follow the model.
 */
namespace Ravok.Game;

/// <summary>The page of friends, with the day's stamina.</summary>
public sealed class MyFriendSubViewCtrl : BindableComponent
{
    public const int TextSent = 204100009, TextEnoughForToday = 204100003;

    const int TextToday = 204100001, TextNothingToDo = 204100010;

    [Authored] public APScrollView myFriendScrollView = null!;
    [Authored] public SceneObject noPanel = null!, sendApTransform = null!;
    [Authored] public Button sendApTipButton = null!, sendAllApButton = null!;
    [Authored] public Label sendApTipText = null!;
    [Authored] public RedDotComponent sendAllApRedDot = null!;
    [Authored] public float delayTime = 0.5f, moveTime = 0.5f, startY = -126;

    public void Init(bool playAnimation)
    {
        int friends = FriendModel.friendData.FriendList.Count, each = FriendModel.SingleReceiveFriendApCount;
        noPanel.Active = friends == 0;
        sendApTransform.Active = friends > 0;
        myFriendScrollView.Refresh(friends);
        // Both sides are points, not gifts: at 5 points a gift, 3 gifts taken and a limit of 10
        // read "15/50".
        sendApTipText.SetText(TextToday, $"{each * FriendModel.TodayReceiveFriendApCount}/{each * FriendModel.CurrentLevelMaxSendApTimes}");
        if (!playAnimation) return;
        // The delay grows with the place in the list, so at 0.5 the rows get 0, 0.5 and 1.
        foreach ((int place, APScrollViewItem row) in myFriendScrollView.ItemList.Index())
            row.Get<MyFriendItemCtrl>()!.Rise(startY, moveTime, delayTime * place);
    }

    protected override void OnCreated()
    {
        FriendModel.Event_FriendApExchange += () => Init(false);
        sendApTipButton.Clicked += () => UIMgr.ShowUI<FriendAPSendUICtrl>();
        sendAllApButton.Clicked += () =>
        {
            bool exchanged = FriendModel.FriendApExchange(out int stamina);
            // The second half of a double click would only hear that there is nothing more.
            if (exchanged) PointerRouter.MoveOn(sendAllApButton.Object);
            // Sending may succeed without bringing any stamina, so the flight depends on the
            // amount and not on the result.
            if (stamina > 0) AnimMgr.PlayUIToUISuppliesTipFlyAnim(new((int)Data.Variable.Ap, stamina), sendAllApButton.Transform.Position, true);
            Toast.Say(exchanged ? TextSent : FriendModel.IsCanReceiveFriendAp ? TextNothingToDo : TextEnoughForToday);
        };
        sendAllApRedDot.RegisterEvent(FriendModel.GetFriendSendApRedDot(), ref FriendModel.Event_FriendSendApRedDot);
        // Both handlers are attached before Initialize, so no row made or drawn from then on
        // misses them.
        myFriendScrollView.Event_OnCreateScrollViewItem += row => row.Get<MyFriendItemCtrl>()!.Event_EnterPrivateChat += EnterPrivateChat;
        myFriendScrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<MyFriendItemCtrl>()!.Show(FriendModel.friendData.FriendList[index]);
        myFriendScrollView.Initialize(false);
    }

    static void EnterPrivateChat(Data.PlayerData friend)
    {
        UIMgr.HideUI<FriendUICtrl>();
        ChatModel.StartPrivateChat(friend);
        UIMgr.ShowUI<ChatUICtrl>(Data.ChatChannel.PrivateChat);
    }
}
