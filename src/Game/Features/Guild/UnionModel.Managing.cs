/*
 * Carries out what officers do with applicants, positions, members and settings, and what members
 * can ask for. Most requests go through AskGuild, whose answer is only a status; the callback
 * therefore makes the same change on the local guild and then raises a code. Several of these
 * codes are also raised for pushes, so windows treat the player's own changes and those of others
 * alike. Quotas, closed guilds and a running call for members are checked before anything is sent.
 */
using static Cmd.GuildCmd;

namespace Ravok.Game;

// What members do with each other, and officers with the guild.
public sealed partial class UnionModel
{
    const int TextQuotaReached = 214000245, TextChanged = 214000070, TextOpenFirst = 214000157, TextCallIsUp = 214000072, TextPosted = 214100004;

    /// <summary>
    /// This reply brings the whole guild, so UnionData is replaced, not edited. Two codes follow
    /// because both the applicants and the members have changed.
    /// </summary>
    public static void ReqAgreeApply(uint optUserId) =>
        Ask<Network.GuildDataResponse>(AgreeApply, new Network.AgreeGuildApplyEvent { UserId = optUserId }, "工会管理员审批入会申请", reply => reply.Code, reply =>
        {
            UnionData = UnionData.Factory.ConstructData(reply.Data);
            Raise(EUnionCode.BrodcastApplyListChange);
            Raise(EUnionCode.BroadcastMemberJoin);
        });

    /// <summary>
    /// With isDeleteAll the list is emptied and optUserId does not matter.
    /// </summary>
    public static void ReqDeleteApply(bool isDeleteAll, uint optUserId) =>
        AskGuild(DeleteApply, new Network.RemoveGuildApplyEvent { IsDeleteAll = isDeleteAll, UserId = optUserId }, "工会管理员删除入会请求", guild =>
        {
            guild.ApplyList.RemoveAll(applicant => isDeleteAll || applicant.UserId == optUserId);
            Raise(EUnionCode.BrodcastApplyListChange);
        });

    /// <summary>
    /// Making somebody leader or deputy sets the former holder to Nil; other positions leave their
    /// holders alone. The callback runs only once the server has granted the change, not when the
    /// quota or the server refuses it.
    /// </summary>
    public static void ReqAppointPosition(uint optUserId, Config.PositionId position, Action? callback)
    {
        if (!VerifyReqAppointPosition(position)) return;
        AskGuild(AppointGuildMember, new Network.AppointGuildMemberEvent { UserId = optUserId, Position = position }, "工会职位任命", guild =>
        {
            // There is one leader and one deputy.
            foreach (Data.GuildMemberBaseData member in guild.PlayerList.Select(member => member.MemberBaseData))
                if (member.UserId == optUserId) member.Position = position;
                else if (member.Position == position && GuildRules.IsOfficer(position)) member.Position = Config.PositionId.Nil;
            // Comes after the positions are set and before the raise, because listeners copy the
            // list in the order they find it.
            guild.OrderPlayerList();
            Raise(EUnionCode.BroadcastMemberPositionChange);
            callback?.Invoke();
        });
    }

    public static void ReqKickOut(uint optUserId) => AskGuild(KickUserOut, new Network.KickOutGuildEvent { UserId = optUserId }, "操作踢出工会", guild =>
    {
        guild.PlayerList.RemoveAll(member => member.PlayerData.UserId == optUserId);
        // The same payload as for a pushed removal, so listeners need only one way to read it.
        Raise(EUnionCode.BroadcastKictOut, (false, optUserId));
    });

    public static void ReqModifyUnionInfo(Data.GuildBaseData guildBase) =>
        AskGuild(UpdateGuildData, new Network.UpdateGuildEvent { Data = guildBase }, "修改工会基础信息", guild =>
        {
            // The answer holds no settings, so those that were sent become the local ones.
            guild.BaseData = UnionBaseData.Factory.ConstructData(guildBase);
            Raise(EUnionCode.ModifyUnionInfoOK);
            RefreshPost();
            Toast.Say(TextChanged);
        });

    /// <summary>First the name, then all the rest that was edited with it.</summary>
    public static void ReqModifyUnionName(Data.GuildBaseData edited, uint diamond) =>
        AskGuild(RenameGuild, new Network.RenameGuildEvent { Name = edited.Name, Diamond = diamond }, "修改工会名字", guild =>
        {
            // Stored at once, so the new name stays even if the second request is refused. That
            // one is sent only from here: a refused name costs nothing and holds back the other
            // edits.
            guild.BaseData.Name = edited.Name;
            Till.Pay(Till.Diamonds((int)diamond));
            ReqModifyUnionInfo(edited);
        });

    /// <summary>Calls for members in the chat.</summary>
    public static void ReqRecruit()
    {
        // Answered without a request, in the words used when the server refuses for the same
        // reason.
        if (UnionData is null) ResponseCodeProcessor(Network.Status.GuildNotInGuild);
        else if (UnionData.BaseData.Condition.Refuse) Toast.Say(TextOpenFirst);
        else if (Now < GuildNextRecruitTime) Toast.Say(TextCallIsUp);
        else AskGuild(GuildRecruit, new Network.GuildRecruitEvent { RecruitTime = Now }, "请求工会招募", guild =>
        {
            // The next call is possible from this second on: with 5000 stored, 4999 is refused and
            // 5000 passes.
            guild.BaseData.RecruitEndTime = Now + Const(Config.Define.Guild1410);
            Raise(EUnionCode.RecruitOK);
            Toast.Say(TextPosted);
        });
    }

    /// <summary>What becomes of it is said by the friends' list, which also remembers who has been asked.</summary>
    public static void ReqAddFriend(uint userId) => FriendModel.RequestAddFriend((int)userId);

    /// <summary>
    /// A position without a quota passes. With a quota of 5, four holders pass, while five give the
    /// message and false.
    /// </summary>
    static bool VerifyReqAppointPosition(Config.PositionId position)
    {
        int? quota = GuildRules.Quota(TableDataMgr.Tables, position);
        if (quota is null || UnionData?.PlayerList.Count(member => member.MemberBaseData.Position == position) != quota) return true;
        Toast.Say(TextQuotaReached, L10Mgr.GetText(GetPositionTextId(position)), quota);
        return false;
    }
}
