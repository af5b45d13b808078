/*
 * Switches the message notices of two chat channels, world and guild, on and off. Open shows the
 * panel and loads both switches from ChatModel.DataDic. A click on a switch goes through Turn,
 * which writes the new state back to that channel's data and then reports a changed read count to
 * the model.
 */
namespace Ravok.Game;

/// <summary>The small panel with the switches for the chat's badges.</summary>
public sealed class ChatSetCtrl : BindableComponent
{
    ChatSetSubView chatSetSubView = null!;

    public void Open()
    {
        Object.Active = true;
        chatSetSubView.frame.Appear();
        chatSetSubView.regionTipButton.InitState(ChatModel.DataDic[Data.ChatChannel.World].NotificationSwitch);
        chatSetSubView.allianceTipButton.InitState(ChatModel.DataDic[Data.ChatChannel.Guild].NotificationSwitch);
    }

    protected override void OnCreated()
    {
        chatSetSubView = Get<ChatSetSubView>()!;
        // The object goes inactive only when the hide animation has completed, so the frame stays
        // visible while it plays.
        chatSetSubView.closeButton.Clicked += () => chatSetSubView.frame.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => Object.Active = false);
        chatSetSubView.regionTipButton.Event_SwitchButtonClick += on => Turn(Data.ChatChannel.World, on, $"地区通知开关：{on}");
        chatSetSubView.allianceTipButton.Event_SwitchButtonClick += on => Turn(Data.ChatChannel.Guild, on, $"联盟通知开关：{on}");
    }

    static void Turn(Data.ChatChannel channel, bool on, string logLine)
    {
        Debug.Log(logLine);
        ChatModel.DataDic[channel].ModifyNotificationSwitch(on);
        // Called after the switch is stored, so that whatever it sets off already finds the new
        // value.
        ChatModel.OnReadCountChange();
    }
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class ChatSetSubView : BindableComponent
{
    public Transform frame = null!;
    public Button closeButton = null!;
    public SwitchButton regionTipButton = null!, allianceTipButton = null!;
}
