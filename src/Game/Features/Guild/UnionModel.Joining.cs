/*
 * Sends the requests that bring the player into a guild or out of it, and the two that list
 * guilds. Applying and joining directly share Knock, which holds back a player who left a guild
 * too recently; the lists share AskForList. Where a reply makes the player a member,
 * ClientUnionDataInit stores the guild first, then the task is counted, and the code is raised
 * last, so that listeners find the new state.
 */
using static Cmd.GuildCmd;
using static Network.JoinGuildResType;

namespace Ravok.Game;

// Founding, finding, joining and leaving.
public sealed partial class UnionModel
{
    const int TextConditionsChanged = 214000301;
    const int Founded = 11701, EmblemChosen = 11702, LanguageChosen = 11703, Knocked = 11704, Left = 11712;

    public static void ReqCreateUnion(Data.GuildBaseData createData) =>
        Ask<Network.GuildDataResponse>(CreateGuild, new Network.CreateGuildEvent { Data = createData }, "请求创建公会", reply => reply.Code, reply =>
        {
            // Paid here, in the granted callback, so a refused founding takes no diamonds from the
            // local balance.
            Till.Pay(Till.Diamonds(Const(Config.Define.Guild1402)));
            GameAnalysisMgr.GameAnalysisMethod(Founded, PlayerModel.GameData.Level);
            GameAnalysisMgr.GameAnalysisMethod(EmblemChosen, (int)reply.Data.BaseData.Icon);
            GameAnalysisMgr.GameAnalysisMethod(LanguageChosen, (int)reply.Data.BaseData.Language);
            ClientUnionDataInit(reply);
            CountMembership();
            Raise(EUnionCode.CreateOk);
        });

    public static void ReqUnionRecommendData(int languageId, Action<List<UnionData>> callback) =>
        AskForList(RecommendGuild, new Network.RecommendGuildEvent { Language = (uint)languageId }, "请求公会推荐列表", guilds =>
        {
            // The marks come from m_ApplyedUnions, the client's own record of applications, which
            // is emptied whenever the model forgets its guild.
            foreach (UnionData guild in guilds) guild.IsApplyed = HasApplied(guild.Id);
            callback(guilds);
        });

    public static void ReqSearchUnion(string? searchName)
    {
        if (string.IsNullOrEmpty(searchName)) Toast.Say(GuildTexts.NothingWritten);
        else AskForList(SearchGuild, new Network.SearchGuildEvent { Name = searchName }, "请求查找公会", guilds => Raise(EUnionCode.SearchUnionOk, guilds));
    }

    public static void ReqApplyUnion(string unionId) => Knock(ApplyJoinGuild, unionId, "申请加入工会", reply =>
    {
        // A successful status only means that the request was handled; Typ tells whether the
        // application was taken. On failure the whole reply is the payload, so listeners can tell
        // the reasons apart.
        if (reply.Typ != ApplySuccess)
        {
            Raise(EUnionCode.ApplyJoinFail, reply);
            return;
        }

        Toast.Say(GuildTexts.Applied);
        // Recorded before the raise, so HasApplied is already true for listeners.
        m_ApplyedUnions.Add(unionId);
        Raise(EUnionCode.ApplyJoinOk, unionId);
    });

    public static void ReqDirectJoin(string unionId) => Knock(JoinGuild, unionId, "直接加入公会", reply =>
    {
        if (reply.Typ != JoinSuccess)
        {
            Raise(EUnionCode.JoinFail, reply);
            return;
        }

        ClientUnionDataInit(reply.Data);
        CountMembership();
        Raise(EUnionCode.JoinOk);
    });

    /// <summary>
    /// No status is read from this reply, so a successful frame is enough. The private data it
    /// brings holds the QuitTime from which the wait before the next guild is counted.
    /// </summary>
    public static void ReqExitUnion() => Ask<Network.GetUserGuildPrivateDataResponse>(QuitGuild, null, "退出工会", _ => Network.Status.Success, reply =>
    {
        UnionData = null;
        TakeSelfData(reply.Data);
        RefreshPost();
        GameAnalysisMgr.GameAnalysisMethod(Left);
        Raise(EUnionCode.ExitOk);
    });

    /// <summary>Every way into a guild counts: a member cannot join another one to get past the task.</summary>
    static void CountMembership() => TaskMgr.UpdateTask(Config.TaskType.JoinGuild, 1);

    static void AskForList(Cmd.GuildCmd command, Google.Protobuf.IMessage request, string tag, Action<List<UnionData>> listed) =>
        Ask<Network.GuildDataListResponse>(command, request, tag, _ => Network.Status.Success,
            reply => listed([.. reply.List.Select(UnionData.Factory.ConstructData)]));

    /// <summary>
    /// Nothing is sent during the wait. With QuitTime 1000 and JoinCDTime 600, a try at 1200 shows
    /// 400 s left; 1600 is still too early and 1601 passes.
    /// </summary>
    static void Knock(Cmd.GuildCmd command, string unionId, string tag, Action<Network.JoinGuildResponse> answered)
    {
        if (CantJoinUnion(out string wait))
        {
            AnimMgr.ShowThirdLevelTip(wait);
            return;
        }

        Ask<Network.JoinGuildResponse>(command, new Network.JoinGuildEvent { GuildId = unionId }, tag, reply => reply.Code, reply =>
        {
            // Only these two outcomes get their text here; answered runs for them as well and has
            // to check Typ itself.
            if (reply.Typ is ConditionError or RefuseJoin) Toast.Say(reply.Typ == RefuseJoin ? GuildTexts.Closed : TextConditionsChanged);
            answered(reply);
        }, canRepeated: false);
        // Outside the callback, so it counts attempts that were sent, whatever the answer.
        GameAnalysisMgr.GameAnalysisMethod(Knocked, PlayerModel.GameData.Level);
    }
}
