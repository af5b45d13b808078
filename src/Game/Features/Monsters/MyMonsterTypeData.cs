namespace Ravok.Game;

/// <summary>One kind of creature: a tab of the collection.</summary>
public sealed class MyMonsterTypeData(MapObjectTableData first)
{
    /// <summary>The tab shows the kind this many levels above its first.</summary>
    const int LevelsToPortrait = 3;

    public Action<int>? Event_RedDotChange;

    public readonly MapObjectTableData mapObjTbData = first;
    public readonly MonsterTableData? monsterTbData = TableDataMgr.Tables.Get<MonsterTableData>(first.id + LevelsToPortrait);
    public readonly int objectType = first.objectType;

    /// <summary>Creatures on levels that can merge five.</summary>
    public int redCount;
    public bool selected;

    public int SortValue => mapObjTbData.rarity;
}
