namespace Ravok.Game;

// A merge as the player sees it: the group leans towards the place, flies together, and what it made spreads to its cells.
public sealed partial class AnimMgr
{
    /// <summary>The copies are together, and their result takes over.</summary>
    const float GatherTime = 0.33333f;

    /// <summary>Outputs begin to move and to pop at about the same time, just after the group has gone.</summary>
    const float SpreadDelay = 0.46333f, PopDelay = 0.48333f, SpreadTime = 0.3f;

    const float FloatingSpread = 1.5f, MostTilt = 2;
    const float Near = 0.01f, ReturnTime = 0.1f;

    static readonly List<Tween> MergeTweenList = [];

    static readonly TemplatePool<HatchingEgg> hatchingPool = new(() => PoolMgr.PoolRoot);

    /// <summary>A member of a group leans towards the place of the merge, again and again.</summary>
    public static void InSituMovement(Transform targetTransform, Vector3 homePos, Point tagertPoint, Point selfPoint, Vector3 targetPos, float movementRange)
    {
        Vector3 home = Here(targetTransform, homePos);
        // It may still be on its way back from another place of the merge.
        bool isAway = Vector3.Distance(targetTransform.LocalPosition, home) > Near || targetTransform.LocalScale != Vector3.One;
        float start = isAway ? ReturnTime : 0;
        if (isAway)
        {
            MergeTweenList.Add(targetTransform.LocalMoveTo(home, ReturnTime));
            MergeTweenList.Add(targetTransform.ScaleTo(1, ReturnTime));
            MergeTweenList.Add(targetTransform.LocalRotateTo(default, ReturnTime));
        }

        Vector3 way = Here(targetTransform, targetPos) - home;
        Vector3 near = home + (way.Length() > 0 ? Vector3.Normalize(way) * movementRange : default);
        Vector3 tilt = new(0, 0, GetDirection(tagertPoint, selfPoint));
        Tween sway = Tweens.Sequence()
            .Append(targetTransform.LocalMoveTo(near, 0.833332f)).AppendInterval(0.033333f)
            .Append(targetTransform.LocalMoveTo(home, 0.866666f))
            .SetDelay(start).SetLoops(-1);
        Sequence squash = Tweens.Sequence();
        Squash(1.08f, 0.98f, tilt, 0.433332f);
        Squash(0.98f, 1.01f, default, 0.4f);
        squash.AppendInterval(0.033333f);
        Squash(1.08f, 0.98f, -tilt, 0.6f);
        Squash(1, 1, default, 0.26666f);
        MergeTweenList.Add(Track(sway));
        MergeTweenList.Add(Track(squash.SetEase(Ease.InOutSine).SetDelay(start).SetLoops(-1)));

        void Squash(float x, float y, Vector3 turn, float seconds)
        {
            squash.Append(targetTransform.ScaleTo(new Vector3(x, y, 1), seconds));
            if (tilt.Z != 0) squash.Join(targetTransform.LocalRotateTo(turn, seconds));
        }
    }

    public static void CancelMergeAnimation()
    {
        foreach (Tween tween in MergeTweenList) tween.Kill();
        MergeTweenList.Clear();
    }

    /// <summary>Goes back to its place on the board.</summary>
    public static void ResetPos(Transform transform, Vector3 endPos) => transform.LocalMoveTo(Here(transform, endPos), BACK_ORIPOS_TIME);

    /// <summary>Grows back to its size and stands upright again.</summary>
    public static void ResetScale(Transform transform, Vector3 endScale)
    {
        transform.ScaleTo(endScale, BACK_ORIPOS_TIME);
        transform.LocalRotateTo(default, BACK_ORIPOS_TIME);
    }

    /// <summary>Copies of the group fly together; the first one stays until the callback.</summary>
    public static void PlayMergeAnimation(Vector3 targetPos, List<MapObject> mergeList, Action callBack)
    {
        if (mergeList.Count == 0) return;
        Transform first = mergeList[0].Transform;
        Track(Tweens.Sequence().Append(first.MoveTo(targetPos, GatherTime)).Append(first.ScaleTo(0.8f, 0.1f)).OnComplete(callBack));
        Point target = MapMgr.GetPoint(targetPos);
        foreach (MapObject copy in mergeList.Skip(1))
        {
            Transform place = copy.Transform;
            place.LocalEuler = default;
            Track(Tweens.Sequence()
                .Append(place.MoveTo(targetPos, GatherTime))
                .Join(place.ScaleTo(new Vector3(0.9f, 1.1f, 1), 0.3f))
                .Join(place.LocalRotateTo(new(0, 0, 6 * GetDirection(target, copy.StaticPos)), 0.3f))
                .OnComplete(() => copy.Object.Active = false));
        }
    }

