/*
 * Draws one friend's row and handles its gift, chat and visit buttons. Show stores the gift state
 * that FriendModel finds for the player, and Exchange decides by that stored state, so the row
 * must be shown again when it changes. Chat is left to the subscribers of Event_EnterPrivateChat,
 * and a visit goes to VisitOthersModel.
 */
namespace Ravok.Game;

/// <summary>One friend: gift, chat and visit.</summary>
public sealed class MyFriendItemCtrl : PlayerRow
{
    const string SendFriendApButtonIconName = "button_send_ap_";
    const int TextOnline = 201000006;
    const int EventVisit = 11501;

    [Authored] public Label timeText = null!;
    [Authored] public Button sendFriendButton = null!, enterHomeButton = null!, chatButton = null!;
    [Authored] public Image sendFriendButtonIcon = null!;
    [Authored] public WidgetGroup canvasGroup = null!;

    public Action<Data.PlayerData>? Event_EnterPrivateChat;

    SendFriendApButtonState buttonState;
    /// <summary>
    /// Kept so that Rise can stop a movement still under way before it starts another.
    /// </summary>
    Sequence? rising;

    protected override int PopupType => 0;

    public override void Show(Data.PlayerData player)
    {
        base.Show(player);
        timeText.Text = player.IsOnline
            ? $"<color=#47850D>{L10Mgr.GetText(TextOnline)}</color>"
            : $"<color=#BCA58A>{ComUtil.ConverTimestampToTimeString(player.OfflineTime)}</color>";
        buttonState = FriendModel.FindForFriendSendState(player);
        // The sprite's name ends in the state's number, so enum and atlas must agree: a state of 2
        // would load button_send_ap_2.
        sendFriendButtonIcon.Sprite = SpriteAtlasUtil.LoadSprite(SendFriendApButtonIconName + (int)buttonState, AtlasDef.Friend);
        sendFriendButton.Interactable = buttonState is not (SendFriendApButtonState.HaveSent or SendFriendApButtonState.HaveReceived);
    }

    /// <summary>Comes up from below into its place.</summary>
    public void Rise(float from, float seconds, float delay)
    {
        rising?.Kill();
        // Set at once and not by the sequence, so the row is already out of sight during the
        // delay.
        canvasGroup.Rect.AnchoredPosition = new(0, from);
        canvasGroup.Alpha = 0;
        rising = Tweens.Sequence().Append(canvasGroup.Rect.AnchorPosYTo(0, seconds)).Join(canvasGroup.FadeTo(1, seconds));
        rising.SetDelay(delay);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        sendFriendButton.Clicked += Exchange;
        chatButton.Clicked += () => Event_EnterPrivateChat?.Invoke(PlayerData);
        enterHomeButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(EventVisit);
            VisitOthersModel.RequestVisitOtherPlayer((int)PlayerData.UserId, false);
        };
    }

    void Exchange()
    {
        // The daily limit holds only for collecting: once it is reached, the click ends with a
        // toast. In other states the toast for sending appears, and both paths go on to
        // SendFriendAp.
        if (buttonState != SendFriendApButtonState.CanReceive) Toast.Say(MyFriendSubViewCtrl.TextSent);
        else if (!FriendModel.IsCanReceiveFriendAp)
        {
            Toast.Say(MyFriendSubViewCtrl.TextEnoughForToday);
            return;
        }

        // The stamina flies from the button only if SendFriendAp returns true, and shows the worth
        // of one gift.
        if (FriendModel.SendFriendAp(PlayerData))
            AnimMgr.PlayUIToUISuppliesTipFlyAnim(new((int)Data.Variable.Ap, FriendModel.SingleReceiveFriendApCount), sendFriendButton.Transform.Position, true);
    }
}
