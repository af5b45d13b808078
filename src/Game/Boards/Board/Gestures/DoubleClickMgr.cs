namespace Ravok.Game;

/// <summary>Tells when an object is tapped twice in quick succession. The board itself answers every tap on its own.</summary>
public sealed class DoubleClickMgr : Component
{
    const float intervalTime = 0.3f;

    /// <summary>Place in the world, and the object.</summary>
    public Action<Vector2, MapObject>? Event_DoubleClick;

    /// <summary>Tapped once so far.</summary>
    public MapObject? CurrentSceneObject;

    /// <summary>Since that tap.</summary>
    float timer;

    static DoubleClickMgr() => StaticState.OnReset(() => Instance = null!);

    public static DoubleClickMgr Instance { get; private set; } = null!;

    public void DoubleClick(Vector2 postion, MapObject? tagert)
    {
        bool isSecond = tagert is not null && tagert == CurrentSceneObject && timer <= intervalTime;
        CurrentSceneObject = isSecond ? null : tagert;
        timer = 0;
        if (isSecond) Event_DoubleClick?.Invoke(postion, tagert!);
    }

    protected override void OnCreated() => Instance = this;

    protected override void Update() => timer += Clock.Delta;
}
