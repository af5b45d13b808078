namespace Ravok.Game;

/// <summary>Lets a part of a main screen bounce off its edge when the screen is shown.</summary>
public sealed class BaseCampAnimationTip : BindableComponent
{
    const float pianF = 12, pianH = 150, oneTime = 0.15f, twoTime = 0.08333f;

    /// <summary>The edge it belongs to.</summary>
    [Authored] public UIAnimationDirEnum uIAnimationDirEnum;
    [Authored] public float delayTime;

    Vector2 initPostion;
    Sequence? running;

    Vector2 Direction => uIAnimationDirEnum switch
    {
        UIAnimationDirEnum.Up => Vector2.UnitY,
        UIAnimationDirEnum.Down => -Vector2.UnitY,
        UIAnimationDirEnum.Left => -Vector2.UnitX,
        UIAnimationDirEnum.Right => Vector2.UnitX,
        _ => Vector2.Zero,
    };

    /// <summary>How long it takes, without the delay.</summary>
    public float PlayEnterAnimation() => Play(Vector2.Zero);

    /// <inheritdoc cref="PlayEnterAnimation"/>
    public float PlayOutAnimation() => Play(Direction * pianH);

    // Before the first showing asks for a bounce.
    protected override void OnCreated() => initPostion = Rect.AnchoredPosition;

    float Play(Vector2 end)
    {
        running?.Kill();
        running = Tweens.Sequence();
        if (Direction == Vector2.Zero) return 0;
        running.Append(Move(initPostion - Direction * pianF, oneTime)).Append(Move(initPostion + end, twoTime));
        float duration = running.Duration;
        running.SetDelay(delayTime);
        return duration;
    }

    /// <summary>Along the edge's axis only: the other one belongs to the layout.</summary>
    Tween Move(Vector2 to, float seconds) => Direction.X != 0 ? Rect.AnchorPosXTo(to.X, seconds) : Rect.AnchorPosYTo(to.Y, seconds);
}
