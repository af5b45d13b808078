/*
 * Plays a toast line and a pop-up bubble for any caller through static methods. One toast object
 * is cloned at first use and reused, with its running sequence kept so that the next text can
 * replace it. Bubbles are tracked by their transform as the target of their tweens. The reset
 * drops the static state, the instance included.
 */
namespace Ravok.Game;

/// <summary>The animations that more than one feature plays.</summary>
public sealed partial class AnimMgr : Component
{
    const string ToastTemplate = "ThirdLevelTip";
    const float ToastTime = 1, FadeTime = 0.3f;

    static SceneObject? toast;
    static Sequence? toastAnimation;

    static AnimMgr() => StaticState.OnReset(() =>
    {
        toast = null;
        toastAnimation = null;
        Event_TipFlyAnimationCompleteHandler = null;
        playingTweenList.Clear();
        MergeTweenList.Clear();
        onlyPlayDic.Clear();
        moveDelayTime = 0;
        Instance = null;
    });

    /// <summary>Stands in the main scene from its start.</summary>
    public static AnimMgr? Instance { get; private set; }

    /// <summary>A short line that fades by itself; replaces the one before.</summary>
    public static void ShowThirdLevelTip(string text)
    {
        // Also true when the earlier toast has been destroyed; without a template nothing is
        // shown.
        if (!toast.Alive())
        {
            if (ResMgr.Load<SceneObject>(ToastTemplate) is not { } template) return;
            toast = Scenes.Clone(template, UIMgr.UIRoot);
            toast.Get<Canvas>()!.Camera = UIMgr.UICamera;
        }

        // Left running, the earlier sequence would go on fading the same group and switch off the
        // new text at its end.
        toastAnimation?.Kill();
        toast.Active = true;
        toast.GetBelow<Label>()!.Text = text;
        WidgetGroup group = toast.GetBelow<WidgetGroup>()!;
        group.Alpha = 1;
        toastAnimation = Tweens.Sequence().AppendInterval(ToastTime).Append(group.FadeTo(0, FadeTime));
        toastAnimation.SetUnscaled().OnComplete(() => toast.Active = false);
    }

    /// <summary>Pops a bubble up, holds it for a while and fades it away.</summary>
    public static void PlayDialogAnimation_All(Transform dialog)
    {
        WidgetGroup group = dialog.Object.GetOrAdd<WidgetGroup>();
        // Finds the earlier run through the target set below, so that two sequences do not drive
        // the same scale and alpha.
        Tweens.Kill(dialog);
        dialog.Object.Active = true;
        dialog.LocalScale = new(0.5f);
        group.Alpha = 0;
        Tweens.Sequence()
            .Append(dialog.ScaleTo(1.1f, 0.1f)).Join(group.FadeTo(1, 0.1f))
            .Append(dialog.ScaleTo(1, 0.13f))
            .AppendInterval(1.5f)
            .Append(group.FadeTo(0, 0.16f))
            .SetTarget(dialog)
            .OnComplete(() => dialog.Object.Active = false);
    }

    /// <summary>Ends every running animation.</summary>
    public static void Clear()
    {
        ClearAnimation();
        toastAnimation = null;
        // Switched off directly, whatever point its fade had reached; the object stays for the
        // next text.
        if (toast.Alive()) toast.Active = false;
    }

    protected override void OnCreated() => Instance = this;
}
