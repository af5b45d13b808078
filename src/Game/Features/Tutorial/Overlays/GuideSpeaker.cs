/*
 * Animates the guide's figure and his bubble with two tween sequences that run side by side: walk
 * moves the figure, talk the bubble and its text. Enter, Leave and Rest each stop both sequences
 * first, because old and new tweens would otherwise write to the same properties.
 */
namespace Ravok.Game;

/// <summary>The guide slides in from the left edge, and a bubble unfolds beside him.</summary>
public sealed class GuideSpeaker : BindableComponent
{
    const float Outside = -350, AtRest = -22, Folded = 0.15f, Bulge = 1.02f, TextFrom = 25.5f, TextTo = 28.5f;

    [Authored] public Label describe = null!;
    [Authored] public Image background = null!, npc = null!;

    Sequence? walk, talk;

    public void Enter()
    {
        // Stops what still runs and restores full values, from which the lines below set only what
        // differs at the start.
        Rest();
        npc.Rect.AnchoredPosition = npc.Rect.AnchoredPosition with { X = Outside };
        walk = Tweens.Sequence().Append(npc.Rect.AnchorPosXTo(-8, 0.1f)).Append(npc.Rect.AnchorPosXTo(4, 0.23f)).Append(npc.Rect.AnchorPosXTo(0, 0.33f));

        background.Alpha = describe.Alpha = 0;
        describe.Rect.AnchoredPosition = new(TextFrom, 0);
        Transform bubble = background.Transform;
        bubble.LocalScale = new(Folded, 1, 1);
        // The bubble unfolds from 0.267 s to 0.334 s, and only then does the text fade in.
        talk = Tweens.Sequence().AppendInterval(0.267f).Append(background.FadeTo(1, 0.067f)).Join(bubble.ScaleXTo(1, 0.067f))
            .Append(bubble.ScaleXTo(Bulge, 0.2f)).Join(describe.FadeTo(1, 0.267f)).Join(describe.Rect.AnchorPosXTo(TextTo, 0.267f))
            .Append(bubble.ScaleXTo(1, 0.233f));
    }

    /// <summary>
    /// Calls silent once the bubble has folded, after 0.267 + 0.1 = 0.367 s, and gone when the
    /// figure is outside, after 0.7 s.
    /// </summary>
    public void Leave(Action silent, Action? gone = null)
    {
        Stop();
        Transform bubble = background.Transform;
        talk = Tweens.Sequence().Append(describe.Rect.AnchorPosXTo(TextFrom, 0.267f)).Join(describe.FadeTo(0, 0.267f)).Join(bubble.ScaleXTo(Bulge, 0.167f))
            .Append(bubble.ScaleXTo(Folded, 0.1f)).Join(background.FadeTo(0, 0.1f)).AppendCallback(silent);
        walk = Tweens.Sequence().AppendInterval(0.333f).Append(npc.Rect.AnchorPosXTo(-16, 0.267f)).Append(npc.Rect.AnchorPosXTo(Outside, 0.1f));
        walk.OnComplete(gone);
    }

    /// <summary>Everything stands still, as it is laid out.</summary>
    public void Rest()
    {
        Stop();
        background.Alpha = describe.Alpha = 1;
        background.Transform.LocalScale = Vector3.One;
        describe.Rect.AnchoredPosition = new(TextTo, 0);
        npc.Rect.AnchoredPosition = npc.Rect.AnchoredPosition with { X = AtRest };
    }

    /// <summary>
    /// Keeps the tweens from writing to destroyed pieces.
    /// </summary>
    protected override void OnDestroyed() => Stop();

    void Stop()
    {
        walk?.Kill();
        talk?.Kill();
    }
}
