namespace Ravok.Game;

/// <summary>The player's creatures of one kind and level, as guards for sentry towers.</summary>
public sealed class LineupMonsterData(MapObjectTableData tbData)
{
    public readonly MapObjectTableData tbData = tbData;
    public readonly List<LineupSingleMonsterData> monsterList = [];

    /// <summary>How many with that id guard no tower.</summary>
    public int GetCanLineUpCount(int id) => monsterList.Count(monster => !monster.islineUp && monster.mapObjGameData.Id == id);
}

/// <summary>One creature of the village as a guard.</summary>
public sealed class LineupSingleMonsterData(MapObjectGameData mapObjGameData)
{
    public readonly MapObjectGameData mapObjGameData = mapObjGameData;

    /// <summary>It guards a tower.</summary>
    public bool islineUp;

    /// <summary>The list shows it as chosen.</summary>
    public bool islineUIUp;

    public int Priority => mapObjGameData.BasicTableData!.level + mapObjGameData.BasicTableData.rarity * 100;
}