    /// <summary>What the eggs have become together opens; the callback shows who was in it.</summary>
    public static void PlayHatchingAnimation(int egg, Vector3 place, Action open)
    {
        if (SpriteAtlasUtil.GetMapObjectSprite(egg) is { } picture)
        {
            HatchingEgg shell = hatchingPool.Get();
            Track(shell.Open(picture, place).OnKill(() => hatchingPool.Recycle(shell)));
        }

        TweenWait(HatchingEgg.OpenTime, open);
    }

    /// <summary>What came out of a merge spreads to its cells. The callback comes once, when the first one has arrived.</summary>
    /// <param name="wait">Seconds that it is still hidden when the group has gone.</param>
    public static void PlayMergeToSelfAnimation(Dictionary<MapObject, MapGrid?> animationOutputDic, float wait, Action callBack)
    {
        Action? arrived = callBack;
        foreach ((MapObject mapObject, MapGrid? cell) in animationOutputDic)
        {
            Transform place = mapObject.Transform;
            Vector3 end = mapObject.Data.IsDetached || cell is null
                ? place.Position + new Vector3(Chance.Range(-FloatingSpread, FloatingSpread), Chance.Range(-FloatingSpread, FloatingSpread), 0)
                : MapMgr.GetWorld(cell.Data.Point);
            PlayMoveAnimation(mapObject, place.Position, end, SpreadTime)
                .SetDelay(wait + SpreadDelay)
                .OnStart(() => place.LocalScale = new(0.7f))
                .OnComplete(() =>
                {
                    Action? call = arrived;
                    arrived = null;
                    call?.Invoke();
                });
            Track(Tweens.Sequence()
                .Append(Pop(1.3f, 0.1333f)).Append(Pop(0.9f, 0.1666f)).Append(Pop(1.02f, 0.2333f)).Append(Pop(0.98f, 0.2333f)).Append(Pop(1, 0.2333f))
                .SetDelay(wait + PopDelay));

            Tween Pop(float scale, float seconds) => place.ScaleTo(new Vector3(scale, scale, 1), seconds);
        }
    }

    /// <summary>Objects that float over the board come together.</summary>
    public static void PlayFloatingMergeAnimation(Vector3 targetPos, List<MapObject> mergeList, float time, Action callBack)
    {
        Sequence gathering = Tweens.Sequence();
        foreach (MapObject floating in mergeList) gathering.Join(floating.Transform.MoveTo(targetPos, time));
        Track(gathering.OnComplete(callBack));
    }

    /// <summary>How far, and to which side, an object tilts that is pulled towards a cell: nothing for one straight above or below it.</summary>
    public static float GetDirection(Point tagertPoint, Point selfPoint)
    {
        if (tagertPoint == selfPoint) return 0;
        Vector3 target = MapMgr.GetWorld(tagertPoint), self = MapMgr.GetWorld(selfPoint);
        double angle = Angle(target, MapMgr.GetWorld(tagertPoint + Point.one), self);
        double tilt = (int)angle switch
        {
            > 90 => MostTilt * (180 - angle) / 90,
            90 => 0,
            _ => MostTilt * angle / 90,
        };
        return (float)(target.X < self.X ? -tilt : tilt);
    }

    /// <summary>Degrees at the first point between the ways to the two others.</summary>
    public static double Angle(Vector3 cen, Vector3 first, Vector3 second)
    {
        (double x1, double y1, double x2, double y2) = (first.X - cen.X, first.Y - cen.Y, second.X - cen.X, second.Y - cen.Y);
        double cosine = (x1 * x2 + y1 * y2) / (Math.Sqrt(x1 * x1 + y1 * y1) * Math.Sqrt(x2 * x2 + y2 * y2));
        return Math.Acos(Math.Clamp(cosine, -1, 1)) * 180 / Math.PI;
    }
}
