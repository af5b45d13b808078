namespace Ravok.Game;

// Panels and buttons.
public sealed partial class AnimMgr
{
    const float DialogHold = 1.5f, TurnTime = 0.15f;

    /// <summary>The running one of each panel: a new one takes over from where it stands.</summary>
    static readonly Dictionary<Transform, Sequence> dialogAnimation = [];

    static readonly Dictionary<WidgetRect, Tween> streamerTweenDic = [];

    /// <summary>Pops a panel up, holds it for a while and fades it away.</summary>
    public static void PlayDialogAnimation_All(Transform dialog)
    {
        WidgetGroup group = Begin(dialog);
        dialog.Object.Active = true;
        PopIn(dialog, group)
            .AppendInterval(DialogHold)
            .Append(group.FadeTo(0, 0.16f))
            .OnComplete(() => dialog.Object.Active = false);
    }

    /// <summary>The caller switches the panel on.</summary>
    public static Sequence PlayDialogAnimation_Show(Transform dialog) => PopIn(dialog, Begin(dialog));

    public static Sequence PlayDialogAnimation_Hide(Transform dialog)
    {
        WidgetGroup group = Begin(dialog);
        Sequence hiding = Tweens.Sequence().Append(group.FadeTo(0, 0.1f)).Join(dialog.ScaleTo(0, 0.1f));
        hiding.OnComplete(() => dialog.Object.Active = false);
        return dialogAnimation[dialog] = hiding;
    }

    /// <summary>A button that cannot be used answers all the same.</summary>
    public static Sequence PlayButtonShakeAnimation(Transform button) =>
        Tweens.Sequence().Append(button.ScaleTo(1.05f, 0.1f)).Append(button.ScaleTo(0.9f, 0.08f)).Append(button.ScaleTo(1, 0.08f));

    /// <summary>An item that has been put down recoils.</summary>
    public static Sequence PlayItemEjectAnimation(Transform transform) =>
        Tweens.Sequence().Append(transform.ScaleTo(1.05f, 0.1f)).Append(transform.ScaleTo(0.94f, 0.05f)).Append(transform.ScaleTo(1, 0.05f));

    /// <summary>Somebody springs up from the ground.</summary>
    public static Sequence PlayNpcAnimation(Transform transform)
    {
        transform.LocalScale = new(1, 0, 1);
        return Tweens.Sequence()
            .Append(transform.ScaleTo(new Vector3(0.94f, 1.1f, 1), 0.08f))
            .Append(transform.ScaleTo(new Vector3(1.05f, 0.94f, 1), 0.067f))
            .Append(transform.ScaleTo(Vector3.One, 0.08f));
    }

    /// <summary>Something that can be taken jumps twice every few seconds.</summary>
    public static Sequence PlayCanReceiveTipAnimation(WidgetRect target)
    {
        Tweens.Kill(target);
        float ground = target.AnchoredPosition.Y;
        Sequence hint = Tweens.Sequence().AppendInterval(1.5f);
        Jump();
        hint.AppendInterval(0.2f);
        Jump();
        hint.SetLoops(-1);
        return hint;

        void Jump() => hint
            .Append(target.AnchorPosYTo(ground + 40, 0.1f)).Append(target.AnchorPosYTo(ground + 20, 0.025f))
            .Append(target.AnchorPosYTo(ground, 0.025f)).Join(Squash(0.8f, 0.05f))
            .Append(Squash(1.1f, 0.05f)).Append(Squash(0.9f, 0.03f)).Append(Squash(1, 0.01f));

        Tween Squash(float height, float seconds) => target.ScaleTo(target.LocalScale with { Y = height }, seconds);
    }

    /// <summary>A band runs across its panel, again and again.</summary>
    public static void PlayStreamerAnimation(WidgetRect streamer, float start, float end, float time, float delayTime)
    {
        if (streamerTweenDic.Remove(streamer, out Tween? running)) running.Kill(complete: true);
        streamer.AnchoredPosition = new(start, 0);
        // Whole pixels, or its text trembles.
        Tween run = Tweens.To(() => (int)streamer.AnchoredPosition.X,
            x => streamer.AnchoredPosition = streamer.AnchoredPosition with { X = x }, (int)end, time);
        streamerTweenDic[streamer] = Track(Tweens.Sequence().AppendInterval(delayTime).Append(run.SetTarget(streamer)).SetLoops(-1));
    }

    /// <summary>A card turns over: its back goes, its face comes.</summary>
    public static void TurnUpAnime(WidgetGroup showObj, WidgetGroup hideObj, Transform background)
    {
        Vector3 edge = new(0, 1.2f, 1);
        showObj.Transform.LocalScale = edge;
        showObj.Alpha = 1;
        (showObj.Interactable, hideObj.Interactable) = (true, false);
        Tweens.Sequence()
            .Append(hideObj.Transform.ScaleTo(edge, TurnTime)).Join(hideObj.FadeTo(0, TurnTime)).Join(background.ScaleTo(edge, TurnTime))
            .Append(showObj.Transform.ScaleTo(Vector3.One, TurnTime)).Join(background.ScaleTo(Vector3.One, TurnTime));
    }

    /// <summary>A small panel pops in at its size.</summary>
    public static void PlayUIAppearAnimation(Transform rectTransform, float size)
    {
        rectTransform.LocalScale = new(0, 0, 1);
        Tweens.Sequence().Append(rectTransform.ScaleTo(size * 1.05f, 0.1f))
            .Append(rectTransform.ScaleTo(size * 0.95f, 0.1f)).Append(rectTransform.ScaleTo(size, 0.1f));
    }

    static WidgetGroup Begin(Transform dialog)
    {
        if (dialogAnimation.Remove(dialog, out Sequence? running)) running.Kill();
        return dialog.Object.GetOrAdd<WidgetGroup>();
    }

    static Sequence PopIn(Transform dialog, WidgetGroup group)
    {
        dialog.LocalScale = new(0.5f);
        group.Alpha = 0;
        return dialogAnimation[dialog] = Tweens.Sequence()
            .Append(dialog.ScaleTo(1.1f, 0.1f)).Join(group.FadeTo(1, 0.1f))
            .Append(dialog.ScaleTo(1, 0.13f));
    }
}
