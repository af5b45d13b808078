using static Cmd.GameSerCmd;

namespace Ravok.Game;

// What the player does with his account. Everything is applied at once and told to the server afterwards.
public sealed partial class SettingModel
{
    const int EventRenamed = 12002, EventBound = 13401;

    /// <summary>Pictures to choose from, in the order in which they are shown.</summary>
    public static readonly List<PlayerAvatarData> avatarDatas = [];

    void IModel.Initialize() => MuseumModel.Event_NewItemMuseumUnlock += NewMuseumUnlockHandler;

    void IModel.InitializeDependentData() => InitPlayerAvatarData();

    /// <summary>An outside account now belongs to this one.</summary>
    public static void BindThirdParty(Data.PlatformType platform)
    {
        bondHashSet.Add(platform);
        TaskMgr.UpdateTask(Config.TaskType.BindAccount, 1);
        GameAnalysisMgr.GameAnalysisMethod(EventBound, platform.ToString());
    }

    /// <summary>The first change is free.</summary>
    public static void ModifyName(bool result, string name)
    {
        int cost = PlayerModel.GameData.ModifiedNameCount > 0 ? PlayerModel.ModifyNameDiamond : 0;
        if (cost > 0) ComUtil.ModifySupplies(Data.Variable.Diamond, -cost, true);
        GameAnalysisMgr.GameAnalysisMethod(EventRenamed, cost);
        PlayerModel.ModifyName(name);
        GameNetMgr.CacheSend((int)UpdateNickname, new Network.UpdateNicknameEvent { Nickname = name, Diamond = (uint)cost });
    }

    public static void Sever_ChangedPlayerAvatar(PlayerAvatarData choice)
    {
        Network.UpdateAvatarEvent update = new();
        if (choice.avatarId != 0) update.CurrentAvatarId = (uint)choice.avatarId;
        else update.Avatar = choice.avatarUrl;
        GameNetMgr.CacheSend((int)UpdateAvatar, update, canRepeated: false);
        PlayerModel.RefreshPlayerAvatarId(choice.avatarId);
        foreach (PlayerAvatarData data in avatarDatas) data.SelectAvatar(data.avatarId == choice.avatarId);
        UIMgr.GetUI<SettingUICtrl>(true)?.RefreshAvatar();
        UIMgr.GetUI<BaseCampUICtrl>(true)?.RefreshAvatar();
        UIMgr.GetUI<DefensiveSceneUICtrl>(true)?.RefreshAvatar();
    }

    /// <summary>The player has been thanked for his opinion: the rewards come in a ball that drops where he looks.</summary>
    /// <param name="mapUnlockId">The land whose opening asked for it.</param>
    public static void Server_ReceiveCommentReward(int mapUnlockId, List<Article> rewards)
    {
        Network.GetCommentRewardEvent thanks = new() { Id = (uint)mapUnlockId };
        if (MapMgr.AddTrophyBall(ComUtil.CameraPostion, rewards) is { } ball) thanks.AirStorage = ComUtil.ConvertMapObjectToFloatingInfo(ball);
        isReceiveCommentReward = true;
        GameNetMgr.CacheSend((int)GetCommentReward, thanks, tag: "领取评论奖励");
    }

    static void InitPlayerAvatarData()
    {
        avatarDatas.Clear();
        if (PlayerModel.AccountData.avatarUrl.Length > 0) avatarDatas.Add(new(PlayerModel.AccountData.avatarUrl));
        foreach (HeadIconTableData row in TableDataMgr.GetAllHeadIconTableData()) avatarDatas.Add(new(row));
        avatarDatas.Sort((a, b) => a.CompareTo(b));
    }

    /// <summary>A creature met for the first time opens one picture.</summary>
    static void NewMuseumUnlockHandler(int objectId)
    {
        if (!TableDataMgr.TryGetSingleMonsterTableData(objectId, out _) || TableDataMgr.GetSingleMapObjectTableData(objectId) is not { } met) return;
        avatarDatas.Find(data => TableDataMgr.GetSingleMapObjectTableData(data.unlockedId) is { } needed
            && needed.objectType == met.objectType && needed.level <= met.level)?.UnlockAvatar();
        avatarDatas.Sort((a, b) => a.CompareTo(b));
    }
}
