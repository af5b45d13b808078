namespace Ravok.Game;

/// <summary>Leaves and light where a tree has sealed the village's land.</summary>
public sealed class SkeletonVFX_SeallockUnlock : Component
{
    public const float SkeletonVFXAnimationTime = 1.333f;

    static readonly TemplatePool<SkeletonVFX_SeallockUnlock> pool = new(() => PoolMgr.PoolRoot);

    /// <param name="callback">When it is over.</param>
    public static void Show(Transform trans, Action? callback)
    {
        SkeletonVFX_SeallockUnlock effect = pool.Get();
        effect.Transform.Position = trans.Position;
        TimerMgr.StartTimerWithTimeInterval(SkeletonVFXAnimationTime, _ =>
        {
            pool.Recycle(effect);
            callback?.Invoke();
        }, compensation: true);
    }
}
