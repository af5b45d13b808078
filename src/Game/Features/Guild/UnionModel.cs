using Google.Protobuf;
using static Config.PositionId;
using static Network.Status;

namespace Ravok.Game;

/// <summary>The player's guild, if there is one: the only sender of guild requests, and the only reader of what comes back.</summary>
public sealed partial class UnionModel : IModel
{
    /// <summary>Key in the local database: an application was accepted, and the player has not seen the guild yet.</summary>
    const string IsFirstOpenUnion = "IsFirstOpenUnion";

    const int TextWaitToJoin = 214000159;

    static readonly Dictionary<Network.Status, int> refusals = new()
    {
        [ConfigError] = 201000020,
        [TimeError] = 272000001,
        [CdtimeError] = 272000002,
        [GuildNameRepeated] = 214100018,
        [GuildNameError] = 214100019,
        [GuildAlreadyInGuild] = 214100016,
        [GuildNotInGuild] = 214100012,
        [GuildNotAuth] = 214100011,
        [GuildUserIdError] = 214100010,
        [GuildOverMaxMemberCount] = 214100014,
        [StoneGuildIdError] = 214100020,
        [NotInList] = 214100015,
        [GuildQuitCerror] = 214100017,
        [GuildAppointError] = 214100013,
        [GuildRecruitCd] = 214100021,
        [RecordIdInvalid] = 214100005,
        [RepeatOperation] = 214100023,
    };

    static readonly HashSet<string> m_ApplyedUnions = [];

    static UnionModel() => StaticState.OnReset(() =>
    {
        EventSys = null;
        Forget();
    });

    /// <summary>Every finished request and every change by others, with its payload.</summary>
    public static event Action<EUnionCode, object?>? EventSys;

    /// <summary>Null without a guild.</summary>
    public static UnionData? UnionData { get; private set; }

    /// <summary>Null until the server has answered after the login.</summary>
    public static UnionSelfData? UnionSelfData { get; private set; }

    /// <summary>Seconds between leaving one guild and joining the next.</summary>
    public static int JoinCDTime => Const(Config.Define.Guild1401);

    public static int MaxMembers => Const(Config.Define.Guild1428);

    public static bool HasUnion => UnionData != null;

    public static int UnionIcon => (int)(UnionData?.BaseData.Icon ?? 0);

    public static Config.PositionId SelfPositoin => GetMemberData(SelfId)?.MemberBaseData.Position ?? Nil;

    public static bool HasEditorPower => GuildRules.IsOfficer(SelfPositoin);

    public static bool HasRecruitPower => HasEditorPower;

    public static long GuildNextRecruitTime => UnionData?.BaseData.RecruitEndTime ?? 0;

    public static bool IsCanJoin => JoinWait < 0;

    public static uint SelfId => (uint)PlayerModel.AccountData.userId;

    static long JoinWait => (UnionSelfData?.QuitTime ?? 0) + JoinCDTime - Now;

    static long Now => TimerMgr.TimestampSecond;

    /// <summary>Null until the base is loaded.</summary>
    static MapObject? Post => (GameMgr.defensiveSceneLoader.OrNull() as DefensiveSceneLoader)?.Union;

    public static int GetUnionBuildingId() => UnionData is { } guild ? (int)guild.BaseData.BuildingId : GuildRules.FirstHall;

    public static Data.GuildPlayerItem? GetMemberData(uint userId) => UnionData?.PlayerList.Find(member => member.PlayerData.UserId == userId);

    public static int GetPositionTextId(Config.PositionId position) => position switch
    {
        President => 214000029,
        VicePresident => 214000030,
        Elder => 214000031,
        Elite => 214000032,
        Nil => 214000033,
        _ => 0,
    };

    /// <summary>The guild has taken the player's application.</summary>
    public static bool HasApplied(string guildId) => m_ApplyedUnions.Contains(guildId);

    public static bool CantJoinUnion(out string showMessage)
    {
        showMessage = IsCanJoin ? "" : GuildTexts.Format(TextWaitToJoin, TimeUtil.ConvertSecondsToDateTime_Colon(JoinWait, false));
        return showMessage != "";
    }

