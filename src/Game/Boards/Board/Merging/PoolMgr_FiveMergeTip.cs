namespace Ravok.Game;

/// <summary>Keeps the cheers.</summary>
public static class PoolMgr_FiveMergeTip
{
    static readonly TemplatePool<FiveMergeTip> tips = new(() => PoolMgr.PoolRoot);

    public static FiveMergeTip GetFiveMergeTip()
    {
        FiveMergeTip tip = tips.Get();
        tip.Object.Get<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;
        tip.Transform.LocalEuler = default;
        return tip;
    }

    public static void RecycleOneFiveMergeTip(FiveMergeTip tip) => tips.Recycle(tip);

    public static void RecycleAllFiveMergeTip() => tips.RecycleAll();
}
