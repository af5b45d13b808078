namespace Ravok.Game;

/// <summary>A short line in the middle of the screen.</summary>
public sealed class ThirdLevelTip : Component
{
    const float PopTime = 0.1f, FadeTime = 0.8f;

    [Authored] public Label text = null!;
    [Authored] public WidgetGroup canvasGroup = null!;

    /// <summary>Seconds before it begins to fade.</summary>
    [Authored] public float delayHide = 1;

    Sequence? sequeue;

    public void Show(string des)
    {
        sequeue?.Kill();
        Object.Active = true;
        text.Text = des;
        canvasGroup.Alpha = 1;
        Transform plate = canvasGroup.Transform;
        plate.LocalScale = new(0.92f);
        sequeue = Tweens.Sequence().Append(plate.ScaleTo(1, PopTime)).AppendInterval(delayHide - PopTime).Append(canvasGroup.FadeTo(0, FadeTime));
        // Also while the game stands still.
        sequeue.SetUnscaled().OnComplete(Clear);
    }

    public void Clear()
    {
        sequeue?.Kill();
        sequeue = null;
        Object.Active = false;
    }
}
