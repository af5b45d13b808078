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
