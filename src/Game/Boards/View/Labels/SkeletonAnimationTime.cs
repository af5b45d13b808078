namespace Ravok.Game;

/// <summary>How long a puppet's clips are, and when their events come.</summary>
public sealed class SkeletonAnimationTime
{
    /// <summary>What all variants of the puppet are called.</summary>
    public string skeletonName { get; private set; } = "";

    /// <summary>By the name of the clip.</summary>
    public Dictionary<string, SkeletonAnimationEventTime> timeDic { get; } = [];

    public void SetData(string skeletonName, PuppetData skeletonDataAsset)
    {
        this.skeletonName = skeletonName;
        foreach (string clip in skeletonDataAsset.ClipNames)
        {
            Dictionary<string, float> events = [];
            foreach (PuppetEvent moment in skeletonDataAsset.EventsOf(clip)) events.TryAdd(moment.Name, moment.Time);
            timeDic.TryAdd(clip, new(skeletonDataAsset.DurationOf(clip), events));
        }
    }
}

/// <summary>One clip: its seconds, and the first time of each of its events.</summary>
public sealed record SkeletonAnimationEventTime(float time, IReadOnlyDictionary<string, float> eventTimeDic);

/// <summary>One table of times for all variants of an object's puppet.</summary>
public static class PoolMgr_SkeletonAnimationTime
{
    static readonly Dictionary<string, SkeletonAnimationTime> timeDic = [];

    static PoolMgr_SkeletonAnimationTime() => StaticState.OnReset(timeDic.Clear);

    public static SkeletonAnimationTime? GetSkeletonAnimationTime(PuppetData? skeletonDataAsset)
    {
        if (skeletonDataAsset is null)
        {
            Debug.LogError("传入skeletonDataAsset为Null");
            return null;
        }

        string name = skeletonDataAsset.Name;
        int mark = name.IndexOf('_');
        if (mark > 0 && int.TryParse(name.AsSpan(0, mark), out _)) name = name[..mark];
        if (timeDic.TryGetValue(name, out SkeletonAnimationTime? times)) return times;
        timeDic.Add(name, times = new());
        times.SetData(name, skeletonDataAsset);
        return times;
    }
}
