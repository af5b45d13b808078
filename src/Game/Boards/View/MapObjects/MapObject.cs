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

    /// <summary>Of the body, in units.</summary>
    public float Width { get; private set; }

    /// <inheritdoc cref="Width"/>
    public float Height { get; private set; }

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

    bool IsFreeToMerge =>
        Data.CanMerge && CanDrag && CurrentStatus is not (StatusName.Collecting or StatusName.Merge or StatusName.Lock or StatusName.Building);

    /// <summary>Units a second.</summary>
    public float MoveSpeed => Data.MoveSpeed / 3 * (CurrentStatus == StatusName.MoveToSleep ? 5 : 1);

    /// <summary>How a grid object is called in logs and lessons: its cell and its id; a floating one: its two ids.</summary>
    public string MapObjectName => Data?.BasicTableData switch
    {
        null => Object.Name,
        { detachGrid: true } => $"{Data.Id}_{Data.OnlyID}",
        _ => $"{StaticPos}_{Data.Id}",
    };

    /// <summary>In cells, as the crow flies.</summary>
    public float FarFromWith(Point p) => Vector2.Distance((Vector2)StaticPos, (Vector2)p);

    public void BindData(MapObjectGameData data) => Data = data;

    /// <summary>One of its cells is covered.</summary>
    public bool CheckHasRandDeadGrid()
    {
        foreach (MapGrid grid in StaticMapGridList)
            if (grid.Data.state == MapGridState.Locked) return true;
        return false;
    }

    protected override void OnCreated()
    {
        EntityTransform = spriteRenderer?.Transform ?? skeletonAnimation?.Transform ?? Transform;
        entityLocalPosition = EntityTransform.LocalPosition;
        // What nobody has drawn yet must be seen too.
        if (spriteRenderer is { Sprite: null } body && Object.Get<CellVariety>() is null) body.Sprite = ResMgr.Load<Sprite>(StandIn);
        if (skeletonAnimation is not null) GetSkeletonAttribute(skeletonAnimation);
        CalculateMapObjectRect();
    }

    void CalculateMapObjectRect()
    {
        if (spriteRenderer?.Sprite is { } sprite) (Width, Height) = (sprite.Size.X / sprite.PixelsPerUnit, sprite.Size.Y / sprite.PixelsPerUnit);
        if (skeletonAnimation?.Data is { } body) (Width, Height) = (body.Width / 100, body.Height / 100);
    }
}
