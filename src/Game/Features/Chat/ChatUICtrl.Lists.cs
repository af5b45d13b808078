/*
 * Fills the message list of the current channel and keeps it in step with the model. Each of the
 * four channels in Listed has its own list, found by ListOf, but all of them read their rows from
 * the one array shown. CreateLists wires the callbacks; after that RefreshChatItem copies the
 * messages, refills the lists and decides whether to jump to the newest. OnNewMessage calls it
 * while the window is open, or lays out the whole window when the conversation itself has changed.
 */
using static Data.ChatChannel;

namespace Ravok.Game;

// The rows of the channel that is shown.
public sealed partial class ChatUICtrl
{
    /// <summary>So near the newest message the list counts as standing at its end.</summary>
    const float NearTheEnd = 70;

    static readonly Data.ChatChannel[] Listed = [World, Guild, GuildRecruit, PrivateChat];

    /// <summary>What the rows show. A copy: the model drops old messages while a list may still ask for them.</summary>
    SingleChatMessage[] shown = [];
    /// <summary>
    /// The group whose messages were copied last. Comparing it with the model's current group tells
    /// whether the conversation has changed.
    /// </summary>
    ChatGroupGameData? shownGroup;
    /// <summary>
    /// Copied from groupList, so that an index the friend list asks for later still meets the order
    /// it was filled with.
    /// </summary>
    ChatGroupGameData[] partners = [];

    APScrollView? ListOf(Data.ChatChannel channel) => channel switch
    {
        World => chatView.chatPanelAPScrolView,
        Guild => chatView.guildChatPanelAPScrollView,
        GuildRecruit => chatView.guildPanelAPScrollView,
        PrivateChat => chatView.privateChatScrollView,
        _ => null,
    };

    void CreateLists()
    {
        foreach (Data.ChatChannel channel in Listed)
        {
            APScrollView list = ListOf(channel)!;
            if (channel != GuildRecruit) list.Event_OnCalculateItemSize = index => chatView.theChatItem.Measure(shown[index]);
            list.Event_OnRefreshScrollViewItem += (row, index) =>
            {
                // A row may lack either component; the missing one gives null and its assignment
                // is skipped.
                row.Get<ChatItem>()?.Data = shown[index];
                row.Get<ChatJoinAllianceItemCtrl>()?.Data = shown[index];
            };
            // The &= can only hide the button: reaching the end takes it away, and scrolling up
            // does not bring it back. Only OnNewMessage shows it.
            list.Event_OnScrolling += () => chatView.skipButton.Object.Active &= !IsAtEnd(list);
            list.Initialize(false);
        }

        chatView.friendScrollView.Event_OnCreateScrollViewItem += row => row.Get<ChatFreindItemCtrl>()!.Event_OnChatAvatarClick += group =>
        {
            ChatModel.StartPrivateChat(group);
            RefreshChatItem(false);
            // The chosen one has gone to the top, and another stands in his place.
            PointerRouter.MoveOn(chatView.friendScrollView.Object);
        };
        chatView.friendScrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<ChatFreindItemCtrl>()!.Data = partners[index];
        chatView.friendScrollView.Initialize(false);
        chatView.skipButton.Clicked += () => RefreshChatItem(true);
        ChatModel.Event_OnNewMessageReceived += OnNewMessage;
    }

    void RefreshChatItem(bool moveEnd)
    {
        APScrollView? list = ListOf(ChatModel.CurrentChannel);
        // The other lists are emptied before shown is replaced, or one of their rows could ask for
        // an index beyond the new array.
        foreach (Data.ChatChannel other in Listed.Where(other => other != ChatModel.CurrentChannel)) ListOf(other)!.Refresh(0);
        if (ChatModel.CurrentChannel == PrivateChat)
        {
            partners = [.. ChatModel.CurrentChannelGameData.groupList];
            chatView.friendScrollView.Refresh(partners.Length);
        }

        // Another conversation starts at its newest message, even if the caller asked to keep the
        // place.
        moveEnd |= shownGroup != ChatModel.CurrentGroupGameData;
        shownGroup = ChatModel.CurrentGroupGameData;
        shown = [.. shownGroup?.contentList ?? []];
        list?.Refresh(shown.Length, true);
        // With talking off, noTalking carries the reason set by InitAllTapButtonImageSprite, which
        // must not be overwritten here.
        if (chatView.talking.Active)
        {
            chatView.noTalking.Active = shown.Length == 0;
            if (chatView.noTalking.Active) chatView.noPrivateText1.SetText(ChatModel.CurrentChannel == GuildRecruit ? TextNobodyRecruits : TextNobodySpoke);
        }

        if (!moveEnd) return;
        if (shown.Length > 0) list?.MoveToTargetPosition(shown.Length - 1, true);
        chatView.skipButton.Object.Active = false;
    }

    /// <summary>Follows the talk, unless the player is reading further up.</summary>
    void OnNewMessage(SingleChatMessage message)
    {
        if (!UIMgr.IsOpen<ChatUICtrl>() || ListOf(ChatModel.CurrentChannel) is not { } list) return;
        // The rows alone are not enough here: going from no partner to one, for example, also has
        // to free the input, so the window is laid out anew.
        if (shownGroup != ChatModel.CurrentGroupGameData)
        {
            ShowChannel(ChatModel.CurrentChannel, true);
            return;
        }

        // Shown before the refresh, which hides it again if it moves to the end.
        if (shownGroup?.contentList.Contains(message) == true) chatView.skipButton.Object.Active = true;
        // IsAtEnd is worked out before the refresh adds the message, so it tells where the player
        // stood until now. His own message takes him to the end from anywhere.
        RefreshChatItem(IsAtEnd(list) || message.IsSelf);
    }

    /// <summary>
    /// With content 1000 high, a view of 400 and an offset of 540, 60 remain, which is under 70 and
    /// counts as the end. Content shorter than the view gives a negative rest and counts too.
    /// </summary>
    static bool IsAtEnd(APScrollView list) => list.Content.Height - list.Rect.Height - list.ContentOffset.Y < NearTheEnd;
}
