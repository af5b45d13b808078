namespace Ravok.Game;

/// <summary>A message below the middle of the screen that takes its time.</summary>
public sealed class SecondLevelTip : Component
{
    const float FadeTime = 0.5f, ReadingTime = 5;

    [Authored] public Label text = null!;

    Sequence? sequeue;

    /// <param name="callback">Not called when the message is taken away before its time.</param>
    public void Refresh(string describe, Action callback)
    {
        Clear();
        text.Text = describe;
        text.Alpha = 0;
        sequeue = Tweens.Sequence()
            .Append(text.FadeTo(1, FadeTime).SetEase(Ease.OutCubic))
            .AppendInterval(ReadingTime)
            .Append(text.FadeTo(0, FadeTime).SetEase(Ease.OutCubic));
        sequeue.OnComplete(callback);
    }

    public void Clear()
    {
        sequeue?.Kill();
        sequeue = null;
    }
}
