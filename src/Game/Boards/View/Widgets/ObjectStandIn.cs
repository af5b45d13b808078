namespace Ravok.Game;

/// <summary>Stands in for a building while something happens to it: a picture of what it was or will be, and a bar that tells how long.</summary>
public abstract class ObjectStandIn : Component
{
    [Authored] public SetSpriteAndSkeletonLayer setLayer = null!;

    Action? callback;
    MapObject? copyMapobject;
    SpriteSlider? spriteSlider;
    float fullBar;
    int timer;

    /// <summary>Ends it early. Nobody is told.</summary>
    public void Hide()
    {
        TimerMgr.Close(timer);
        timer = 0;
        if (copyMapobject is not null) CopyMapObjectPropertiesModel.RecycleOneMapobject(copyMapobject);
        copyMapobject = null;
        if (spriteSlider is not null) PoolMgr_SpriteSlider.RecycleOneSpriteSlider(spriteSlider);
        spriteSlider = null;
    }

    /// <summary>A bar over the object that follows what is left of the time.</summary>
    public void OpenDerivativeBar(MapObject mapObject)
    {
        (string layer, int order) = mapObject.GetSortingLayer();
        spriteSlider ??= PoolMgr_SpriteSlider.GetSpriteSlider();
        spriteSlider.Transform.SetParent(Transform, keepWorld: false);
        spriteSlider.Transform.LocalScale = Vector3.One;
        spriteSlider.Transform.Position = (mapObject.topTransform ?? mapObject.Transform).Position;
        spriteSlider.Init(true, layer, order + 1, 1).SetTimer(timer, fullBar, 1);
    }

    /// <param name="paraml">Of the timer.</param>
    public void TimerOverCallbackHandler(object? paraml)
    {
        Hide();
        callback?.Invoke();
    }

    /// <param name="id">Of the picture.</param>
    /// <param name="fullBar">Seconds of a full bar.</param>
    protected void Show(MapObject mapObject, int id, float seconds, float fullBar, Action callback)
    {
        Hide();
        Object.Active = true;
        (this.callback, this.fullBar) = (callback, fullBar);
        timer = TimerMgr.StartTimerWithTimeInterval(seconds, TimerOverCallbackHandler, compensation: true);
        (string layer, int order) = mapObject.GetSortingLayer();
        setLayer.SetLayerData(layer, order + 2);
        copyMapobject = CopyMapObjectPropertiesModel.GetOneMapobject(id);
        copyMapobject.Transform.SetParent(Transform, keepWorld: false);
        copyMapobject.Transform.Position = mapObject.Transform.Position;
        copyMapobject.SetMapObjectSortingLayer(layer, order);
        if (copyMapobject.Data.IsWall)
        {
            copyMapobject.InitWall();
            copyMapobject.HideAllAround();
        }
        else
        {
            // Walls come by the dozen, and their bars would hide the base.
            OpenDerivativeBar(mapObject);
        }
    }
}
