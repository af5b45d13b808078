/*
 * Answers from the handbook's entries and the open land, save for miracles, where only the
 * buildings now standing on the board count.
 */
namespace Ravok.Game;

/// <summary>What this player has reached, for the outputs that depend on it.</summary>
sealed class HandbookProgress : IBoardProgress
{
    public bool IsUnlocked(int objectId) => MuseumModel.IsUnlocked(objectId);

    public bool MapIsUnlock(int mapId) => MuseumModel.MapIsUnlock(mapId);

    public int GetMuseumTypeHighUnlockId(int type) => MuseumModel.GetMuseumTypeHighUnlockId(type);

    public int GetUnlockedMiracleHighIdByType(int type)
    {
        // Zero stands for none: it is logged as an error and still returned.
        int highest = 0;
        foreach (MapObject standing in MapMgr.GetMapObjectsByType(type, true)) highest = Math.Max(highest, standing.Data.Id);
        if (highest == 0) Log.Error($"场上无已解锁的奇迹类型{type}建筑");
        return highest;
    }
}
