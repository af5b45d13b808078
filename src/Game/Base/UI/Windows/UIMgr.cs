/*
 * Keeps each made window in uiDic under its name and the open ones in uiList, oldest first, with
 * PreviousUI and NextUI mirroring that order. The ShowUI overloads run through Show and ShowTheUI,
 * which makes the window through CreateUI if need be, puts it at the end of the list and gives it
 * the top order on its layer; then OnShow and Event_UIShow follow. Hiding runs through HideTheUI,
 * which unlinks the window but leaves it in uiDic for the next showing. Initialize has to come
 * before the first showing, since a canvas gets its camera only when its window is made.
 */
using System.Collections.Concurrent;

namespace Ravok.Game;

/// <summary>
/// Creates, opens, stacks and hides the windows. A window is made at its first showing from the template named like its controller less
/// "Ctrl", and kept: hiding only switches it off.
/// </summary>
public static class UIMgr
{
    /// <summary>Orders of windows lie above this one.</summary>
    public const int Default_SortingOrder = 1000;

    const int OrderStep = 200;
    const string RootName = "UIRoot";

    /// <summary>A window's name, before any work for its showing is done.</summary>
    public static Action<string>? Event_UIOpening;

    public static Action<UIBase>? Event_UICreated;
    public static Action<UIBase>? Event_UIShow;
    public static Action<UIBase>? Event_UIHide;

    static readonly Dictionary<string, UIBase> uiDic = [];
    static readonly LinkedList<UIBase> uiList = new();
    static readonly Dictionary<string, string> sortingLayerDic = [];
    /// <summary>
    /// Survives the reset, as a name depends on nothing but the type.
    /// </summary>
    static readonly ConcurrentDictionary<Type, string> names = new();
    static Transform? uiRoot;
    static string defaultSortingLayer = "UI";

    /// <summary>
    /// A reset also drops the event handlers, so whoever listens must subscribe again afterwards.
    /// </summary>
    static UIMgr() => StaticState.OnReset(() =>
    {
        Event_UICreated = Event_UIShow = Event_UIHide = null;
        Event_UIOpening = null;
        uiDic.Clear();
        uiList.Clear();
        sortingLayerDic.Clear();
        uiRoot = null;
        UICamera = null;
    });

    public static Camera? UICamera { get; set; }

    /// <summary>The window opened last, or null.</summary>
    public static UIBase? CurrentUI => uiList.Last?.Value;

    public static Transform UIRoot
    {
        get
        {
            // The root can be gone while the field still refers to it, so it is looked up again by
            // name, and made if there is none.
            if (!uiRoot.Alive()) uiRoot = (Scenes.Find(RootName) ?? new SceneObject(RootName)).Transform;
            return uiRoot;
        }
    }

    public static void Initialize(Camera uiCamera, string sortingLayer)
    {
        UICamera = uiCamera;
        defaultSortingLayer = sortingLayer;
    }

    /// <summary>The window is always shown on that layer.</summary>
    public static void PredefindeSortingLayer<T>(string layerName) where T : UIBase
    {
        // The first layer registered for a window stays; a second call only logs an error. It
        // takes effect when the window is next put on the stack.
        if (!sortingLayerDic.TryAdd(GetUIName<T>(), layerName)) Log.Error($"重复的预定义-{layerName}-层级");
    }

    public static T? ShowUI<T>() where T : UIBase => Show<T>(ui => ui.OnShow());

    public static T? ShowUI<T>(object? param) where T : UIBase => Show<T>(ui => ui.OnShow(param));

    /// <summary>
    /// An array of references, such as string[], binds to this overload and not to the one with a
    /// single object.
    /// </summary>
    public static T? ShowUI<T>(object?[] param) where T : UIBase => Show<T>(ui => ui.OnShow(param));

    public static T? ShowUIWithSortingLayer<T>(string sortingLayerName) where T : UIBase
    {
        T? ui = ShowUI<T>();
        if (ui == null) return null;
        ui.UICanvas.SortingLayerName = sortingLayerName;
        // The window is open and already on this layer here, so its own order counts: one shown at
        // 1400 and moved to an otherwise empty layer gets 1600.
        ui.UICanvas.SortingOrder = GetHighestLayer(sortingLayerName) + OrderStep;
        return ui;
    }

    public static void HideUI<T>() where T : UIBase
    {
        if (uiDic.TryGetValue(GetUIName<T>(), out UIBase? ui)) HideTheUI(ui);
    }

    public static void HideUI(UIBase uibase)
    {
        // Looks the window up by its type's name, so what gets hidden is the one registered there;
        // with none, nothing happens.
        if (uiDic.TryGetValue(GetUIName(uibase), out UIBase? ui)) HideTheUI(ui);
    }

    /// <summary>Newest first.</summary>
    public static void HideAllUI()
    {
        while (CurrentUI is { } ui) HideTheUI(ui);
    }

    /// <summary>Hides what was opened after the window.</summary>
    public static void BackwardToUI(UIBase ui)
    {
        // Without this check the loop below would hide every window and then go on with null.
        if (!uiList.Contains(ui))
        {
            Log.Error($"回退目标不存在: {ui.Name}");
            return;
        }

        while (CurrentUI != ui) HideTheUI(CurrentUI!);
    }

    /// <inheritdoc cref="BackwardToUI(UIBase)"/>
    public static void BackwardToUI<T>() where T : UIBase
    {
        if (uiDic.TryGetValue(GetUIName<T>(), out UIBase? ui)) BackwardToUI(ui);
        else Log.Error($"回退目标不存在: {GetUIName<T>()}");
    }

