namespace Ravok.Game;

/// <summary>A fish that swims along the shore once. Towards the far end of the board it grows smaller and fainter.</summary>
public sealed class FishInWater : Component
{
    const float MaxTilt = 40, MinAlpha = 0.4f, MinSize = 0.6f, Margin = 3;

    [Authored] public PuppetRenderer skeletonAnimation = null!;

    /// <summary>Seconds that it swims.</summary>
    public float time;

    /// <summary>Along the upper shores, towards the left; else along the lower ones, back to the right.</summary>
    public bool isUp;

    /// <summary>Where it starts, and what it passes.</summary>
    public readonly List<Vector3> motionPosList = [];

    /// <summary>Until it starts.</summary>
    public int waitTimer;

    /// <summary>Every frame while it is seen.</summary>
    protected override void Update()
    {
        Vector3 place = Transform.LocalPosition;
        Vector3 up = FishInWaterMgr.motionUpPos, down = FishInWaterMgr.motionDownPos;
        float off = place.X - FishInWaterMgr.CenterPos.X;
        float tilt = MathF.Min(FishInWaterMgr.TiltOf(isUp, off >= 0) * MathF.Abs(off), MaxTilt);
        Transform.LocalEuler = new(0, 0, isUp == off >= 0 ? -tilt : tilt);
        float near = MathF.Abs((up.Y + Margin - place.Y) / (up.Y - down.Y + 2 * Margin));
        skeletonAnimation.Puppet.Tint = Color.White with { A = near * (1 - MinAlpha) + MinAlpha };
        float size = near * (1 - MinSize) + MinSize;
        skeletonAnimation.Transform.LocalScale = new(size, size, 1);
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
