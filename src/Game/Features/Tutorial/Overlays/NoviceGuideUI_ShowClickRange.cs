/*
 * Runs two tween chains that take turns: the entrance ends by starting the leaving, and a callback
 * in the leaving starts the entrance again, until Stop kills both. They only change scale and the
 * alpha; Place turns scale into the open rectangle, so it has to be called while they run. With
 * focusAction off there is one fade and no loop.
 */
namespace Ravok.Game;

/// <summary>Dims all but its target. The light closes in, stays a while, opens out and closes in again.</summary>
public sealed class NoviceGuideUI_ShowClickRange : NoviceGuideUI
{
    const float PerFrame = 1f / 30, Widest = 3000, Tightest = 0.9f, Stays = 5, Away = 1.5f;

    [Authored] public WidgetGroup canvasGroup = null!;
    [Authored] public Image runtime = null!;

    /// <summary>Without it the light only fades in.</summary>
    [Authored] public bool focusAction = true;

    Tween? showAnimation, hideAnimation;

    /// <summary>Of the open rectangle against the target.</summary>
    float scale = 1;
    Vector2 drawn;

    /// <summary>
    /// A width of 300 gives 10, an opening 3000 wide; the 1 keeps a width of 0 from dividing by
    /// zero.
    /// </summary>
    float Wide => Widest / MathF.Max(Rect.Width, 1);

    public void PlayShowAnimaiton()
    {
        // Wrong taps call this too, and must not restart an entrance that still runs.
        if (showAnimation is { IsAlive: true }) return;
        hideAnimation?.Kill();
        (scale, canvasGroup.Alpha) = focusAction ? (Wide, 0.5f) : (1, 0);
        Sequence entrance = Tweens.Sequence().Append(canvasGroup.FadeTo(1, 12 * PerFrame));
        showAnimation = focusAction ? entrance.Join(ScaleTo(Tightest, 25)).Append(ScaleTo(1, 7)).OnComplete(Leave) : entrance;
    }

    public override void Enter()
    {
        Stop();
        PlayShowAnimaiton();
    }

    public override void Place(Rect hole, Rect lit, Rect screen)
    {
        Cover(lit);
        if (drawn == lit.Size * scale) return;
        drawn = lit.Size * scale;
        runtime.Material!.Set(Material.MaskRect, new(0, 0, drawn.X, drawn.Y));
        runtime.MarkLooks();
    }

    protected override void OnCreated() => runtime.Material = new Material { Shader = "Highlight" };

    protected override void OnDisabled() => Stop();

    /// <summary>
    /// The fade starts 10 frames after the stay and ends with the widening, at 5 + 17/30 s; the
    /// next entrance comes at 6.5 s.
    /// </summary>
    void Leave() => hideAnimation = Tweens.Sequence().AppendInterval(Stays).Append(ScaleTo(Tightest, 5)).Append(ScaleTo(Wide, 12))
        .Insert(Stays + 10 * PerFrame, canvasGroup.FadeTo(0, 7 * PerFrame)).InsertCallback(Stays + Away, PlayShowAnimaiton);

    Tween ScaleTo(float end, int frames) => Tweens.To(() => scale, to => scale = to, end, frames * PerFrame);

    void Stop()
    {
        showAnimation?.Kill();
        hideAnimation?.Kill();
    }
}
