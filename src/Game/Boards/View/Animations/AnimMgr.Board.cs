namespace Ravok.Game;

// Objects that move, appear and are touched on the board.
public sealed partial class AnimMgr
{
    const float BACK_ORIPOS_TIME = 0.2f;
    const float DevourPause = 3;
    const int PruneFrom = 64, MostSteps = 8;

    /// <summary>Seconds that every move waits before it starts.</summary>
    public static float moveDelayTime;

    static readonly List<Tween> playingTweenList = [];

    /// <summary>The last pop of a body: the next one waits for its end.</summary>
    static readonly Dictionary<Transform, Tween> onlyPlayDic = [];

    static int devourTimer;
    static MapObject? devourMapobject;

    /// <summary>How a touched object comes to rest.</summary>
    [Authored] public Curve? clickAnimationCurve;

    /// <summary>The object cannot be touched while it flies. Its depth is that of the cell where it stands already.</summary>
    public static Tween PlayMoveAnimation(MapObject mapObject, Vector3 startPos, Vector3 endPos, float time, Action<MapObject>? callBack = null)
    {
        Transform place = mapObject.Transform;
        if (mapObject.Data is { IsDetached: false }) startPos.Z = endPos.Z = MapMgr.currentSceneMapLoad.GetEntityDepth(mapObject.StaticPos);
        else startPos.Z = 0;
        place.Position = startPos;
        if (mapObject.CurrentStatus != StatusName.Lock) MapMgr.SwitchStatus(mapObject, StatusName.Lock);
        // In the board's space: a board that is left meanwhile takes its objects along.
        return Track(place.LocalMoveTo(Here(place, endPos), time).SetDelay(moveDelayTime)
            .OnComplete(() =>
            {
                Rest(mapObject);
                callBack?.Invoke(mapObject);
            })
            .OnKill(() => Rest(mapObject)));
    }

    /// <summary>A new object pops up.</summary>
    public static void PlayNewbornAnimation(MapObject mapObject, float delay)
    {
        Transform body = mapObject.EntityTransform;
        if (onlyPlayDic.TryGetValue(body, out Tween? last) && last.IsPlaying || Tweens.IsTweening(body)) return;
        body.LocalScale = Vector3.One;
        onlyPlayDic[body] = Track(Tweens.Sequence()
            .Append(Pop(1.3f, 0.1f)).Append(Pop(0.88f, 0.13333f)).Append(Pop(1.1f, 0.16666f))
            .Append(Pop(0.96f, 0.16666f)).Append(Pop(1.02f, 0.16666f)).Append(Pop(1, 0.2333f))
            .SetDelay(delay));

        Tween Pop(float scale, float seconds) => body.ScaleTo(new Vector3(scale, scale, 1), seconds);
    }

    public static void StopNewbornAnimation(MapObject mapObject)
    {
        if (onlyPlayDic.Remove(mapObject.EntityTransform, out Tween? pop)) pop.Kill();
    }

    /// <summary>A touched object bounces.</summary>
    public static void PlayClickAnimation(Transform transform, float currentScale)
    {
        if (Tweens.IsTweening(transform)) return;
        transform.LocalScale = Vector3.One;
        Track(transform.ScaleTo(1.2f * currentScale, 0.1f).SetEase(Ease.Linear).OnComplete(() =>
        {
            Tween settle = transform.ScaleTo(currentScale, 1);
            if (Instance?.clickAnimationCurve is { } curve) settle.SetEase(curve);
            else settle.SetEase(Ease.OutElastic);
        }));
    }

    /// <summary>Ends at once with everything else when the animations are cleared; the callback comes then too.</summary>
    public static Tween TweenWait(float delay, Action callback) => Track(Tweens.Delay(delay, callback));

    /// <summary>An object that is about to swallow another pulses once.</summary>
    public static void PlayDevourAnimation(MapObject mapObject)
    {
        if (devourTimer != 0) return;
        devourMapobject = mapObject;
        PlayNewbornAnimation(mapObject, 0);
        devourTimer = TimerMgr.StartTimerWithTimeInterval(DevourPause, static _ => devourTimer = 0, compensation: true);
    }

    public static void StopDevourAnimation()
    {
        TimerMgr.Close(devourTimer);
        devourTimer = 0;
        if (devourMapobject is { } pulsing) StopNewbornAnimation(pulsing);
        devourMapobject = null;
    }

    /// <summary>Everything that moves arrives now; whoever waits for it is told.</summary>
    static void ClearAnimation()
    {
        // Whoever is told may start something new, which has to arrive as well.
        for (int round = 0; round < MostSteps && playingTweenList.Count > 0; round++)
        {
            Tween[] all = [.. playingTweenList];
            playingTweenList.Clear();
            foreach (Tween tween in all) tween.Kill(complete: true);
        }
    }

    static T Track<T>(T tween) where T : Tween
    {
        if (playingTweenList.Count >= PruneFrom) playingTweenList.RemoveAll(t => !t.IsAlive);
        playingTweenList.Add(tween);
        return tween;
    }

    static Vector3 Here(Transform transform, Vector3 world) => transform.Parent is { } parent ? parent.ToLocal(world) : world;

    /// <summary>An object that has left the board meanwhile has no states to go through.</summary>
    static void Rest(MapObject mapObject)
    {
        if (mapObject.Data is not { } data || mapObject.CurrentStatus == StatusName.Idle) return;
        if (MapMgr.MapEnabled && MapMgr.GetMapObjectByIdAndOnlyId(data.Id, data.OnlyID) == mapObject) MapMgr.SwitchStatus(mapObject, StatusName.Idle);
        else mapObject.CurrentStatus = StatusName.Idle;
    }
}
