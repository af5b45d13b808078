/*
 * Starts the program in two scenes: the loading scene only switches to the main one, where
 * SceneMgr reads the configuration, clones the lasting objects from its templates and then starts
 * GameMgr. Both components check the active scene's name and merely log in a wrong one.
 */
namespace Ravok.Game;

/// <summary>The entry of the game: makes the objects that live for the whole run and hands over to <see cref="GameMgr"/>.</summary>
public sealed class SceneMgr : Component
{
    const string SceneName = "Main", DebugConsoleName = "DebugUIEngine";

    [Authored] public SceneObject? manager, plugins, screenMask, nativeCallEngine, logViwer, attribution;

    protected override void OnCreated()
    {
        // Comes first, since the log viewer's switch below is read from it.
        GameConfig.Initialize();
        CreateOnce("Plugins", plugins);
        CreateOnce("Manager", manager);
        CreateOnce("ScreenMask", screenMask);
        CreateOnce("QZNativeCallEngine", nativeCallEngine);
        // Null when a viewer already exists or has no template; its state is then left alone.
        if (CreateOnce("LogViewer", logViwer) is { } viewer) viewer.Active = GameConfig.LogViewerEnable;
        Create("Attribution", attribution);
    }

    protected override void OnStarted()
    {
        if (Scenes.ActiveScene != SceneName)
        {
            Log.Info("当前脚本只能在Main场景执行");
            return;
        }

        GameMgr.StartTheMainScene();
        if (!GameConfig.DebugUIEnable) return;
        Create(DebugConsoleName, Assets.Load<SceneObject>(DebugConsoleName))?.Get<Canvas>()!.Camera = ScreenGestureTool.Instance.UICamera;
    }

    /// <summary>
    /// Recognises an existing object by the name that Create gives it, so entering the scene again
    /// makes no second one.
    /// </summary>
    static SceneObject? CreateOnce(string name, SceneObject? template) => Scenes.Find(name) == null ? Create(name, template) : null;

    static SceneObject? Create(string name, SceneObject? template)
    {
        // An unset template is skipped without an error.
        if (!template.Alive()) return null;
        SceneObject made = Scenes.Clone(template);
        made.Name = name;
        Scenes.KeepAcrossScenes(made);
        return made;
    }
}

/// <summary>The first scene does nothing but load the main one.</summary>
public sealed class SceneMgr4LoadingScene : Component
{
    protected override void OnStarted()
    {
        if (Scenes.ActiveScene == "Loading") Scenes.Load("Main");
        else Log.Info("当前脚本只能在Loading场景执行");
    }
}
