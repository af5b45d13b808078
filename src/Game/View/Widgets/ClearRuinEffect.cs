/*
 * Covers a cleared ruin with dust while a pooled copy of the ruin stands in its place.
 * PlayClearRuinEffect starts a timer, and when that runs out the effect goes back through
 * PoolMgr_ClearRuinEffect. Clear closes the timer and gives back the copy, and it runs before each
 * new start as well as on recycling.
 */
namespace Ravok.Game;

/// <summary>Dust over a ruin that is cleared away; a picture of the ruin stays until the dust has hidden it.</summary>
public sealed class ClearRuinEffect : Component
{
    const float Time = 1.1f;

    static readonly Vector3 overGround = new(0, 1, 0);

    [Authored] public SetSpriteAndSkeletonLayer setLayer = null!;

    MapObject? copyMapobject;
    int timer;

    public void PlayClearRuinEffect(MapObject mapObject)
    {
        Clear();
        Transform.Position = mapObject.Transform.Position + overGround;
        (string layer, int order) = mapObject.GetSortingLayer();
        setLayer.SetLayerData(layer, order + 2);
        copyMapobject = CopyMapObjectPropertiesModel.CopyMapObject(mapObject);
        timer = TimerMgr.StartTimerWithTimeInterval(Time, _ => PoolMgr_ClearRuinEffect.RecycleOneClearRuinEffect(this), compensation: true);
    }

    /// <summary>
    /// May be called repeatedly: the copy is set to null, so it is never given back twice.
    /// </summary>
    public void Clear()
    {
        TimerMgr.Close(timer);
        timer = 0;
        if (copyMapobject is not null) CopyMapObjectPropertiesModel.RecycleOneMapobject(copyMapobject);
        copyMapobject = null;
    }
}

/// <summary>Keeps the dust of cleared ruins.</summary>
public static class PoolMgr_ClearRuinEffect
{
    static readonly TemplatePool<ClearRuinEffect> effects = new(() => PoolMgr.PoolRoot);

    public static ClearRuinEffect GetClearRuinEffect() => effects.Get();

    public static void RecycleOneClearRuinEffect(ClearRuinEffect effect)
    {
        effect.Clear();
        effects.Recycle(effect);
    }

    public static void RecycleAllClearRuinEffect()
    {
        // Recycling the effects alone would not ask them for their copies and timers, so each is
        // cleared first.
        foreach (ClearRuinEffect effect in effects.Shown) effect.Clear();
        effects.RecycleAll();
    }
}
