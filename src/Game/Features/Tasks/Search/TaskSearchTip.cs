namespace Ravok.Game;

/// <summary>An arrow that bobs over an object or at a button for a moment, or until the player has touched what it means.</summary>
public sealed class TaskSearchTip : BindableComponent
{
    const float LifeTime = 3, Size = 1.5f, Distance = 1.5f;
    const string ButtonCentre = "CenterPos";

    [Authored] public PuppetRenderer skeleton = null!;

    MapObjectGameData? markedData;
    float timer;

    public MapObject? mapObject { get; private set; }

    public Button? uiButton { get; private set; }

    public void SetMapObjectTip(MapObject mapObj)
    {
        (mapObject, markedData) = (mapObj, mapObj.Data);
        Begin(1);
    }

    public void SetUIButtonTip(Button uiBtn, bool defauleDirection)
    {
        uiButton = uiBtn;
        uiBtn.Clicked += ClearSearchTip;
        Begin(defauleDirection ? 1 : -1);
    }

    /// <summary>To the right: the battle button stands at the left edge of the screen.</summary>
    public void Tilt()
    {
        Transform.LocalEuler = new(0, 0, -45);
        skeleton.Transform.LocalPosition = new(0.5f, 1.6f, 0);
    }

    public void ClearSearchTip()
    {
        PoolMgr_TaskSearchTip.RecycleOneTaskSearchTip(this);
        if (uiButton is not null) uiButton.Clicked -= ClearSearchTip;
        (mapObject, markedData, uiButton, timer) = (null, null, null, 0);
        skeleton.Puppet.ClearTracks();
    }

    protected override void OnCreated()
    {
        if (GestureMgr.Instance is { } gestures) gestures.Event_FingerDown += OnFingerDown;
    }

    protected override void LateUpdate()
    {
        timer += Clock.Delta;
        // Objects go back to a pool, where the arrow must not stay with them.
        if (timer >= LifeTime || mapObject is not null && mapObject.Data != markedData) ClearSearchTip();
        else Follow();
    }

    void Begin(int side)
    {
        Object.Active = true;
        skeleton.Transform.LocalScale = new(Size, side * Size, 1);
        skeleton.Transform.LocalPosition = new(0, side * Distance, 0);
        skeleton.Puppet.Play(0, "idle", true);
        skeleton.Puppet.Advance(0);
        Follow();
    }

    void Follow()
    {
        if (mapObject is not null) Transform.Position = mapObject.LogicPosition with { Y = (mapObject.topTransform ?? mapObject.Transform).Position.Y };
        else if (uiButton.Alive()) Transform.Position = uiButton.Object.Child(ButtonCentre)?.Transform.Position ?? Middle(uiButton.Rect);
    }

    /// <summary>The main screen's buttons have their pivots in a corner.</summary>
    static Vector3 Middle(WidgetRect rect) => rect.ToWorld(new((new Vector2(0.5f) - rect.Pivot) * rect.Size, 0));

    void OnFingerDown(FingerMgrOperation operation, GestureEvent touch)
    {
        if (operation == FingerMgrOperation.OperationObject && mapObject is not null && touch.Selection?.Get<MapObject>() == mapObject) ClearSearchTip();
    }
}
