using static Cmd.FriendCmd;
using Code = Network.CommonFriendResponse.Types.Code;

namespace Ravok.HomeServer;

/// <summary>Applications, friends, and the stamina that friends send each other once a day.</summary>
public sealed class Friendships : IFeature
{
    const int MostApplicants = 50, MostFound = 20;

    static readonly Kept<Saved.Circle> circle = new("circle");

    public static bool AreFriends(Player one, Player other) => circle.Peek(one).Friends.ContainsKey(other.Id);

    public static List<Player> FriendsOf(Player player) => Found(player, circle.Peek(player).Friends.Keys);

    public static List<Player> ApplicantsOf(Player player) => Found(player, circle.Peek(player).Applicants.Keys);

    public static Code Apply(Player from, Player to)
    {
        if (AreFriends(from, to)) return Code.FriendExisted;
        Saved.Circle theirs = circle.Of(to);
        if (theirs.Applicants.ContainsKey(from.Id)) return Code.AlreadyInApplication;
        if (from == to || theirs.RefusesApplications || theirs.Applicants.Count >= MostApplicants || IsFull(to)) return Code.FriendLimited;
        theirs.Applicants[from.Id] = from.World.Now;
        Tell(to, new() { PushType = Network.PushFriendDataType.Apply, Apply = new() { Timestamp = from.World.Now, Player = from.Introduce() } });
        Manners.Applied(from, to);
        return Code.Success;
    }

    public static Code Accept(Player player, Player applicant)
    {
        if (AreFriends(player, applicant)) return Code.FriendExisted;
        if (!circle.Peek(player).Applicants.ContainsKey(applicant.Id)) return Code.UserNotInList;
        if (IsFull(player) || IsFull(applicant)) return Code.FriendLimited;
        Link(player, applicant);
        Link(applicant, player);
        Tell(applicant, new() { PushType = Network.PushFriendDataType.AgreeApply, AddFriend = player.Introduce() });
        Manners.Met(player, applicant);
        Manners.Met(applicant, player);
        return Code.Success;
    }

    /// <summary>Sends today's stamina; false when it is sent already, or the two are no friends.</summary>
    public static bool Gift(Player from, Player to)
    {
        if (!circle.Peek(from).Friends.TryGetValue(to.Id, out Data.FriendInfo? times) || IsToday(from, times.GiftApTime)) return false;
        long now = from.World.Now;
        circle.Of(from).Friends[to.Id].GiftApTime = now;
        if (circle.Of(to).Friends.TryGetValue(from.Id, out Data.FriendInfo? theirs)) theirs.GotApTime = now;
        Tell(to, new() { PushType = Network.PushFriendDataType.GiftAp, From = from.Id, Ts = now });
        Manners.Gifted(from, to);
        return true;
    }

    public void Register(CommandTable on)
    {
        on.Look(GetFriendData, player => new Network.GetFriendDataResponse { Data = Overview(player) });
        on.Ask(AddFriend, (Player player, Network.FriendRequestEvent wish) => With(player, wish.DestUserId, other => Apply(player, other)));
        on.Ask(AgreeApplication, (Player player, Network.AgreeFriendRequestEvent yes) => With(player, yes.DestUserId, other => Accept(player, other)));
        on.Ask(DeleteFriend, (Player player, Network.FriendDeleteEvent end) => With(player, end.DestUserId, other => Part(player, other)));
        on.Ask(RemoveApplication, (Player player, Network.FriendApplicationEvent no) =>
        {
            if (no.DeleteAll) circle.Of(player).Applicants.Clear();
            else circle.Of(player).Applicants.Remove(no.DestUserId);
            return null;
        });
        on.Ask(UpdateApplyFlag, (Player player, Network.UpdateApplyFlagEvent flag) =>
        {
            circle.Of(player).RefusesApplications = flag.Apply;
            return null;
        });
        on.Ask(SearchFriend, (Player player, Network.SearchUserEvent search) =>
            new Network.SearchUserResponse { List = { player.World.Players.Search(search.Nickname).Take(MostFound).Select(other => other.Introduce()) } });
        on.Ask(GiftAp, (Player player, Network.GiftFriendApEvent gifts) =>
        {
            foreach (Player friend in FriendsOf(player).Where(friend => gifts.DestUserId.Contains(friend.Id))) Gift(player, friend);
            return null;
        });
        on.Ask(ReceiveAp, (Player player, Network.ReceiveFriendApEvent gifts) =>
        {
            foreach (uint friend in gifts.DestUserId) Collect(player, friend);
            return null;
        });
    }

    public void Register(Moments on)
    {
        on.NewDay(player => circle.Of(player).GiftsCollectedToday = 0);
        on.Visit(player =>
        {
            foreach (Data.FriendInfo times in circle.Of(player).Friends.Values)
            {
                times.GiftApTime = player.World.ForGame(times.GiftApTime);
                times.GotApTime = player.World.ForGame(times.GotApTime);
                times.ReceiveApTime = player.World.ForGame(times.ReceiveApTime);
            }
        });
        on.Deletion(player => FriendsOf(player).ForEach(friend => Part(player, friend)));
    }

    static Data.FriendData Overview(Player player)
    {
        Saved.Circle own = circle.Peek(player);
        return new()
        {
            FriendList = { FriendsOf(player).Select(friend => friend.Introduce()) },
            ApplicationList =
            {
                from applicant in ApplicantsOf(player)
                orderby own.Applicants[applicant.Id]
                select new Data.FriendApplicationItem { Timestamp = own.Applicants[applicant.Id], Player = applicant.Introduce() },
            },
            RefuseApply = own.RefusesApplications,
            FriendInfo = { own.Friends },
            ApReceiveCount = own.GiftsCollectedToday,
            ApRecvRefreshTime = player.World.EndOfDay,
        };
    }

    static void Collect(Player player, uint friend)
    {
        Saved.Circle own = circle.Of(player);
        DesignTables tables = player.World.Tables;
        if (own.GiftsCollectedToday >= tables.Need<RoleLevelTableData>(player.Level).strengthReceiveTimes) return;
        if (!own.Friends.TryGetValue(friend, out Data.FriendInfo? times) || !IsToday(player, times.GotApTime) || IsToday(player, times.ReceiveApTime)) return;
        times.ReceiveApTime = player.World.Now;
        own.GiftsCollectedToday++;
        player.Change(Data.Variable.Ap, tables.Constant(Config.Define.Friend311));
    }

    static Code Part(Player player, Player friend)
    {
        circle.Of(player).Friends.Remove(friend.Id);
        if (circle.Of(friend).Friends.Remove(player.Id)) Tell(friend, new() { PushType = Network.PushFriendDataType.DeleteFriend, DeleteFriendId = player.Id });
        return Code.Success;
    }

    static void Link(Player player, Player friend)
    {
        circle.Of(player).Applicants.Remove(friend.Id);
        circle.Of(player).Friends[friend.Id] = new();
    }

    static Network.CommonFriendResponse With(Player player, uint id, Func<Player, Code> act) =>
        new() { Code = player.World.Players.Find(id) is { } other ? act(other) : Code.UserNotInList };

    static List<Player> Found(Player player, IEnumerable<uint> ids) => [.. ids.Order().Select(player.World.Players.Find).OfType<Player>()];

    static bool IsFull(Player player) => circle.Peek(player).Friends.Count >= player.World.Tables.Constant(Config.Define.Friend301);

    static bool IsToday(Player player, long second) => second > 0 && player.World.IsOneDay(second, player.World.Now);

    static void Tell(Player player, Network.PushFriendDataResponse news) => player.Push(PushFriendDataResponse, news);
}
