namespace Ravok.Game;

// Monsters walk about: around their nest or tower, or home.
public sealed partial class MapObject
{
    const int LongestWalk = 5000, ShortestRest = 1000, LongestRest = 5000, BeforeWalkHome = 1000, Tries = 12;
    const float HideTime = 0.1f, VanishTime = 0.4f, SlowestWalk = 0.1f;

    /// <summary>Height of a row of cells, and the drawing orders that it has.</summary>
    const float HalfCell = 0.75f, OrdersOfRow = 100;

    Transform centerTransform = null!;
    float radius;

    /// <summary>The next step is a walk, else a rest.</summary>
    bool isMoving = true;
    CancellationTokenSource? cts;

    /// <summary>Where it was set down, and how far it may go from there.</summary>
    public Vector3 wanderInitPostion { get; private set; }

    /// <inheritdoc cref="wanderInitPostion"/>
    public float wanderRange { get; private set; }

    public void SetWander(Vector3 postion, float range) => (wanderInitPostion, wanderRange) = (postion, range);

    public void DoWander(Transform wanderCenterTf, float radius)
    {
        centerTransform = wanderCenterTf;
        this.radius = radius;
        Transform.Position = wanderCenterTf.Position with { Z = Transform.Position.Z };
        StandAmongObjects();
        WanderByLoop(Renew()).Forget();
    }

    /// <summary>Its next walks lead around another centre.</summary>
    public void ChangeWanderCenter(Transform wanderCenterTf) => centerTransform = wanderCenterTf;

    /// <summary>Walks into the nest and is gone.</summary>
    public void MoveToNest(MonsterSource source) => WalkHome(source, Renew()).Forget();

    /// <summary>Stops where it stands. Whoever waited for the next step is let go.</summary>
    public void StopMove()
    {
        Tweens.Kill(Transform);
        cts?.Cancel();
        cts = null;
    }

    /// <summary>Around the centre, wherever that is by now; on open land, and where nothing stands if there is such a place.</summary>
    Vector3 GetPositionByRandom()
    {
        Vector3 target = centerTransform.Position;
        for (int i = 0; i < Tries; i++)
        {
            Vector3 place = centerTransform.Position + new Vector3(Chance.InsideUnitCircle * radius, 0);
            if (MapMgr.GetMapGrid(place) is not { Land: not null, Data.state: MapGridState.Unlocked } cell) continue;
            target = place;
            if (cell.Entity is null) break;
        }

        return target with { Z = Transform.Position.Z };
    }

    async Task WanderByLoop(CancellationToken stop)
    {
        while (Data is not null)
        {
            if (isMoving)
            {
                Walk(GetPositionByRandom()).OnComplete(PlayIdleAnimation);
                if (await Wait.Milliseconds(LongestWalk, stop)) break;
            }
            else
            {
                PlayRest();
            }

            if (await Wait.Milliseconds(Chance.Range(ShortestRest, LongestRest), stop)) return;
            isMoving = !isMoving;
        }

        if (Data is not null) PlayIdleAnimation();
    }

    async Task WalkHome(MonsterSource source, CancellationToken stop)
    {
        MyMonsterModel.AddMonsterToMovingToNestList(this);
        Log.Info($"{MapObjectName} MoveToNest:{Object.Active}");
        if (MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BiologicalNest, true) is not [var nest, ..]) return;
        Vector3 home = MapMgr.GetMapObjectCenterPoint(nest) with { Z = Transform.Position.Z };
        UpdateDirection(home);
        bool interrupted = await Wait.Milliseconds(BeforeWalkHome, stop);
        // The first of all is being talked about.
        while (!interrupted && NoviceGuideMgr.IsUnderMergeEggGuide) interrupted = await Wait.Milliseconds(ShortestRest, stop);
        if (interrupted)
        {
            if (Data is null) return;
            Transform.Position = home;
            Transform.ScaleTo(0, HideTime);
            Log.Info($"1 {MapObjectName}生物移向巢穴操作被打断，直接隐藏");
            return;
        }

        Log.Info($"{MapObjectName}, (isActive:{Object.Active}) move to nest from :{Transform.Position}");
        Walk(home).OnComplete(() => Transform.ScaleTo(0, VanishTime).OnComplete(() =>
        {
            MyMonsterModel.RemoveMonsterFromMovingToNestList(this);
            Log.Info($"移除生物{MapObjectName}, souce:{source}, --只移除实体，不移除数据");
            MapObjectGameData arrived = Data;
            MapMgr.RemoveMonsterEntity(this);
            MyMonsterModel.WanderAfterArrival(arrived);
        }));
    }

    Tween Walk(Vector3 target)
    {
        UpdateDirection(target);
        PlayMoveAnimation();
        Vector3 local = Transform.Parent?.ToLocal(target) ?? target;
        return Transform.LocalMoveTo(local, MathF.Max(MoveSpeed, SlowestWalk)).SetSpeedBased().SetEase(Ease.Linear).OnUpdate(StandAmongObjects);
    }

    /// <summary>Behind what stands nearer to the player, before what stands further up the board.</summary>
    void StandAmongObjects()
    {
        float up = Transform.Position.Y - MapMgr.GetWorld(Point.zero).Y;
        if (Body is { } body) body.SortingOrder = (int)(-up / HalfCell * OrdersOfRow);
    }

    /// <summary>Not every rest is the same: it looks around, hops or only breathes.</summary>
    void PlayRest()
    {
        string clip = Chance.Range(0, 3) switch { 0 => SkeletonAnimation_Idle2, 1 => SkeletonAnimation_Idle3, _ => SkeletonAnimation_Idle };
        if (skeletonAnimation?.Data?.HasClip(clip) == true) Loop(clip);
        else PlayIdleAnimation();
    }

    CancellationToken Renew()
    {
        StopMove();
        return (cts = new()).Token;
    }
}
