namespace Ravok.Game;

/// <summary>One level of one kind, with the player's creatures of it.</summary>
public sealed class MyMonsterData(MapObjectTableData row)
{
    public readonly MapObjectTableData monsterTbData = row;

    /// <summary>In the order in which they came.</summary>
    public readonly List<MapObjectGameData> monsterList = [];

    /// <summary>Those that a merge or a breakthrough may use, as last refreshed.</summary>
    public readonly List<MapObjectGameData> canOperateList = [];

    public bool HasMergeRule => TableDataMgr.TryGetSingleMergeEventTableData(monsterTbData.id, out _);

    public bool BreaksThrough => TableDataMgr.TryGetSingleMonsterBreakthroughTableData(monsterTbData.id, out _);

    public bool CanFiveMerge => canOperateList.Count >= MyMonsterModel.Five && HasMergeRule;

    public List<MapObjectGameData> GetCanOperateList()
    {
        canOperateList.Clear();
        canOperateList.AddRange(monsterList);
        return canOperateList;
    }
}
