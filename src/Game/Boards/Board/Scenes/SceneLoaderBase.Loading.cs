using System.Diagnostics;

namespace Ravok.Game;

// A board is built a few cells a frame: as many as the machine takes without a stutter.
public abstract partial class SceneLoaderBase
{
    const float MAX_FRAME_DELTA = 0.04f, MIN_FRAME_DELTA = 0.025f;
    const int FirstLoadCount = 80, FewestLoadCount = 10, MoreAFrame = 5, LessAFrame = 2, MuchMoreAFrame = 20;

    readonly Stopwatch sw = new();
    readonly List<MapObjectGameData> tempSkyObjectList = [];
    int grid_x, grid_y;

    /// <summary>Seconds that the last frame spent on loading.</summary>
    float lastStep;
    bool autoBind, pause;

    public bool loadingMap { get; private set; }

    /// <summary>How many things the board will hold, and how many it holds already.</summary>
    public int TotalLoadCount { get; private set; }

    /// <inheritdoc cref="TotalLoadCount"/>
    public int LoadedCount { get; private set; }

    /// <summary>Cells a frame.</summary>
    public int OneFrameLoadCount { get; private set; } = FirstLoadCount;

    /// <summary>Builds the board over the next frames; binds it at the end when asked to. Monsters come later, from those who keep them.</summary>
    public virtual void StartLoad(MapGridGameData[,] gridDatas, EntityDataMap entityDatas, EntityDataMap? heroDatas, EntityDataMap? skyDatas, bool autoBind)
    {
        Log.Info("开始加载地图:" + Name);
        Transform.LocalPosition = UnbindPosition;
        this.autoBind = autoBind;
        sw.Restart();
        mapGridDatas = gridDatas;
        entityDataDict = entityDatas;
        heroDataDict = heroDatas ?? [];
        skyObjectDataDict = skyDatas ?? [];
        ForEachTileMap(map => map.ResizeMap(Width, Height));
        loadingMap = true;
        emptyGridList.Clear();
        tempSkyObjectList.Clear();
        tempSkyObjectList.AddRange(skyObjectDataDict.Values.SelectMany(objects => objects.Values));
        grid_x = grid_y = LoadedCount = 0;
        TotalLoadCount = gridDatas.Length + tempSkyObjectList.Count;
        Log.Info($"{Name}:totalCount:{TotalLoadCount}");
        mapGrids = new MapGrid[Width, Height];
        for (int x = 0; x < Width; x++)
            for (int y = 0; y < Height; y++) mapGrids[x, y] = new() { Data = gridDatas[x, y] };
    }

    /// <summary>Holds the loading until the board is cleared.</summary>
    public virtual void Stop() => pause = true;

    /// <summary>Takes everything off the board, from the model's dictionaries too.</summary>
    public virtual void Clear()
    {
        Transform.LocalPosition = UnbindPosition;
        ForEachTileMap(map => map.Clear());
        if (mapGrids is not null)
        {
            foreach (MapGrid grid in mapGrids)
            {
                Recycle(grid.Forest, cell => cell.Forest = null);
                Recycle(grid.Clound, cell => cell.Clound = null);
                Recycle(grid.Land, cell => cell.Land = null);
                Recycle(grid.Entity, cell => cell.Entity = null);
            }

            mapGrids = null;
        }

        foreach (Dictionary<int, MapObjectGameData> entities in entityDataDict.Values) entities.Clear();
        entityDict.Clear();
        RecycleAll(heroDict);
        heroDataDict.Clear();
        RecycleAll(skyObjectDict);
        skyObjectDataDict.Clear();
        pause = loadingMap = false;
        emptyGridList.Clear();

        static void Recycle(MapObject? mapObject, Action<MapGrid> forget)
        {
            if (mapObject is null) return;
            foreach (MapGrid cell in mapObject.StaticMapGridList) forget(cell);
            MapObjectPool.RecycleMapObject(mapObject);
        }

        static void RecycleAll(EntityMap objects)
        {
            foreach (Dictionary<int, MapObject> ofOneId in objects.Values)
                foreach (MapObject mapObject in ofOneId.Values) MapObjectPool.RecycleMapObject(mapObject);
            objects.Clear();
        }
    }

    protected override void Update()
    {
        if (pause || !loadingMap) return;
        // The editor's size may already be that of the next save.
        (int width, int height) = (mapGridDatas.GetLength(0), mapGridDatas.GetLength(1));
        if (tempSkyObjectList.Count == 0 && (grid_x == width || grid_y == height))
        {
            CreateMapFinish();
            return;
        }

        AdaptLoadCount();
        long begun = Clock.Ticks;
        for (int i = 0; i < OneFrameLoadCount && grid_x != width; i++)
        {
            // Counted first: a cell that fails must not keep the player from all the others.
            MapGrid grid = mapGrids![grid_x, grid_y];
            LoadedCount++;
            if (++grid_y == height) (grid_x, grid_y) = (grid_x + 1, 0);
            LoadCell(grid);
        }

        for (int i = 0; i < OneFrameLoadCount && tempSkyObjectList is [.., var next]; i++)
        {
            LoadedCount++;
            tempSkyObjectList.RemoveAt(tempSkyObjectList.Count - 1);
            LoadSkyObject(next);
        }

        lastStep = (Clock.Ticks - begun) / (float)TimeSpan.TicksPerSecond;
    }

    /// <summary>Fewer cells help against slow frames only when the cells are what makes them slow.</summary>
    void AdaptLoadCount()
    {
        float frame = Clock.UnscaledDelta;
        if (frame < MIN_FRAME_DELTA) OneFrameLoadCount += MoreAFrame;
        else if (frame > MAX_FRAME_DELTA && lastStep * 4 < frame) OneFrameLoadCount += MuchMoreAFrame;
        else if (frame > MAX_FRAME_DELTA && OneFrameLoadCount > FewestLoadCount) OneFrameLoadCount = Math.Max(FewestLoadCount, OneFrameLoadCount - LessAFrame);
    }

    void LoadCell(MapGrid grid)
    {
        MapGridGameData cell = grid.Data;
        if (IsPresent(cell.Land)) LoadLand(cell);
        if (IsPresent(cell.Entity)) LoadEntity(cell);
        if (IsPresent(cell.Forest)) LoadForest(cell);
        if (IsPresent(cell.Clound)) LoadClound(cell);
        if (IsPresent(cell.Land) && !IsPresent(cell.Entity) && !IsPresent(cell.Forest) && !IsPresent(cell.Clound)) emptyGridList.Add(grid);

        static bool IsPresent(MapObjectGameData? data) => data is not null && data != MapObjectGameData.Null;
    }

    void CreateMapFinish()
    {
        Log.Info($"全{Name}物体创建完成，耗时:{sw.ElapsedMilliseconds}毫秒");
        sw.Stop();
        loadingMap = false;
        RefreshAllLand();
        Event_CreateMapFinished?.Invoke(this);
        if (autoBind) BindToMapMgr();
    }

    void ForEachTileMap(Action<TileMap> action)
    {
        foreach (TileMap? map in new[] { tileMaps.landTileMap, tileMaps.entityTileMap, tileMaps.forestTileMap, tileMaps.cloundTileMap })
            if (map is not null) action(map);
    }
}
