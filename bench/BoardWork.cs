/*
 * Builds a small stage from text, loads the village on it several times, binds the last one and
 * then steps idle frames to find their time and allocation. Load drives the loop until the loader
 * is done. The order in Measure matters: the game's component types are included before the stage
 * that names them is loaded, and the village is loaded before MapMgr binds it.
 */
using System.Diagnostics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Bench;

/// <summary>The village without a window: building it from its layout, binding it, and what it does while the player does nothing.</summary>
static class BoardWork
{
    const int Rounds = 5, Frames = 600;

    const string Stage = """
        <Object name="BoardStage">
          <Camera name="MapCamera" pos="0 0 -10"/>
          <Camera name="UICamera" pos="0 -10000 -10" Depth="1"/>
          <Object name="Clock" components="TimerMgr MapMgr"/>
          <Object name="Gestures" components="GestureBaseMgr GestureMgr ScreenGestureTool SceneObjectGestureMgr" UICamera="/UICamera" MapCamera="/MapCamera"/>
          <Pools name="PoolMgr"/>
        </Object>
        """;

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        ComponentTypes.Include(typeof(GameMgr).Assembly);
        Loop.StartHeadless();
        TableDataMgr.Event_OnLoadOneTableData += GameMgr.GetTableDataHandle;
        // The stage's text is offered as an asset only until it has been cloned.
        using (Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["BoardStage.xml"] = Stage })))
            Scenes.Clone(Assets.Load<SceneObject>("BoardStage")!);
        MergeSceneLoader loader = Scenes.Clone(Assets.Load<MergeSceneLoader>(nameof(MergeSceneLoader))!);
        loader.Initialize();
        double load = 0, longest = 0;
        // Only the last round's figures survive; the earlier ones fill the pools and get the code
        // compiled. Clearing at the start of a round leaves the last village standing for the
        // binding below.
        for (int i = 0; i < Rounds; i++)
        {
            loader.Clear();
            (load, longest) = Load(loader);
        }

        MapMgr.BindScene(loader, loader.mapGrids!, loader.entityDict, loader.heroDict, loader.skyObjectDict);
        // Lets the work that follows the binding pass before the idle frames are counted.
        Loop.Advance(1);
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Frames; i++) Loop.Step();
        double idle = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        // Divided as whole numbers further down: 1,500 bytes over 600 frames print as 2 B.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        StaticState.ResetAll();
        return
        [
            ("village built from its pools", $"{load:0} ms, longest frame {longest:0.0} ms", ""),
            ("idle village, a frame without drawing", $"{idle:0.000} ms, {bytes / Frames} B", "0.2 ms"),
        ];
    }

    /// <summary>
    /// Sums the frames that run while the loader is busy and keeps the longest: 4, 9 and 2 ms give
    /// 15 and 9. Reading the map and StartLoad itself are not timed.
    /// </summary>
    static (double All, double Longest) Load(MergeSceneLoader loader)
    {
        var map = MapDataAnalyzeHelper.LoadMapDataFromResource("Base_Camp");
        loader.StartLoad(map.Grids, map.Entities, null, null, false);
        double all = 0, longest = 0;
        while (loader.loadingMap)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Step();
            double frame = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            all += frame;
            longest = Math.Max(longest, frame);
        }

        return (all, longest);
    }
}
