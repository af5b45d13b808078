namespace Ravok.Game;

/// <summary>Shows one object of a board. It holds no rule of the game: boards and battles decide, it only looks the part.</summary>
public sealed partial class MapObject : Component
{
    const string StandIn = "Share/stand_in";

    [Authored] public SpriteRenderer? spriteRenderer;
    [Authored] public PuppetRenderer? skeletonAnimation;

    /// <summary>What stands on, in and over the object hangs on these.</summary>
    [Authored] public Transform? shadowTransform, topInTransform, bottomInTransform, topTransform, bottomTransform;

    /// <summary>Where the body stands in its template.</summary>
    public Vector3 entityLocalPosition;

    /// <summary>The state it shows; none while it waits in its pool.</summary>
    public MapObjectGameData Data { get; private set; } = null!;

    public StatusName CurrentStatus { get; set; }
    public StatusName LastStatus { get; set; }

    /// <summary>The body: sprite, puppet, or what the template has instead.</summary>
    public Transform EntityTransform { get; private set; } = null!;

    /// <summary>The cells it covers; the first is its anchor.</summary>
    public List<MapGrid> StaticMapGridList { get; } = [];

    /// <summary>The cell with the lowest x and y.</summary>
    public Point StaticPos { get; set; }

    /// <summary>A picture of another object, for animations.</summary>
    public bool IsCopyMapObject { get; set; }

    /// <summary>In the world: the middle of the footprint, or the object's own place when it floats freely.</summary>
    public Vector3 LogicPosition
    {
        get => Data?.BasicTableData is { detachGrid: false } ? MapMgr.GetMapObjectCenterPoint(this) : Transform.Position;
        set => Transform.Position = value;
    }

    public Point LogicPoint => MapMgr.GetPoint(LogicPosition);

    /// <summary>Every cell below it is open.</summary>
    public bool IsUnLocked => Data.IsDetached || IsPurified;

    /// <summary>No cell below it is covered.</summary>
    public bool IsUnLockedButDead => Data.IsDetached || !CheckHasRandDeadGrid();

    /// <summary>As <see cref="IsUnLocked"/>, free-floating objects not excepted.</summary>
    public bool IsPurified
    {
        get
        {
            foreach (MapGrid grid in StaticMapGridList)
                if (grid.Data.state != MapGridState.Unlocked) return false;
            return true;
        }
    }

    public bool IsCanBeSelected => CurrentStatus is not (StatusName.Merge or StatusName.Lock or StatusName.MergeAnimation);

    public bool CanOperation => !IsCopyMapObject && !Data.IsForest && IsCanBeSelected && IsUnLocked;

    public bool CanDrag => Data.BasicTableData is { canDrag: true };

    public bool CanMerge => IsFreeToMerge && IsPurified;

    public bool CanParticipateMerge => IsFreeToMerge && !CheckHasRandDeadGrid();

    /// <summary>It stands in the way of a merge instead of stepping aside.</summary>
    public bool CanBlockMerge => !(CanDrag && IsCanBeSelected && IsPurified);

    bool IsFreeToMerge => Data.CanMerge && CanDrag && CurrentStatus is not (StatusName.Collecting or StatusName.Merge or StatusName.Lock or StatusName.Building);

    /// <summary>Units a second.</summary>
    public float MoveSpeed => Data.MoveSpeed / 3 * (CurrentStatus == StatusName.MoveToSleep ? 5 : 1);

    public void BindData(MapObjectGameData data) => Data = data;

    /// <summary>One of its cells is covered.</summary>
    public bool CheckHasRandDeadGrid()
    {
        foreach (MapGrid grid in StaticMapGridList)
            if (grid.Data.state == MapGridState.Locked) return true;
        return false;
    }

    /// <summary>Shows what its state and the scene ask for.</summary>
    public void EnableMapObject() => PlayIdleAnimation();

    /// <summary>The counterpart, when its scene is left.</summary>
    public void DisableMapObject()
    {
        CurrentStatus = StatusName.Idle;
        if (Data.IsTrophyBall) ClearMapObject_TrophyBall();
    }

    /// <summary>Makes it as new for the next one who takes it from its pool.</summary>
    public void ClearMapObject()
    {
        CurrentStatus = LastStatus = StatusName.Idle;
        Tweens.Kill(Transform);
        Tweens.Kill(EntityTransform);
        Transform.LocalScale = EntityTransform.LocalScale = Vector3.One;
        Transform.LocalEuler = Vector3.Zero;
        EntityTransform.LocalPosition = entityLocalPosition;
        PlayIdleAnimation();
        Event_OnReceiveButtonClick = null;
        StaticMapGridList.Clear();
        extinguishing = upgrading = false;
        Data = null!;
    }

    /// <summary>Hides its life's countdown while the player holds it.</summary>
    public void FreezeMapObject() { }

    public void UnfreezeMapObject() { }

    /// <summary>Once a frame for free-floating objects.</summary>
    public void UpdateMapObject()
    {
        if (Data is { IsFlyingObject: true }) UpdateFlyingObject();
    }

    protected override void OnCreated()
    {
        EntityTransform = spriteRenderer?.Transform ?? skeletonAnimation?.Transform ?? Transform;
        entityLocalPosition = EntityTransform.LocalPosition;
        // What nobody has drawn yet must be seen too.
        if (spriteRenderer is { Sprite: null } body && Object.Get<CellVariety>() is null) body.Sprite = ResMgr.Load<Sprite>(StandIn);
    }
}
