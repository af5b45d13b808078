/*
 * Turns the player's actions on friends into server requests and applies the answers. Each request
 * method packs what its answer will need into a FriendRequestAdditional and passes it to Send, or
 * to SendOnce, which holds back a repeat while the same command and player are in serverRquestDic.
 * Answers arrive in RequestGeneralReplyHandler, which frees that key, shows a refusal as a toast
 * and hands a success to Apply. Apply changes the friend data and refreshes the page concerned if
 * it is showing.
 */
using Google.Protobuf;
using Ravok.Wire;
using Code = Network.CommonFriendResponse.Types.Code;
using Command = Cmd.FriendCmd;

namespace Ravok.Game;

// What the player asks of the server, and what follows from its answers.
public sealed partial class FriendModel
{
    const int TextApplied = 208000054, TextFriendsAlready = 208000055, TextNoSuchApplication = 208000056, TextOtherIsFull = 204000024, TextDeleted = 204000014;

    /// <summary>About whom each kind of request is on its way.</summary>
    static readonly HashSet<(Command Command, int UserId)> serverRquestDic = [];

    /// <summary>
    /// Used on reset and on reconnection, so that a key whose answer never came does not block its
    /// request for good.
    /// </summary>
    public static void ClearServerRquestDic() => serverRquestDic.Clear();

    public static void RequestAddFriend(int userID)
    {
        if (IsFull) Toast.Say(TextListFull);
        else if (serverRquestDic.Contains((Command.AddFriend, userID))) Toast.Say(TextApplied);
        else SendOnce(new(Command.AddFriend, userID), new Network.FriendRequestEvent { DestUserId = (uint)userID }, "请求添加好友");
    }

    /// <summary>
    /// The whole player travels along because Apply adds him to the friend list from this record.
    /// </summary>
    public static void RequestAgreeApplyFriend(Data.PlayerData playerData) => SendOnce(
        new(Command.AgreeApplication, (int)playerData.UserId) { playerData = playerData },
        new Network.AgreeFriendRequestEvent { DestUserId = playerData.UserId }, "");

    public static void RequestRemoveApplyFriend(Data.PlayerData? playerData, bool deleteAll)
    {
        const string Tag = "移除好友请求列表";
        // Clearing all concerns no single player, so it uses Send and leaves no key. With no
        // applications nothing is sent.
        if (deleteAll && applyCount > 0) Send(new(Command.RemoveApplication, 0, true), new Network.FriendApplicationEvent { DeleteAll = true }, Tag, false);
        else if (!deleteAll && playerData is { UserId: var id })
            SendOnce(new(Command.RemoveApplication, (int)id) { playerData = playerData }, new Network.FriendApplicationEvent { DestUserId = id }, Tag);
    }

    public static void RequestDeleteFriend(Data.PlayerData playerData) => SendOnce(
        new(Command.DeleteFriend, (int)playerData.UserId) { playerData = playerData },
        new Network.FriendDeleteEvent { DestUserId = playerData.UserId }, "请求删除好友");

    public static void RequestSearchUser(string nickname) =>
        Send(new(Command.SearchFriend) { nickName = nickname }, new Network.SearchUserEvent { Nickname = nickname }, "搜索朋友 name:" + nickname, true);

    public static void RequestOpenOrCloseApplySet() => RequestOpenRefuseAnyApply(!RefuseAnyApply);

    public static void RequestOpenRefuseAnyApply(bool state)
    {
        // Switched before the answer, so RefuseAnyApply shows the new state at once; a successful
        // answer writes the same value again.
        friendData.RefuseApply = state;
        Send(new(Command.UpdateApplyFlag) { apply = state }, new Network.UpdateApplyFlagEvent { Apply = state }, "设置接收请求 好友开关", true);
    }

    /// <summary>Only asks; <see cref="VisitOthersModel"/> is what goes there.</summary>
    public static void RequestVisitFriend(int userId) =>
        SendOnce(new(Command.VisitFriend, userId), new Network.VisitFriendEvent { UserId = (uint)userId }, "拜访玩家", true);

    /// <summary>The answer to the question whether a friend is to go.</summary>
    public static void Event_ConfirmUIDeleteResponseHandler(bool result, object? playerData)
    {
        // The player comes back from the dialog as a plain object; a refusal or any other type of
        // object does nothing.
        if (result && playerData is Data.PlayerData friend) RequestDeleteFriend(friend);
    }

