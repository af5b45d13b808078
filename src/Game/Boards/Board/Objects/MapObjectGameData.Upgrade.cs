namespace Ravok.Game;

// Objects that grow when they are fed.
public sealed partial class MapObjectGameData
{
    /// <summary>What the object was fed since its last form.</summary>
    public long MapObjectExp { get; set; }

    /// <inheritdoc cref="MapObjectExp"/>
    public long ServerMapObjectExp { get => MapObjectExp; set => MapObjectExp = value; }

    /// <summary>What the whole chain of forms takes.</summary>
    public long MapObjectMaxExp { get; set; }

    /// <summary>What each form of the chain takes.</summary>
    public readonly List<long> upgradeSmallLevelList = [];

    public ItemUpgradeTableData? upgradeData, nextLvUpgradeData;

    /// <summary>0 to 1; the last form is complete.</summary>
    public float MapObjectExpProgress => upgradeData is { targetItem: not 0 } row ? (float)MapObjectExp / row.targetProgress : 1;

    public float MapObjectExpStarProgress => upgradeData is { targetProgress: > 0 } row ? Math.Min(1, (float)MapObjectExp / row.targetProgress) : 1;

    void InitializeUpgrade()
    {
        upgradeData = TableDataMgr.GetSingleItemUpgradeTableData(Id)!;
        (MapObjectMaxExp, List<long> steps) = TableDataMgr.GetUpGradeProgress(Id);
        upgradeSmallLevelList.AddRange(steps);
        if (upgradeData.targetItem != 0) nextLvUpgradeData = TableDataMgr.GetSingleItemUpgradeTableData(upgradeData.targetItem);
    }
}
