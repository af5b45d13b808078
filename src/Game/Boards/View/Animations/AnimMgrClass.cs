namespace Ravok.Game;

/// <summary>
/// An object is shown somewhere else than where it already stands: a picture of it moves while the object waits, hidden and locked. However
/// that ends, the object is there afterwards and can be touched.
/// </summary>
public sealed class AnimMgrClass
{
    const float SpeedDistance = 5, FadeTime = 0.5f, UnseenFlight = 2;

    /// <summary>Whatever stands on the board is further back in its layer.</summary>
    const int FrontOrder = 0;

    readonly List<MapObject> copyMapObjectList = [];
    MapObjectGameData? data;
    Action<AnimMgrClass>? callBack;
    Tween? flight;
    int timer;

    /// <summary>Null when it has left the board meanwhile, even if its body serves another by now.</summary>
    public MapObject? mapObject
    {
        get => field is not null && field.Data == data ? field : null;
        private set;
    }

    /// <summary>An object leaves a building or a chest and lands on its cell.</summary>
    public void PlayTipFlyAnimation(MapObject mapObject, Vector3 startPos, Vector3 endPos, Action<AnimMgrClass> callback)
    {
        Hide(mapObject);
        callBack = callback;
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(mapObject);
        copyMapObjectList.Add(copy);
        Throw(copy, mapObject, startPos, endPos, FlightTime(startPos, endPos, 0.3f, 0.3f, 0.8f), Finish);
        copy.AddTrailEffect();
    }

    /// <summary>An item is fed to an object, which grows into another by it.</summary>
    /// <param name="mapObjectList">Pictures of the item and of the fed object as it was, and what that has become.</param>
    /// <param name="showFly">The caller shows a flight of his own: the item only fades where it lay, and arrives later without effects.</param>
    /// <returns>Seconds of the flight.</returns>
    public float PlayUpgradeAnimation(List<MapObject> mapObjectList, bool showFly)
    {
        (MapObject item, MapObject fed, MapObject grown) = (mapObjectList[0], mapObjectList[1], mapObjectList[2]);
        copyMapObjectList.AddRange([item, fed]);
        Hide(grown);
        Vector3 from = item.Transform.Position, to = MapMgr.GetMapObjectCenterPoint(fed);
        float seconds = FlightTime(from, to, 0.3f, 0.3f, 0.8f);
        Throw(item, grown, from, to, showFly ? UnseenFlight : seconds, () =>
        {
            item.Object.Active = false;
            if (mapObject is null)
            {
                Finish();
                return;
            }

            if (!showFly) VFXMgr.PlayTouWeiEffects(item.Transform.Position);
            if (!showFly && !grown.Data.IsTrophyBall) VFXMgr.PlaylevelUp(fed);
            // Its star fills from where it stood, and lights up before the next form comes.
            fed.InitUpgrade();
            float starTime = fed.RefreshUpgrade(1);
            if (starTime > 0) timer = TimerMgr.StartTimerWithTimeInterval(starTime, _ => Show(), compensation: true);
            else Show();
        });
        if (showFly) FadeInstead(item);
        return seconds;

        void Show()
        {
            Finish();
            if (mapObject is { Data.IsTrophyBall: false }) grown.InitUpgrade();
        }
    }

    /// <summary>An item is fed to an object, which wants more.</summary>
    /// <inheritdoc cref="PlayUpgradeAnimation"/>
    public float PlayLevelUpAnimation(MapObject copyTagertMapObject, MapObject tagertMapObejct, bool showFly)
    {
        MapObject item = CopyMapObjectPropertiesModel.CopyMapObject(copyTagertMapObject);
        copyMapObjectList.Add(item);
        MapObjectGameData fed = tagertMapObejct.Data;
        Vector3 from = item.Transform.Position, to = MapMgr.GetMapObjectCenterPoint(tagertMapObejct);
        float seconds = FlightTime(from, to, 0.35f, 0.5f, 1);
        Throw(item, tagertMapObejct, from, to, showFly ? UnseenFlight : seconds, () =>
        {
            if (tagertMapObejct.Data == fed && !showFly)
            {
                VFXMgr.PlaylevelUp(tagertMapObejct);
                AnimMgr.PlayNewbornAnimation(tagertMapObejct, 0);
                VFXMgr.PlayTouWeiEffects(item.Transform.Position);
            }

            Finish();
        });
        item.AddFeedTrailEffect();
        if (showFly) FadeInstead(item);
        return seconds;
    }

