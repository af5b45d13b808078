namespace Ravok.Game;

// What the board knows of the defence base as a whole.
public sealed partial class MapMgr
{
    /// <summary>The base camp was replaced by its next level, or any other building was; they carry the new object's table id.</summary>
    public static Action<int>? Event_BaseCampLevelUp, Event_BuildShopLevelUp;

    public static readonly List<MapObject> ruinsEntityList = [];

    /// <summary>A repair is on its way to the server.</summary>
    public static bool ruinsServerRepairing;

    /// <summary>Such an object stands on open ground of the base, whichever board is in view.</summary>
    public static bool GetDefensiveSceneMapObjectForId(int id) => GameMgr.defensiveSceneLoader.GetMapObjectsById(id, false) is [{ IsUnLocked: true }, ..];

    public static bool IsPlayerUnlockGuildAndNoGuild() => GetDefensiveSceneMapObjectForId(MapObjectGameData.ObjectId_GuildId) && !UnionModel.HasUnion;

    static void ResetDefence()
    {
        Event_BaseCampLevelUp = Event_BuildShopLevelUp = Event_FixedOutPutRefreshTimerOver = null;
        Event_RepairRuinsFinish = null;
        ruinsEntityList.Clear();
        fixedOutPutEntityList.Clear();
        showCollectTipList.Clear();
        showAttackRangeEntityList.Clear();
        battleIgnoreGridList.Clear();
        obstacleCandidates.Clear();
        ruinsServerRepairing = showAttackRange = false;
        ResetDefenceAreas();
    }
}
