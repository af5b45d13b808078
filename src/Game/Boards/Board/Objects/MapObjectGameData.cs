namespace Ravok.Game;

/// <summary>
/// The state of one object of a board: what it is by its table row, and what has become of it. The object on the board only shows it.
/// </summary>
public sealed partial class MapObjectGameData
{
    /// <summary>Stands in every empty layer of a cell.</summary>
    public static readonly MapObjectGameData Null = new();

    static MapObjectGameData() => StaticState.OnReset(() => ClickOutputRechargeOverEvent = Event_CollectTimeOver = OnSurvivalTimerOver = null);

    public MapObjectGameData()
    {
    }

    public MapObjectGameData(int id)
    {
        Id = id;
        InitializeTableData();
    }

    /// <summary>The table row; null when the id has none.</summary>
    public MapObjectTableData? BasicTableData { get; private set; }

    /// <summary>The id of the table row; 0 is no object.</summary>
    public int Id { get; private set; }

    /// <summary>Tells this object from others of its row.</summary>
    public int OnlyID { get; private set; }

    /// <summary>A monster: when it may be lent to the guild again, server time in seconds.</summary>
    public long DonateResetTime { get; private set; }

    public MapobjectGroupEnum MapObjectGroup { get; private set; }
    public RarityEnum Rarity { get; private set; }
    public CombatUnitEnum CombatUnitType { get; private set; }

    /// <summary>Where a free-floating object is, in its board's space.</summary>
    public Vector3 mapObjectPos;

    /// <summary>How many columns and rows the object covers.</summary>
    public Point Area { get; private set; }

    public MapObjectStatus ObjectStatus { get; set; } = MapObjectStatus.Normal;

    /// <summary>What the window for plundered chests offers for this object.</summary>
    public readonly List<int> showList = [];

    /// <summary>A flying object: its row in the table of flights, and how fast it drifts.</summary>
    public int FlyingOutputTableDataId { get; private set; }

    /// <inheritdoc cref="FlyingOutputTableDataId"/>
    public float WindSpeed { get; private set; }

    /// <summary>A forest: the block that opens with it.</summary>
    public int gridGroupId;

    /// <summary>A sentry tower: the monster that the layout puts on it.</summary>
    public int towerMonsterId;

    /// <summary>The monster that stands on a sentry tower now; 0 for none.</summary>
    public int SentryTowerMountMonsterId { get; set; }
    public int SentryTowerMountMonsterOnlyId { get; set; }

    /// <summary>Which way a wall link runs: 1 along x, 2 along y.</summary>
    public int WallLinkDerValue;
    public int WallLinkDer { get => WallLinkDerValue; set => WallLinkDerValue = value; }

    /// <summary>A monster's level.</summary>
    public int HeroLevel => Id % 100;

    /// <summary>0 without a row.</summary>
    public int ObjectType => BasicTableData?.objectType ?? 0;

    /// <summary>Floats freely instead of standing on cells.</summary>
    public bool IsDetached => BasicTableData is { detachGrid: true };

    public void SetOnlyId(int onlyId) => OnlyID = onlyId;

    public void SetDonateResetTime(long timeTick) => DonateResetTime = timeTick;

    public void SetFlyingObjectTableData(int tableDataId, float windSpeed)
    {
        FlyingOutputTableDataId = tableDataId;
        WindSpeed = windSpeed;
    }

    public void RefreshSentryTowerSkeleton(int id) => SentryTowerMountMonsterId = id;

    public void ReplaceSentryTowerSkeleton(int replaceId) => SentryTowerMountMonsterId = replaceId;

    public void RemoveSentryTowerSkeleton() => SentryTowerMountMonsterId = 0;

    /// <summary>A main miracle has sent monsters out.</summary>
    public bool IsStartExploreMask() => ExploreModel.MiracleHaveExploringTask(Id);

    public bool IsExistExploreReward() => ExploreModel.MiracleHaveUnReceiveTaskRewards(Id);

    void InitializeTableData()
    {
        if (!TableDataMgr.TryGetSingleMapObjectTableData(Id, out MapObjectTableData? row)) return;
        BasicTableData = row;
        if (row.initLock) ObjectStatus = MapObjectStatus.Lock;
        MapObjectGroup = (MapobjectGroupEnum)row.group;
        Rarity = (RarityEnum)row.rarity;
        CombatUnitType = (CombatUnitEnum)row.defensiveType;
        InitializeKind(row);
        if (row.area is [var width, var height]) Area = new(width, height);

        InitializeBattleData();
        if (CanClick) InitializeClickOutputData();
        if (CanSurvical) InitializeSurvivalData();
        if (IsBranchMiracle) InitializeBranchMiracleOutPutData();
        if (IsCanFixOutFromDefensive) InitializeFixedOutPutData();
        if (IsWallLink) WallLinkDerValue = row.objectType == ISWALLLINK_TYPE_Y ? 2 : 1;
        IsInitialLock = clickOutputdata?.cost is not null || IsSpecialBall;
        if (CanUpgrade) InitializeUpgrade();
        if (CanCollect) InitCollectData();
    }
}
