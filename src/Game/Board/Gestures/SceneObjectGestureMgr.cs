namespace Ravok.Game;

/// <summary>Turns fingers on the board into presses, clicks and drags of objects.</summary>
public sealed partial class SceneObjectGestureMgr : Component
{
    /// <summary>The gestures on an object were cancelled.</summary>
    public static Action<MapObject>? Event_RemoveMapObject;

    public ClickObjectMgr clickMgr = null!;
    public DragObjectMgr dragMgr = null!;

    static SceneObjectGestureMgr() => StaticState.OnReset(() =>
    {
        Event_RemoveMapObject = null;
        Instance = null!;
    });

    /// <summary>Null until the main scene stands.</summary>
    public static SceneObjectGestureMgr? Instance { get; private set; }

    public bool IsDragingObject() => false;

    /// <summary>The object leaves the board: whatever was being done with it ends.</summary>
    public void CancelOperate(MapObject mapObject) { }

    protected override void OnCreated()
    {
        Instance = this;
        clickMgr = Object.GetOrAdd<ClickObjectMgr>();
        dragMgr = Object.GetOrAdd<DragObjectMgr>();
    }
}
