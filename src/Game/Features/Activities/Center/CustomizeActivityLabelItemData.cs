namespace Ravok.Game;

/// <summary>One running activity, as its tab knows it.</summary>
public abstract class CustomizeActivityLabelItemData(int titleId = 0)
{
    public int Id { get; protected init; }

    /// <summary>Server time in milliseconds, 0 without an end. The creature pack alone counts in seconds, and so shows no countdown.</summary>
    public long EndTimestamp { get; protected init; }

    public int EndTimer { get; set; }

    public abstract CustomizeActivityType ActivityType { get; }

    public virtual bool ShowRedDot() => GetRedDot() > 0;

    public virtual string GetTitle() => L10Mgr.GetText(titleId);

    public virtual string GetDescription() => "";

    public virtual int GetRedDot() => 0;

    public virtual void Clear() => TimerMgr.Close(EndTimer);

    /// <summary>What ends sooner comes first; all else goes by kind. Tabs with and without an end can compare in a circle.</summary>
    public int ComoparisonSortTo(CustomizeActivityLabelItemData other) => EndTimestamp != 0 && other.EndTimestamp != 0 && EndTimestamp != other.EndTimestamp
        ? EndTimestamp.CompareTo(other.EndTimestamp)
        : ActivityType.CompareTo(other.ActivityType);
}
