namespace Ravok.Game;

// Objects that drift across the village now and then, while the player is there.
public sealed partial class MergeSceneModel
{
    const int OverTheVillage = 1;
    const float Scatter = 5;

    /// <summary>By the row of the table of flights.</summary>
    public static readonly Dictionary<int, FlyingOutputData> FlyingDataDic = [];

    /// <summary>When the player may catch as many again; server time in seconds.</summary>
    static long resetFlyingObjectTime;
    static int resetTimer;

    static bool FlightsAreOpen => PlayerModel.GameData.Level >= TableDataMgr.GetConstById(Config.Define.Level522);

    static void ResetFlights()
    {
        FlyingDataDic.Clear();
        resetFlyingObjectTime = resetTimer = 0;
    }

    public static void ClickFlyWillow(int id)
    {
        if (FlyingDataDic.TryGetValue(id, out FlyingOutputData? flights)) flights.clickCount++;
    }

    public static bool CouldClickFlyWillow(int id) => FlyingDataDic[id].CouldClickFlyingObject;

    /// <summary>The village is in view: the waits go on.</summary>
    public static void RefreshFlyWillowData()
    {
        foreach (FlyingOutputData flights in FlyingDataDic.Values)
        {
            if (!flights.CouldClickFlyingObject) continue;
            long due = flights.remainingTime != 0 ? TimerMgr.TimestampSecond + flights.remainingTime / 1000 : flights.flyingObjectTime;
            flights.remainingTime = 0;
            flights.RefreshFlyingOutputData();
            Await(flights, due);
        }
    }

    /// <summary>The village is out of view: the waits stop, and survive the end of the game.</summary>
    public static void SaveFlyWillowCacheData()
    {
        foreach (FlyingOutputData flights in FlyingDataDic.Values)
        {
            if (TimerMgr.GetTimerStatus(flights.flyingObjectTimer) != TimerStatus.Running) continue;
            flights.remainingTime = TimerMgr.GetRemainTimeToMillsecond(flights.flyingObjectTimer);
            TimerMgr.Close(flights.flyingObjectTimer);
            flights.flyingObjectTimer = 0;
            LocalDBMgr.SetData(flights);
        }
    }

    static void LevelChangedHandler(int level)
    {
        if (FlyingDataDic.Count == 0 && FlightsAreOpen) InitializeGameData_FlyWillow(LaunchMgr.LoginData?.Game?.Camp?.FlyObject);
    }

    static void InitializeGameData_FlyWillow(Data.FlyObjectData? caught)
    {
        foreach (FlyingOutputTableData row in TableDataMgr.GetAllFlyingOutputTableData())
            if (row.outputScenario == OverTheVillage && !FlyingDataDic.ContainsKey(row.id)) FlyingDataDic.Add(row.id, new(row));
        foreach ((uint id, uint count) in caught?.Data ?? [])
        {
            if (!FlyingDataDic.TryGetValue((int)id, out FlyingOutputData? flights)) continue;
            flights.clickCount = (int)count;
            flights.RefreshFlyingOutputData();
        }

        foreach (FlyingOutputData stored in LocalDBMgr.GetDataTable<FlyingOutputData>())
            if (FlyingDataDic.TryGetValue(stored.id, out FlyingOutputData? flights)) flights.remainingTime = stored.remainingTime;
        if (GameMgr.CurrentState == GameState.MergeScene) RefreshFlyWillowData();
        resetFlyingObjectTime = caught?.RefreshTime ?? TimerMgr.EndOfDayTimestampSecond;
        if (resetFlyingObjectTime < TimerMgr.TimestampSecond) StartNewDay(null);
        else AwaitNewDay();
    }

    static void StartNewDay(object? paraml)
    {
        foreach (FlyingOutputData flights in FlyingDataDic.Values)
        {
            flights.clickCount = 0;
            if (flights.flyingObjectTimer != 0 || GameMgr.CurrentState != GameState.MergeScene) continue;
            flights.RefreshFlyingOutputData();
            Await(flights, flights.flyingObjectTime);
        }

        resetFlyingObjectTime = TimerMgr.EndOfDayTimestampSecond;
        AwaitNewDay();
    }

    static void AwaitNewDay()
    {
        TimerMgr.Close(resetTimer);
        resetTimer = TimerMgr.StartTimerWithTimestamp(resetFlyingObjectTime, StartNewDay);
    }

    static void Await(FlyingOutputData flights, long due)
    {
        TimerMgr.Close(flights.flyingObjectTimer);
        // A timer that is due already would never start.
        flights.flyingObjectTimer = TimerMgr.StartTimerWithTimestamp(Math.Max(due, TimerMgr.TimestampSecond + 1), Fly, flights);
    }

    /// <summary>They start beyond the upper left of the screen and drift with the wind.</summary>
    static void Fly(object? paraml)
    {
        FlyingOutputData flights = (FlyingOutputData)paraml!;
        flights.flyingObjectTimer = 0;
        // What would not answer a tap stays away until tomorrow.
        if (!flights.CouldClickFlyingObject) return;
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        Vector3 start = camera.Transform.Position with { Z = 0 } + new Vector3(4 - camera.PixelWidth / 100, 4 + camera.PixelHeight / 200, 0);
        // Outside the village they would be taken for gone.
        Rect village = ScreenGestureTool.Instance.ViewRange;
        start = new(Math.Max(start.X, village.X + Scatter), Math.Min(start.Y, village.YMax - 1), 0);
        foreach (Article article in flights.outputList)
        {
            for (int i = 0; i < article.count; i++)
            {
                Vector3 place = start - new Vector3(Chance.Range(0, Scatter), Chance.Range(0, Scatter), 0);
                MapMgr.AddFlyingObject(place, article.id, flights.id, flights.windSpeed);
            }
        }

        flights.RefreshFlyingOutputData();
        Await(flights, flights.flyingObjectTime);
    }
}