    public static void TryAddSelfTrophy(int count)
    {
        if (GetMemberData(SelfId)?.MemberBaseData is { } own) own.Trophy = (uint)Math.Max(0, own.Trophy + count);
    }

    /// <summary>The player has seen the guild.</summary>
    public static void TryRecoderFirstOpen()
    {
        // A connection can be lost before the database was opened.
        if (LocalDBMgr.IsOpen && LocalDBMgr.GetBool(IsFirstOpenUnion, false)) LocalDBMgr.SetBool(IsFirstOpenUnion, false);
    }

    /// <summary>Tells the player why a request was refused; true when it was not.</summary>
    public static bool ResponseCodeProcessor(Network.Status status)
    {
        if (refusals.TryGetValue(status, out int text)) Toast.Say(text);
        return status == Success;
    }

    public static void ProcessNetResData(Network.Status status, Action onSuccess)
    {
        if (ResponseCodeProcessor(status)) onSuccess();
    }

    void IModel.Initialize()
    {
        GameNetMgr.GameNetwork.RegisterServerPushMessage((int)Cmd.GuildCmd.PushGuildChangeDataResponse, OnReviceBrodcastMsg, null, "收到广播-工会数据变更");
        SceneLoaderBase.Event_BindMapMgrFinished += OnSceneChangeFinishHandle;
        MonthCardModel.Event_MonthCardExpiration += OnMothcardExpiration;
    }

    void IModel.InitializeGameData()
    {
        if (string.IsNullOrEmpty(LaunchMgr.LoginData?.Base?.GuildId)) ReqSelfData();
        else GameNetMgr.Send<Network.GuildDataResponse>((int)Cmd.GuildCmd.GetGuildData, null, reply =>
        {
            if (reply.successful) ClientUnionDataInit(reply.responseData!);
        }, null, "请求工会数据!", true);
    }

    void IModel.Clear()
    {
        Forget();
        TryRecoderFirstOpen();
    }

    static void Forget()
    {
        (UnionData, UnionSelfData) = (null, null);
        m_ApplyedUnions.Clear();
    }

    static void ReqSelfData() => GameNetMgr.Send<Network.GetUserGuildPrivateDataResponse>((int)Cmd.GuildCmd.GetUserGuildPrivateData, null, reply =>
    {
        if (reply.successful) TakeSelfData(reply.responseData!.Data);
    }, null, "请求工会个人数据!", true);

    static void TakeSelfData(Data.UserGuildPrivateData? data) => UnionSelfData = UnionSelfData.Factory.ConstructData(data ?? new());

    static void ClientUnionDataInit(Network.GuildDataResponse reply)
    {
        // The player may have been removed between the login and this answer.
        UnionData = reply.Data is null ? null : UnionData.Factory.ConstructData(reply.Data);
        TakeSelfData(reply.Private);
        RefreshPost();
    }

    static void RefreshPost()
    {
        if (Post is { Data.IsGuildEntrance: true } post) post.RefreshUnionIcon();
    }

    static int Const(Config.Define name) => TableDataMgr.GetConstById(name);

    static void Raise(EUnionCode code, object? payload = null) => EventSys?.Invoke(code, payload);

    /// <summary>Sends a request, and goes on unless the frame or the reply's own status refuses it.</summary>
    static void Ask<T>(Cmd.GuildCmd command, IMessage? request, string tag, Func<T, Network.Status> status, Action<T> granted, bool canRepeated = true)
        where T : class, IMessage<T>, new() => GameNetMgr.Send<T>((int)command, request, reply =>
    {
        if (reply is { successful: true, responseData: { } body }) ProcessNetResData(status(body), () => granted(body));
        else ResponseCodeProcessor((Network.Status)reply.responseCode);
    }, null, tag, canRepeated);

    /// <summary>The same for what a member asks of the own guild, where the answer is a status at most.</summary>
    static void AskGuild(Cmd.GuildCmd command, IMessage request, string tag, Action<UnionData> granted, bool canRepeated = true) =>
        Ask<Network.CommonResponse>(command, request, tag, reply => reply.Code, _ =>
        {
            if (UnionData is { } guild) granted(guild);
        }, canRepeated);
}
