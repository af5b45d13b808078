namespace Ravok.Game;

/// <summary>Gifts for purchases within a time.</summary>
public sealed partial class TimedRechargeActivityData
{
    /// <summary>Server time in milliseconds; 0 once all that is left is to take the gifts.</summary>
    public long EndTimestamp;
}
