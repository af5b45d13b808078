/*
 * Sets up what window tests share: tables, language, a stage with cameras and clock, the window
 * manager and player data. The constructor does this before a derived test runs; Click and Press
 * then act as the player and advance the loop themselves.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The cameras, canvases and clock that windows live on, and a player of level 5 with the game's own tables.</summary>
public abstract class UITest : GameTest
{
    /// <summary>
    /// Midnight UTC, 3 June 2024, in milliseconds. The constructor sets the clock to it with a zone
    /// offset of 0.
    /// </summary>
    protected const long Monday = 1_717_372_800_000;

    const string stage = """
        <Object name="Stage">
          <Camera name="MapCamera" pos="0 0 -10"/>
          <Camera name="UICamera" pos="0 -10000 -10" Depth="1"/>
          <Object name="Gestures" components="ScreenGestureTool" UICamera="/UICamera" MapCamera="/MapCamera"/>
          <Object name="Clock" components="TimerMgr"/>
          <Pools name="PoolMgr"/>
        </Object>
        """;

    protected UITest()
    {
        TestTables.Use();
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanGuageID_EN)!;
        using AssetArchive archive = Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["Stage.xml"] = stage }));
        // Has to come before the lines below: the cloned stage holds the ScreenGestureTool that
        // supplies the camera, and the TimerMgr whose clock is set.
        Scenes.Clone(Assets.Load<SceneObject>("Stage")!);
        TextId.Bind = static (target, id) => TextExpansion.Bind(target, id);
        UIMgr.Initialize(ScreenGestureTool.Instance.UICamera, "UI");
        TimerMgr.ResetSeverTimestamp(Monday, 0);
        PlayerModel.GameData.LoadGameDataFromServer(new()
        {
            Base = new() { Level = 5 },
            Game = new() { Material = new() { Diamond = 100, Ap = new() { Count = 20 }, Money = new() { Count = 500, Limit = 2_000 } } },
        });
    }

    protected static NoWindow Window => (NoWindow)Devices.Window;

    /// <summary>A click as a player would do it; fails when something covers the widget.</summary>
    protected static void Click(Component widget)
    {
        // Gives a window that was just opened or changed a moment to lay itself out.
        Loop.Advance(0.02f);
        Assert.True(PointerRouter.Click(widget.Object), $"{widget.Name} cannot be clicked");
    }

    protected static void Press(Key key)
    {
        // The stroke is only queued here and is read as the loop advances.
        Window.Next.Strokes.Add(new(key));
        Loop.Advance(0.04f);
    }
}
