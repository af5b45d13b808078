namespace Ravok.Game;

/// <summary>Counts the objects of a group that is about to merge.</summary>
public sealed class MergeTip : BindableComponent
{
    const float k = 0.003f;

    static readonly Range scaleRange = new(0.015f, 0.0576f);

    [Authored] public Label msgText = null!;

    static float MapCameraSize => ScreenGestureTool.Instance.MapCamera.HalfHeight;

    public void Refresh(string content) => msgText.Text = content;

    /// <summary>As large on the screen at every zoom, within reason.</summary>
    public void SetScaleSize() => Transform.LocalScale = new(Math.Clamp(MapCameraSize * k, scaleRange.min, scaleRange.max));
}

/// <summary>Keeps the labels that count a group.</summary>
public static class PoolMgr_MergeTip
{
    static readonly List<MergeTip> mergeTipList = [];
    static ComponentPool<MergeTip>? pool;

    static PoolMgr_MergeTip() => StaticState.OnReset(() =>
    {
        pool = null;
        mergeTipList.Clear();
    });

    public static MergeTip GetMergeTip(Vector3 position, string tipText)
    {
        pool ??= new(ResMgr.Load<MergeTip>(nameof(MergeTip))!, PoolMgr.ObjectCanvas);
        MergeTip tip = pool.GetInstance();
        tip.Refresh(tipText);
        tip.Transform.Position = position;
        mergeTipList.Add(tip);
        tip.SetScaleSize();
        return tip;
    }

    public static void RecycleAllMergeTip()
    {
        foreach (MergeTip tip in mergeTipList) pool!.RecycleInstance(tip);
        mergeTipList.Clear();
    }
}