    /// <summary>
    /// Hidden windows stay in uiDic, so only the list tells whether one is open.
    /// </summary>
    public static bool IsOpen<T>() where T : UIBase => uiDic.TryGetValue(GetUIName<T>(), out UIBase? ui) && uiList.Contains(ui);

    /// <summary>The window if it is open or, with false, if it was ever made.</summary>
    public static T? GetUI<T>(bool isOpend) where T : UIBase =>
        uiDic.TryGetValue(GetUIName<T>(), out UIBase? ui) && (!isOpend || uiList.Contains(ui)) ? ui as T : null;

    public static void DestoryUI<T>() where T : UIBase
    {
        // Taken out of uiDic first, so GetUI and IsOpen no longer find the window while its OnHide
        // runs.
        if (!uiDic.Remove(GetUIName<T>(), out UIBase? ui)) return;
        if (uiList.Contains(ui)) HideTheUI(ui);
        Scenes.Destroy(ui.Object);
    }

    public static string GetUIName<T>() where T : UIBase => NameOf(typeof(T));

    public static string GetUIName(UIBase uibase) => NameOf(uibase.GetType());

    /// <summary>The highest order of the open windows of a layer.</summary>
    public static int GetHighestLayer(string layerName)
    {
        // The floor for a layer without open windows: the first there gets 1000 + 200 = 1200, the
        // next 1400.
        int highest = Default_SortingOrder;
        foreach (UIBase ui in uiList)
            if (ui.UICanvas.SortingLayerName == layerName) highest = Math.Max(highest, ui.UICanvas.SortingOrder);
        return highest;
    }

    /// <summary>Each name is made once: windows are asked for in every frame.</summary>
    internal static string NameOf(Type type) => names.GetOrAdd(type, type => type.Name.Replace("Ctrl", "").TrimEnd());

    /// <summary>
    /// Null when the window could not be made; neither OnShow nor Event_UIShow is called then.
    /// </summary>
    static T? Show<T>(Action<UIBase> onShow) where T : UIBase
    {
        if (ShowTheUI(GetUIName<T>()) is not { } ui) return null;
        PointerRouter.MoveOn(ui.Object);
        onShow(ui);
        Event_UIShow?.Invoke(ui);
        return (T)ui;
    }

    static UIBase? ShowTheUI(string name)
    {
        // The top window keeps its place and order and raises no Event_UIOpening, but Show still
        // calls its OnShow and raises Event_UIShow.
        if (CurrentUI is { } current && current.Name == name) return current;
        Event_UIOpening?.Invoke(name);
        // A window may have gone together with its scene.
        if ((!uiDic.TryGetValue(name, out UIBase? ui) || !ui.Alive()) && (ui = CreateUI(name)) == null) return null;

        Log.Info($"UIMgr ShowUI: {name}");
        if (uiList.Contains(ui))
        {
            Log.Info($"ShowUI时发现队列中已存在，移除之前的，添加新的到队尾{name}");
            Unlink(ui);
        }

        // Must come before AddLast, or the window would become its own neighbour.
        if (CurrentUI is { } below)
        {
            below.NextUI = ui;
            ui.PreviousUI = below;
        }

        ui.UICanvas.SortingLayerName = sortingLayerDic.GetValueOrDefault(name, defaultSortingLayer);
        // Reckoned while the window is off the list, so its order from an earlier showing doesn't
        // push it up further.
        int order = GetHighestLayer(ui.UICanvas.SortingLayerName) + OrderStep;
        uiList.AddLast(ui);
        ResMgr.StartRecordUIAsset(name);
        ui.Object.Active = true;
        ui.UICanvas.SortingOrder = order;
        ResMgr.StopRecordUIAsset();
        return ui;
    }

    static UIBase? CreateUI(string name)
    {
        if (ResMgr.Load<SceneObject>(name) is not { } template)
        {
            Log.Error($"要创建的UI不存在: {name}");
            return null;
        }

        SceneObject window = Scenes.Clone(template, UIRoot);
        window.Name = name;
        if (window.Get<UIBase>() is not { } ui || window.Get<Canvas>() is not { } canvas)
        {
            Log.Error($"要创建的UI不存在: {name}");
            Scenes.Destroy(window);
            return null;
        }

        canvas.Mode = CanvasMode.Screen;
        canvas.Camera = UICamera;
        ui.UICanvas = canvas;
        ui.ObjectName = name;
        // Registered before OnCreate, which can thus find the window with GetUI and false; it is
        // not open yet. The indexer also replaces an entry whose window is gone.
        uiDic[name] = ui;
        WindowTemplates.NoteOpened(name);
        ui.OnCreate();
        Event_UICreated?.Invoke(ui);
        return ui;
    }

    static void HideTheUI(UIBase ui)
    {
        Log.Info($"UIMgr HideUI: {ui.Name}");
        // Unlinked before OnHide, so CurrentUI is already the window below. HideUI also gets here
        // for a window that is made but not open: its OnHide and the event run all the same.
        if (uiList.Contains(ui)) Unlink(ui);
        ui.Object.Active = false;
        // Whoever closes a window goes on with something: with the next scene, or with the way back into the game.
        Guard.Run(ui.OnHide);
        if (Event_UIHide != null) Guard.Run(Event_UIHide, ui);
    }

    static void Unlink(UIBase ui)
    {
        // Joins the neighbours: with A, B, C open, removing B makes C the next of A and A the
        // previous of C. B's own links are cleared only after both were read.
        if (ui.PreviousUI is { } previous) previous.NextUI = ui.NextUI;
        if (ui.NextUI is { } next) next.PreviousUI = ui.PreviousUI;
        ui.PreviousUI = ui.NextUI = null;
        uiList.Remove(ui);
    }
}
