namespace Ravok.Game;

/// <summary>Lets eggs wobble from time to time.</summary>
public static class LoopAnimationMgr
{
    /// <summary>Seconds between two.</summary>
    const int Shortest = 4, Longest = 30;

    const float ShakeTime = 0.5f, Strength = 0.1f;
    const int Vibrato = 20, Wobble = 1;

    /// <summary>The timer of the next one.</summary>
    static readonly Dictionary<MapObject, int> waiting = [];

    static LoopAnimationMgr() => StaticState.OnReset(waiting.Clear);

    /// <summary>Begins anew for one that wobbles already.</summary>
    /// <param name="index">Which animation: 1 is the wobble, and there is no other yet.</param>
    public static void Add(MapObject mapObject, int index = Wobble)
    {
        Remove(mapObject);
        if (index != Wobble) return;
        waiting[mapObject] = TimerMgr.StartTimerWithTimeInterval(Chance.Range(Shortest, Longest), _ =>
        {
            if (mapObject.Object.ActiveInHierarchy) AnimMgr.PlayShakeAnimation(mapObject.EntityTransform, ShakeTime, Strength, Vibrato);
            Add(mapObject);
        }, compensation: true);
    }

    public static void Remove(MapObject mapObject)
    {
        if (waiting.Remove(mapObject, out int timer)) TimerMgr.Close(timer);
    }

    public static void Clear()
    {
        foreach (int timer in waiting.Values) TimerMgr.Close(timer);
        waiting.Clear();
    }
}
