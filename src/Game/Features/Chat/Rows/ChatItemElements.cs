/*
 * Gives the shared row content its two sides, which differ in whose name is shown and in what the
 * avatar does. Each override sets the name, shows the avatar unless the row is only measured, and
 * leaves the rest to the base class. The left side also opens the player popup, through a method
 * that the guild cards use too.
 */
namespace Ravok.Game;

/// <summary>Another player's message; his face opens the popup.</summary>
public sealed class ChatItemLeftElement : ChatItemBaseElement
{
    public override Vector2 GetSizeAndRefreshElement(SingleChatMessage data, bool showAvatar)
    {
        nameText.Text = data.sendPlayer.Nickname;
        if (showAvatar) APAvatar.ShowAvatar(data.sendPlayer, true);
        return base.GetSizeAndRefreshElement(data, showAvatar);
    }

    /// <summary>The popup opens towards the side with more room.</summary>
    internal static void OpenPopup(SingleChatMessage message, Transform face)
    {
        // In the private channel the popup needs IsAtHome; in every channel it needs an open chat
        // view.
        if (ChatModel.CurrentChannel == Data.ChatChannel.PrivateChat && !ChatUICtrl.IsAtHome || ChatUICtrl.Instance?.chatView is not { } view) return;
        float y = face.Position.Y;
        // With the lower edge at 0 and the upper at 1000, a face at 800 gives 1 and one at 300
        // gives -1; a tie gives -1.
        int direction = Math.Abs(y - view.downTransform.Position.Y) > Math.Abs(y - view.upTransform.Position.Y) ? 1 : -1;
        // Popups already open are recycled first, so they do not pile up.
        PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();
        ClickPlayerAvatarResponseComponent popup = PoolMgr_ClickPlayerAvatarResponseComponent.GetClickPlayerAvatarResponseComponent(message, direction);
        popup.PlaceAt(face.Position);
        popup.Event_OnReportButtonClick += player => UIMgr.ShowUI<ReportUICtrl>(player);
    }

    protected override void Init()
    {
        base.Init();
        APAvatar.Event_OnAvatarClick += () => OpenPopup(elementData, APAvatar.Transform);
    }
}

/// <summary>The player's own message.</summary>
public sealed class ChatItemRightElement : ChatItemBaseElement
{
    public override Vector2 GetSizeAndRefreshElement(SingleChatMessage data, bool showAvatar)
    {
        nameText.Text = ComUtil.GetCurrentPlayerData().Nickname;
        if (showAvatar) APAvatar.ShowAvatar(data.sendPlayer, false);
        return base.GetSizeAndRefreshElement(data, showAvatar);
    }
}
