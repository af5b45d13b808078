namespace Ravok.Game;

// Panels and buttons.
public sealed partial class AnimMgr
{
    const float DialogHold = 1.5f;

    /// <summary>The running one of each panel: a new one takes over from where it stands.</summary>
    static readonly Dictionary<Transform, Sequence> dialogAnimation = [];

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

    /// <summary>A small panel pops in at its size.</summary>
    public static void PlayUIAppearAnimation(Transform rectTransform, float size)
    {
        rectTransform.LocalScale = new(0, 0, 1);
        Tweens.Sequence().Append(rectTransform.ScaleTo(size * 1.05f, 0.1f)).Append(rectTransform.ScaleTo(size * 0.95f, 0.1f)).Append(rectTransform.ScaleTo(size, 0.1f));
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
