/*
 * Puts a pooled copy and a progress bar over a building for some seconds and then calls back. Show
 * drops whatever was shown before, starts the timer and sets up the copy and then the bar, which
 * follows that same timer. Hide gives both back and closes the timer without calling back.
 */
namespace Ravok.Game;

/// <summary>Stands in for a building while something happens to it: a picture of what it was or will be, and a bar that tells how long.</summary>
sealed class ObjectStandIn(Transform place)
{
    Action? callback;
    MapObject? copyMapobject;
    SpriteSlider? spriteSlider;
    int timer;

    /// <param name="id">Of the picture.</param>
    /// <param name="fullBar">Seconds of a full bar.</param>
    public void Show(MapObject mapObject, int id, float seconds, float fullBar, Action callback)
    {
        Hide();
        this.callback = callback;
        // Started before the bar is opened, since the bar is handed this timer's number.
        timer = TimerMgr.StartTimerWithTimeInterval(seconds, TimerOverCallbackHandler, compensation: true);
        (string layer, int order) = mapObject.GetSortingLayer();
        copyMapobject = CopyMapObjectPropertiesModel.GetOneMapobject(id);
        copyMapobject.Transform.SetParent(place, keepWorld: false);
        copyMapobject.Transform.Position = mapObject.Transform.Position;
        copyMapobject.SetMapObjectSortingLayer(layer, order);
        if (copyMapobject.Data.IsWall)
        {
            copyMapobject.InitWall();
            copyMapobject.HideAllAround();
        }

        OpenDerivativeBar(mapObject, fullBar);
    }

    void OpenDerivativeBar(MapObject mapObject, float fullBar)
    {
        (string layer, int order) = mapObject.GetSortingLayer();
        spriteSlider = PoolMgr_SpriteSlider.GetSpriteSlider();
        spriteSlider.Transform.SetParent(place, keepWorld: false);
        spriteSlider.Transform.LocalScale = Vector3.One;
        spriteSlider.Transform.Position = (mapObject.topTransform ?? mapObject.Transform).Position;
        // One order above the copy, which has the building's own. The bar measures against
        // fullBar, not against the seconds of the timer.
        spriteSlider.Init(true, layer, order + 1, 1).SetTimer(timer, fullBar, 1);
    }

    void TimerOverCallbackHandler(object? paraml)
    {
        // Hiding comes first, so that a callback which calls Show again does not have its new
        // picture taken away.
        Hide();
        callback?.Invoke();
    }

    /// <summary>Nobody is told.</summary>
    public void Hide()
    {
        TimerMgr.Close(timer);
        timer = 0;
        if (copyMapobject is not null) CopyMapObjectPropertiesModel.RecycleOneMapobject(copyMapobject);
        copyMapobject = null;
        if (spriteSlider is not null) PoolMgr_SpriteSlider.RecycleOneSpriteSlider(spriteSlider);
        spriteSlider = null;
    }
}
