namespace Ravok.Game;

/// <summary>A fish that swims along the shore once. Towards the far end of the board it grows smaller and fainter.</summary>
public sealed class FishInWater : Component
{
    const float MaxTilt = 40, MinAlpha = 0.4f, MinSize = 0.6f, Margin = 3, DiveTime = 1.2f;

    [Authored] public PuppetRenderer skeletonAnimation = null!;

    /// <summary>Seconds that it swims, and has swum.</summary>
    public float time, swum;

    /// <summary>Along the upper shores, towards the left; else along the lower ones, back to the right.</summary>
    public bool isUp;

    /// <summary>Where it starts, and what it passes.</summary>
    public readonly List<Vector3> motionPosList = [];

    /// <summary>Until it starts.</summary>
    public int waitTimer;

    protected override void Update()
    {
        swum += Clock.Delta;
        ChangeFishStatus();
    }

    /// <summary>Leans along the shore, and shows how far away it is.</summary>
    void ChangeFishStatus()
    {
        Vector3 place = Transform.LocalPosition;
        float off = place.X - FishInWaterMgr.CenterPos.X;
        float tilt = MathF.Min(FishInWaterMgr.TiltOf(isUp, off >= 0) * MathF.Abs(off), MaxTilt);
        Transform.LocalEuler = new(0, 0, isUp == off >= 0 ? -tilt : tilt);
        // It comes up from the deep and dives again.
        float up = Math.Clamp(MathF.Min(swum, time - swum) / DiveTime, 0, 1);
        skeletonAnimation.Puppet.Tint = Color.White with { A = GetNowParml(MinAlpha) * up };
        float size = GetNowParml(MinSize);
        skeletonAnimation.Transform.LocalScale = new(size, size, 1);
    }

    /// <summary>From 1 near the player to the least value beyond the far end of the board.</summary>
    float GetNowParml(float minNumber)
    {
        float up = FishInWaterMgr.motionUpPos.Y, down = FishInWaterMgr.motionDownPos.Y;
        return MathF.Abs((up + Margin - Transform.LocalPosition.Y) * (1 - minNumber) / (up - down + 2 * Margin)) + minNumber;
    }
}

/// <summary>Keeps the fish that nobody sees.</summary>
public static class PoolMgr_FishInWater
{
    static readonly TemplatePool<FishInWater> fish = new(() => PoolMgr.PoolRoot);

    public static FishInWater GetFishInWater() => fish.Get();

    public static void RecycleOneFishInWater(FishInWater one) => fish.Recycle(one);

    public static void RecycleAllFishInWater() => fish.RecycleAll();
}