    /// <summary>A new object drops in from above the view.</summary>
    public void PlayComeDownAnimation(MapObject mapobject, Action<AnimMgrClass> callback)
    {
        Hide(mapobject);
        callBack = callback;
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(mapobject);
        copyMapObjectList.Add(copy);
        AnimMgr.Lift(copy, true);
        copy.SetMapObjectSortingLayer(mapobject.GetSortingLayer().Layer, FrontOrder);
        Transform place = copy.Transform;
        Vector3 view = ScreenGestureTool.Instance.MapCamera.Transform.Position;
        place.Position = new(view.X + Platform.ScreenWidth / 200 - 4, view.Y + Platform.ScreenHeight / 200 + 4, 0);
        Sequence fall = Tweens.Sequence()
            .Append(place.MoveTo(MapMgr.GetWorld(mapobject.StaticPos), 0.2f))
            .AppendCallback(() => VFXMgr.PlayAppearLighting(copy))
            .Append(place.ScaleTo(new Vector3(1.1f, 0.8f, 1), 0.2f))
            .Append(place.ScaleTo(1, 0.1f));
        fall.OnComplete(Finish);
        flight = fall;
    }

    /// <summary>An object shrinks to nothing. It stays hidden: the callback takes it off the board.</summary>
    public void PlayDisappearAnimation(MapObject mapObject, Action<MapObject> callback)
    {
        Hide(mapObject);
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(mapObject);
        copyMapObjectList.Add(copy);
        flight = copy.Transform.ScaleTo(0, 0.5f).SetEase(Ease.InBack).OnComplete(() =>
        {
            this.mapObject = null;
            Finish();
            callback(mapObject);
        });
    }

    /// <summary>Ends at once, and nobody is told.</summary>
    public void Clear()
    {
        callBack = null;
        Finish();
    }

    static void FadeInstead(MapObject item)
    {
        AnimMgr.PlayDisappearAnimation(CopyMapObjectPropertiesModel.CopyMapObject(item), FadeTime);
        item.Object.Active = false;
    }

    void Hide(MapObject mapObject)
    {
        (this.mapObject, data) = (mapObject, mapObject.Data);
        if (mapObject.CurrentStatus != StatusName.Lock) MapMgr.SwitchStatus(mapObject, StatusName.Lock);
        mapObject.Object.Active = false;
    }

    void Throw(MapObject copy, MapObject like, Vector3 start, Vector3 end, float seconds, Action landed)
    {
        copy.SetMapObjectSortingLayer(like.GetSortingLayer().Layer, FrontOrder);
        copy.Object.Active = true;
        AnimMgr.Lift(copy, true);
        copy.Transform.LocalScale = Vector3.One;
        copy.CurrentStatus = StatusName.Lock;
        flight = ParabolaFlyMgr.AddFlyMapObject(
            new(landed) { copyMapObject = copy, startPostion = start with { Z = 0 }, endPostion = end with { Z = 0 }, totalTimeSeconds = seconds });
    }

    void Finish()
    {
        flight?.Kill();
        TimerMgr.Close(timer);
        timer = 0;
        if (mapObject is { } shown && !shown.Object.Active)
        {
            shown.Object.Active = true;
            if (shown.CurrentStatus != StatusName.Idle) MapMgr.SwitchStatus(shown, StatusName.Idle);
            if (shown.Data.IsEgg) VFXMgr.PlayAppearLighting(shown);
            // The pop of its creation has gone by unseen.
            AnimMgr.StopNewbornAnimation(shown);
            AnimMgr.PlayNewbornAnimation(shown, 0);
        }

        foreach (MapObject copy in copyMapObjectList)
        {
            AnimMgr.Lift(copy, false);
            copy.RemoveTrailEffect();
            copy.CloseUpgrade();
            CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
        }

        copyMapObjectList.Clear();
        callBack?.Invoke(this);
        callBack = null;
        AnimMgr.ThrowEnded(this);
    }

    static float FlightTime(Vector3 from, Vector3 to, float rate, float least, float most) =>
        Math.Clamp(Vector2.Distance(new(from.X, from.Y), new(to.X, to.Y)) / SpeedDistance * rate, least, most);
}
