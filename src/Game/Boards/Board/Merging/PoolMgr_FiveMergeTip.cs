/*
 * Lends pooled tips, turning each one's canvas to the map camera and clearing its rotation as it
 * goes out. A cheer counts as running for as long as one tip has not been recycled.
 */
namespace Ravok.Game;

/// <summary>Keeps the cheers.</summary>
public static class PoolMgr_FiveMergeTip
{
    static readonly TemplatePool<FiveMergeTip> fiveMergeTipList = new(() => PoolMgr.PoolRoot);

    public static bool IsCheering => fiveMergeTipList.Shown.Count > 0;

    public static FiveMergeTip GetFiveMergeTip()
    {
        FiveMergeTip tip = fiveMergeTipList.Get();
        tip.Object.Get<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;
        // A reused tip could still carry the rotation of its last showing.
        tip.Transform.LocalEuler = default;
        return tip;
    }

    public static void RecycleOneFiveMergeTip(FiveMergeTip tip) => fiveMergeTipList.Recycle(tip);

    public static void RecycleAllFiveMergeTip() => fiveMergeTipList.RecycleAll();
}
