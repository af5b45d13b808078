namespace Ravok.Game;

/// <summary>Waves on the cells without land.</summary>
public static partial class WaterBW
{
    public static void CreateBaseCampBW() { }

    public static void RecycleBW() { }
}

/// <summary>Ripples on the water of a visited village.</summary>
public static partial class WaterRippleMgr
{
    public static void StartWaterRipple() { }
}

/// <summary>Fish in the water around the village.</summary>
public static partial class FishInWaterMgr
{
    public static void GetAllMotionPosByMap() { }

    public static void RecyleAllFishInWater() { }
}

/// <summary>Clouds that drift over the defence base.</summary>
public static partial class SkyEffect
{
    public static void Init() { }

    public static void CreateCloudAndMove() { }

    public static void ClearCloud() { }
}
