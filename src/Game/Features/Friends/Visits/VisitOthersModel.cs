/*
 * Asks the server for another player's data and builds two boards from the reply, one for the
 * merge scene and one for the defensive scene. RequestVisitOtherPlayer sends the command; its
 * callback checks the reply, empties what an earlier visit left, fills both boards and only then
 * enters the friend's merge scene. The boards are static and stay until the next accepted reply or
 * a reset.
 */
namespace Ravok.Game;

/// <summary>The two boards of the player who is being visited.</summary>
public sealed class VisitOthersModel : IModel
{
    public const string MapFile_MergeScene = "Base_Camp", MapFile_DefensiveScene = "Defensive_Camp";

    const int TextNobody = 204000009;

    static VisitOthersModel() => StaticState.OnReset(ResetData);

    /// <summary>The last visit's reply.</summary>
    public static Network.VisitFriendResponse? VisitFriendData { get; set; }
    public static MapGridGameData[,] MapGridDatas_MergeScene { get; private set; } = new MapGridGameData[0, 0];
    /// <summary>
    /// This map is cleared and refilled but not replaced, so a reference held elsewhere stays
    /// current.
    /// </summary>
    public static EntityDataMap EntityDataDic_MergeScene { get; } = [];
    public static MapGridGameData[,] MapGridDatas_DefensiveScene { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic_DefensiveScene { get; } = [];

    void IModel.Clear() => ResetData();

    public static void RequestVisitOtherPlayer(int uid, bool isDebugUI)
    {
        Cmd.FriendCmd command = isDebugUI ? Cmd.FriendCmd.DebugVisitFriend : Cmd.FriendCmd.VisitFriend;
        // One's own id is not sent to the server; a tip is shown instead.
        if (uid == PlayerModel.AccountData.userId) AnimMgr.ShowThirdLevelTip(Literal.Of("不许访问自己"));
        else GameNetMgr.Send<Network.VisitFriendResponse>((int)command, new Network.VisitFriendEvent { UserId = (uint)uid }, RequestVisitOthersPlayerCallback);
    }

    public static void RequestVisitOthersPlayerCallback(InteractiveData<Network.VisitFriendResponse> reply)
    {
        // The answer to a second click would take the boards from under the visit that the first began, and a late one those that the player is changing.
        if (!reply.successful || !ChatUICtrl.IsAtHome || MapMgr.IsBoardLeft) return;
        // All three parts must be there. A partial reply ends in a toast and leaves the last
        // visit's data as it was.
        if (reply.responseData is not { Base: not null, Camp: { } camp, Defensive: { } defence } visited)
        {
            Toast.Say(TextNobody);
            return;
        }

        // The reset comes first because it also nulls VisitFriendData, and because the entity maps
        // are filled again in place.
        ResetData();
        VisitFriendData = visited;
        InitializeMergeSceneData(camp);
        InitializeDefensiveSceneData(defence);
        GameMgr.InFriendMergeScene();
    }

    public static void ResetData()
    {
        VisitFriendData = null;
        MapGridDatas_MergeScene = MapGridDatas_DefensiveScene = new MapGridGameData[0, 0];
        EntityDataDic_MergeScene.Clear();
        EntityDataDic_DefensiveScene.Clear();
    }

    static void InitializeMergeSceneData(Data.CampData camp)
    {
        // A fresh grid comes from the map resource, the reply's entities are placed on it, and the
        // land is opened last, with a null progress if the camp has no grid data.
        MapGridDatas_MergeScene = MapDataAnalyzeHelper.LoadMapDataFromResource(MapFile_MergeScene).Grids;
        MergeSceneModel.PlaceEntities(MapGridDatas_MergeScene, EntityDataDic_MergeScene, camp);
        MergeSceneModel.OpenLand(MapGridDatas_MergeScene, camp.GridData?.UnlockProgress);
    }

    static void InitializeDefensiveSceneData(Data.DefensiveData defence)
    {
        MapGridDatas_DefensiveScene = MapDataAnalyzeHelper.LoadMapDataFromResource(MapFile_DefensiveScene).Grids;
        DefensiveSceneModel.PlaceEntities(MapGridDatas_DefensiveScene, EntityDataDic_DefensiveScene, defence);
        // Without grid data the fog id counts as 0.
        DefensiveSceneModel.OpenAreas(MapGridDatas_DefensiveScene, defence.GridData?.UnlockFoggyId ?? 0);
    }
}
