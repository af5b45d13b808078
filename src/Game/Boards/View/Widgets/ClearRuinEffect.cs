namespace Ravok.Game;

/// <summary>Dust over a ruin that is cleared away; a picture of the ruin fades in it.</summary>
public sealed class ClearRuinEffect : Component
{
    static readonly Vector3 overGround = new(0, 1, 0);

    [Authored] public SetSpriteAndSkeletonLayer setLayer = null!;

    /// <summary>It lasts as long as this dust.</summary>
    [Authored] public ParticleEffect dust = null!;

    Tween? fade;
    int timer;

    public void PlayClearRuinEffect(MapObject mapObject)
    {
        Clear();
        Transform.Position = mapObject.Transform.Position + overGround;
        (string layer, int order) = mapObject.GetSortingLayer();
        setLayer.SetLayerData(layer, order + 2);
        float time = VFXUtil.GetParticleTime(dust, includeChildren: false).LifeTime;
        fade = AnimMgr.PlayDisappearAnimation(CopyMapObjectPropertiesModel.CopyMapObject(mapObject), time);
        timer = TimerMgr.StartTimerWithTimeInterval(time, _ => PoolMgr_ClearRuinEffect.RecycleOneClearRuinEffect(this), compensation: true);
    }

    public void Clear()
    {
        TimerMgr.Close(timer);
        timer = 0;
        // The picture goes back with it.
        fade?.Kill();
        fade = null;
    }
}

/// <summary>Keeps the dust of cleared ruins.</summary>
public static class PoolMgr_ClearRuinEffect
{
    static readonly TemplatePool<ClearRuinEffect> ClearRuinEffectPool = new(() => PoolMgr.PoolRoot);

    public static ClearRuinEffect GetClearRuinEffect() => ClearRuinEffectPool.Get();

    public static void RecycleOneClearRuinEffect(ClearRuinEffect effect)
    {
        effect.Clear();
        ClearRuinEffectPool.Recycle(effect);
    }

    public static void RecycleAllClearRuinEffect()
    {
        foreach (ClearRuinEffect effect in ClearRuinEffectPool.Shown) effect.Clear();
        ClearRuinEffectPool.RecycleAll();
    }
}
