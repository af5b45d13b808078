/*
 * Sets up a playable board without the full game: a small stage with cameras, gestures and pools,
 * then the managers, a loader and a player of level 30. Derived tests pass the tables they need to
 * the constructor and then call Open, which turns drawn rows into cells, loads them and binds the
 * loader to the map manager. Only a bound board answers to MapMgr, so Open comes before anything
 * is put on it.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The village's own loader and board manager with a small board that each test draws.</summary>
public abstract class BoardTest : GameTest
{
    protected const int Grass = 620501, Pond = 620503, Tree = 620401, Cloud = 620301, Wood = 100501;

    const string stage = """
        <Object name="BoardStage">
          <Camera name="MapCamera" pos="0 0 -10"/>
          <Camera name="UICamera" pos="0 -10000 -10" Depth="1"/>
          <Object name="Clock" components="TimerMgr"/>
          <Object name="Gestures" components="GestureBaseMgr GestureMgr ScreenGestureTool SceneObjectGestureMgr" UICamera="/UICamera" MapCamera="/MapCamera"/>
          <Pools name="PoolMgr"/>
        </Object>
        """;

    protected BoardTest(params (string, string)[] tables)
    {
        TestTables.Use(tables);
        LocalDBMgr.RegisterTable<SceneCameraData>();
        // The stage is cloned before the UI manager starts, because that takes its camera from the
        // gesture tool on this stage.
        using (Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["BoardStage.xml"] = stage })))
            Scenes.Clone(Assets.Load<SceneObject>("BoardStage")!);
        TimerMgr.ResetSeverTimestamp(1_700_000_000_000, 0);
        UIMgr.Initialize(ScreenGestureTool.Instance.UICamera, "UI");
        new SceneObject("MapMgr").Add<MapMgr>();
        Loader = NewLoader<MergeSceneLoader>();
        GameMgr.CurrentState = GameState.MergeScene;
        PlayerModel.GameData.LoadGameDataFromServer(
            new() { Base = new() { Level = 30 }, Game = new() { Material = new() { Money = new() { Limit = 1000 } } } });
    }

    protected MergeSceneLoader Loader { get; }

    /// <summary>Loads and binds a board. The first line is its furthest row: '.' water, '_' grass, 'T' a tree, 'C' a cloud, 'B' both.</summary>
    protected void Open(params string[] rows)
    {
        Load(Loader, Cells(rows));
        Loader.BindToMapMgr();
    }

    protected static void Load(SceneLoaderBase loader, MapGridGameData[,] cells)
    {
        // Loading goes on over several steps, so the loop is driven until the loader reports its
        // end; binding earlier would meet an unfinished board.
        loader.StartLoad(cells, [], null, null, false);
        StepUntil(() => !loader.loadingMap, "the board is loaded");
    }

    protected static MapGridGameData[,] Cells(params string[] rows)
    {
        MapGridGameData[,] cells = new MapGridGameData[rows[0].Length, rows.Length];
        for (int x = 0; x < rows[0].Length; x++)
        {
            for (int y = 0; y < rows.Length; y++)
            {
                // Rows are read from the last string upwards: with three rows, y 0 is rows[2] and
                // y 2 is rows[0]. The first row sets the width, so a shorter one throws.
                char kind = rows[^(y + 1)][x];
                MapGridGameData cell = cells[x, y] = new() { Point = new(x, y) };
                if (kind != '.') cell.Land = new(Grass);
                if (kind is 'T' or 'B') cell.Forest = new(Tree);
                if (kind is 'C' or 'B') cell.Clound = new(Cloud);
                // Only '_' is open. Water is locked too, although nothing covers it.
                cell.SetState(kind == '_' ? MapGridState.Unlocked : MapGridState.Locked);
            }
        }

        return cells;
    }

    protected static T NewLoader<T>() where T : SceneLoaderBase
    {
        T loader = Scenes.Clone(Assets.Load<T>(typeof(T).Name)!);
        loader.Initialize();
        // A finger reaches every cell of a small board.
        (loader.currentCameraPos, loader.currentCameraSize) = (new(0, 8, -10), 10);
        return loader;
    }
}
