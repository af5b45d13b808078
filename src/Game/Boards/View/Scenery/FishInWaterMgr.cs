/*
 * Turns the board's corners into points local to its pool parent and sends fish past them on
 * slightly random routes. Each fish waits hidden on a timer, swims its route as a tween, then
 * returns to the pool while a new one on the same side starts waiting. FishInWater reads the
 * corners and TiltOf while it swims, so GetAllMotionPosByMap has to run first, with the current
 * board set.
 */
namespace Ravok.Game;

/// <summary>Eleven fish around the village: where one has swum out of sight, another comes.</summary>
public static class FishInWaterMgr
{
    const int fishNumberUp = 6, fishNumberDown = 5, Kinds = 4;
    const float ShortestSwim = 30, LongestSwim = 60, ShortestWait = 5, LongestWait = 8;

    /// <summary>The corners of the board.</summary>
    public static Vector3 motionUpPos, motionDownPos, motionLeftPos, motionRightPos;

    /// <summary>
    /// Waiting and swimming fish alike, so that clearing the board reaches their timers and tweens.
    /// </summary>
    static readonly List<FishInWater> fishInWaterList = [];

    static FishInWaterMgr() => StaticState.OnReset(() =>
    {
        fishInWaterList.Clear();
        motionUpPos = motionDownPos = motionLeftPos = motionRightPos = default;
    });

    public static Vector2 CenterPos => new((motionRightPos.X + motionLeftPos.X) / 2, (motionUpPos.Y + motionDownPos.Y) / 2);

    /// <summary>Degrees that a fish leans for each unit from the middle, along one of the four shores.</summary>
    public static float TiltOf(bool isUp, bool right)
    {
        Vector3 corner = right ? motionRightPos : motionLeftPos, end = isUp ? motionUpPos : motionDownPos;
        // A shore that rises 10 over 20 gives atan(0.5) * pi, about 1.46. The floor of 0.01 keeps
        // a corner straight above or below the end from dividing by zero.
        return MathF.Atan(MathF.Abs(end.Y - corner.Y) / MathF.Max(0.01f, MathF.Abs(corner.X - end.X))) * MathF.PI;
    }

    /// <summary>The village has been bound.</summary>
    public static void GetAllMotionPosByMap()
    {
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        motionUpPos = Corner(board.Width, board.Height);
        motionDownPos = Corner(0, 0);
        motionLeftPos = Corner(0, board.Height);
        motionRightPos = Corner(board.Width, 0);
        // Only after the corners are set, since the routes are built from them.
        InitializeAllNewFish();

        Vector3 Corner(int x, int y) => board.poolTransParent.ToLocal(MapMgr.GetWorld(new(x, y)));
    }

    public static void RecyleAllFishInWater()
    {
        foreach (FishInWater fish in fishInWaterList)
        {
            // Left running, the timer would start a fish that already lies in the pool.
            TimerMgr.Close(fish.waitTimer);
            Tweens.Kill(fish.Transform);
        }

        fishInWaterList.Clear();
        PoolMgr_FishInWater.RecycleAllFishInWater();
    }

    static void InitializeAllNewFish()
    {
        fishInWaterList.Clear();
        for (int i = 0; i < fishNumberUp; i++) WaitAndSwim(BuildNewUpFish());
        for (int i = 0; i < fishNumberDown; i++) WaitAndSwim(BuildNewDownFish());
    }

    static FishInWater BuildNewUpFish() =>
        NewFish(true, motionRightPos + CreateUpRandomVector(), motionUpPos + CreateUpRandomVector(), motionLeftPos + CreateUpRandomVector());

    static FishInWater BuildNewDownFish() =>
        NewFish(false, motionLeftPos + CreateDownRandomVector(), motionDownPos + CreateDownRandomVector(), motionRightPos + CreateDownRandomVector());

    /// <summary>
    /// Reaches further down than up, which draws the upper routes towards the board; the lower ones
    /// mirror this.
    /// </summary>
    static Vector3 CreateUpRandomVector() => new(Chance.Range(-5f, 5f), Chance.Range(-5f, 3f), 0);

    static Vector3 CreateDownRandomVector() => new(Chance.Range(-5f, 5f), Chance.Range(-3f, 5f), 0);

    static FishInWater NewFish(bool isUp, params ReadOnlySpan<Vector3> way)
    {
        FishInWater fish = PoolMgr_FishInWater.GetFishInWater();
        fish.Transform.SetParent(MapMgr.currentSceneMapLoad.poolTransParent, keepWorld: false);
        fish.isUp = isUp;
        fish.time = Chance.Range(ShortestSwim, LongestSwim);
        fish.skeletonAnimation.Puppet.Play(0, $"fish{Chance.Range(1, Kinds + 1)}", loop: true);
        // A fish from the pool still carries its last route.
        fish.motionPosList.Clear();
        fish.motionPosList.AddRange(way);
        fish.Transform.LocalPosition = fish.motionPosList[0];
        fish.Transform.LocalScale = new(isUp ? 1 : -1, 1, 1);
        fishInWaterList.Add(fish);
        return fish;
    }

    static void WaitAndSwim(FishInWater fish)
    {
        fish.Object.Active = false;
        fish.waitTimer = TimerMgr.StartTimerWithTimeInterval(Chance.Range(ShortestWait, LongestWait), _ => GoSwimming(fish));
    }

    static void GoSwimming(FishInWater fish)
    {
        // The fade in and out is reckoned from this, so a reused fish must count from zero.
        fish.swum = 0;
        fish.Object.Active = true;
        // The first point is left out because the fish already stands there.
        fish.Transform.MoveAlong(fish.motionPosList.GetRange(1, fish.motionPosList.Count - 1), fish.time, local: true).SetEase(Ease.Linear).OnComplete(() =>
        {
            fishInWaterList.Remove(fish);
            PoolMgr_FishInWater.RecycleOneFishInWater(fish);
            WaitAndSwim(fish.isUp ? BuildNewUpFish() : BuildNewDownFish());
        });
    }
}