    public static void RequestGeneralReplyHandler(InteractiveData reply)
    {
        if (reply.paraml is not FriendRequestAdditional request) return;
        // Only these four commands have their answer read as a CommonFriendResponse. The others
        // carry no such code, so they count as Success here and depend on responseCode alone.
        bool hasCode = request.cmd is Command.AddFriend or Command.AgreeApplication or Command.RemoveApplication or Command.DeleteFriend;
        Code code = hasCode ? Messages.Parse<Network.CommonFriendResponse>(reply.responseBytes).Code : Code.Success;
        // Also a friend request that was taken: who is turned down may ask again, and the server knows of those that wait.
        serverRquestDic.Remove((request.cmd, request.userID));
        // A code without a text here is either Success or one that TextOf does not list. An
        // unlisted one also fails the next test, so it changes nothing and shows nothing.
        if (TextOf(code) is { } refusal)
        {
            Toast.Say(refusal);
            reply.successful = true;
        }
        else if (code == Code.Success && reply.responseCode == 0)
        {
            Apply(request, reply.responseBytes);
            // Runs after Apply, so that the red dot is worked out from the changed lists.
            RefreshFriendReddot();
        }
    }

    static int? TextOf(Code code) => code switch
    {
        Code.FriendExisted => TextFriendsAlready,
        Code.FriendLimited => TextOtherIsFull,
        Code.UserNotInList => TextNoSuchApplication,
        Code.AlreadyInApplication => TextApplied,
        _ => null,
    };

    static void Apply(FriendRequestAdditional request, byte[]? answer)
    {
        switch (request.cmd)
        {
            case Command.AddFriend:
                // No list changes yet: the other player has only been asked, and joins the list
                // when his consent is reported.
                Toast.Say(TextApplied);
                break;
            case Command.AgreeApplication:
                AddFriend(request.playerData!);
                RemoveApplyPlayer(request.userID);
                // Accepting moves a player from one page to the other, so whichever of the two is
                // showing needs a refresh.
                CheckingAndRefreshing(FriendUIWindowsEnum.MyFriend, FriendUIWindowsEnum.ApplyFriend);
                break;
            case Command.RemoveApplication:
                if (request.deleteAll) RemoveAllApplyPlayer();
                else RemoveApplyPlayer(request.userID);
                CheckingAndRefreshing(FriendUIWindowsEnum.ApplyFriend);
                break;
            case Command.DeleteFriend:
                // While the player was asked, the other may have done the same.
                if (FindIsFriendByUserId((uint)request.userID)) DeleteFriend(request.userID);
                // Said in either case, since the friend is gone whichever side removed him.
                Toast.Say(TextDeleted);
                CheckingAndRefreshing(FriendUIWindowsEnum.MyFriend);
                break;
            case Command.SearchFriend:
                // Leaves out present friends and the player himself, so the result page offers
                // only people who can still be added.
                IEnumerable<Data.PlayerData> found = Messages.Parse<Network.SearchUserResponse>(answer).List
                    .Where(other => !FindIsFriendByUserId(other.UserId) && other.UserId != PlayerModel.AccountData.userId);
                searchUserData = new() { List = { found } };
                CheckingAndRefreshing(FriendUIWindowsEnum.SearchFriend);
                break;
            case Command.UpdateApplyFlag:
                friendData.RefuseApply = request.apply;
                break;
        }
    }

    /// <summary>Nothing goes out while the same is asked about the same player. What the transport drops may be asked again.</summary>
    static void SendOnce(FriendRequestAdditional request, IMessage body, string tag, bool canRepeated = false)
    {
        // Add returns false for a key already held, and the send is then skipped. For player 42, a
        // first deletion adds (DeleteFriend, 42) and goes out, and a second one stops here until
        // the answer frees the key. If Send fails, the key is taken out again at once.
        if (serverRquestDic.Add((request.cmd, request.userID)) && !Send(request, body, tag, canRepeated)) serverRquestDic.Remove((request.cmd, request.userID));
    }

    static bool Send(FriendRequestAdditional request, IMessage body, string tag, bool canRepeated) =>
        GameNetMgr.Send((int)request.cmd, body, RequestGeneralReplyHandler, request, tag, canRepeated) != 0;
}
