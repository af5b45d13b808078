namespace Ravok.Game;

// What the clips of a body are called, and the pictures that hang on it.
public sealed partial class MapObject
{
    public const string SkeletonAnimation_Idle = "idle", SkeletonAnimation_Idle2 = "idle2",
        SkeletonAnimation_Idle3 = "idle3", SkeletonAnimation_Idle4 = "idle4",
        SkeletonAnimation_Idle5 = "idle5";

    public const string SkeletonAnimation_Attack = "attack", SkeletonAnimation_Attack2 = "attack2", SkeletonAnimation_Trigger = "trigger";
    public const string SkeletonAnimation_Collect = "collect", SkeletonAnimation_Move = "move", SkeletonAnimation_Die = "die";

    /// <summary>A building turns one thing into another, by the weather.</summary>
    public const string SkeletonAnimation_Derivative = "derived", SkeletonAnimation_Derivative_Night = "derived_nightday",
        SkeletonAnimation_Derivative_RainyDay = "derived_rainyday",
        SkeletonAnimation_Derivative_Windy = "derived_windy";

    /// <summary>It is fed, hungry, done and at work.</summary>
    public const string SkeletonAnimation_Eat = "eat", SkeletonAnimation_NoEat = "noeat",
        SkeletonAnimation_Output = "output", SkeletonAnimation_Processing = "processing";

    /// <summary>The store of the battles' rewards: empty, filled, opened, and opened for the last one.</summary>
    public const string NonHaveRewardAnimationName = "idle", HaveRewardAnimationName = "idle2",
        OPENRewardAnimationName = "open", OPENRewardAnimationName2 = "open2";

    public const string greenUpgradeArrow = "icon_upgrade_arrow", redUpgradeArrow = "icon_upgrade_red_arrow";
}
