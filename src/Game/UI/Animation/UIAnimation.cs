namespace Ravok.Game;

public enum UIAnimationEnum
{
    Appear = 0,
    Hide = 1,
}

/// <summary>Pops a window's panel in over a dimmed background and shrinks it away again. Runs also while the game's time stands still.</summary>
public sealed class UIAnimation : Component
{
    const float Delay = 0.01f, AppearTime = 0.25f, HideTime = 0.1f, MaskAlpha = 0.8f;

    static readonly Color maskColor = new(3 / 255f, 3 / 255f, 7 / 255f);

    readonly List<Tween> running = [];
    Image? mask;
    WidgetGroup group = null!;
    Action? over;
    UIAnimationEnum state;
    bool requested;
    float waited;

    /// <summary>Dims the background with this picture instead of one of its own.</summary>
    public void SetMask(Image image)
    {
        mask = image;
        mask.Object.Active = false;
    }

    /// <summary>Starts very soon; what is chained to the request still counts. A second hiding in a row is ignored.</summary>
    public void PlayAnimation(UIAnimationEnum playState)
    {
        if (playState == UIAnimationEnum.Hide && state == UIAnimationEnum.Hide) return;
        state = playState;
        requested = true;
        waited = 0;
        over = null;
        KillTweens();
        if (playState != UIAnimationEnum.Appear) return;
        Object.Active = true;
        Transform.LocalScale = new(0.1f);
        group.Alpha = 0;
    }

    public void OnComplete(Action? action) => over = action;

    protected override void OnCreated() => group = Object.GetOrAdd<WidgetGroup>();

    protected override void Update()
    {
        if (!requested) return;
        waited += Clock.UnscaledDelta;
        if (waited < Delay) return;
        requested = false;
        Play();
    }

    protected override void OnDestroyed() => KillTweens();

    void Play()
    {
        SoundMgr.Instance?.Play(state == UIAnimationEnum.Appear ? SoundDataEnum.sfx_ui_open : SoundDataEnum.sfx_ui_close);
        KillTweens();
        if (state == UIAnimationEnum.Appear)
        {
            Transform.LocalScale = new(0.4f);
            Start(Tweens.Sequence()
                .Append(Transform.ScaleTo(0.4f, 0.06666f))
                .Append(Transform.ScaleTo(0.99f, 0.06666f))
                .Append(Transform.ScaleTo(1.04f, 0.09999f))
                .Append(Transform.ScaleTo(1, 0.09999f))
                .OnComplete(Finish));
            Start(group.FadeTo(1, AppearTime));
            Image dim = mask ??= CreateMask();
            dim.Object.Active = true;
            dim.Color = maskColor.WithAlpha(0);
            Start(dim.FadeTo(MaskAlpha, AppearTime));
        }
        else
        {
            if (mask.Alive()) mask.Object.Active = false;
            Start(Transform.ScaleTo(0.2f, HideTime).OnComplete(Finish));
            Start(group.FadeTo(0, HideTime));
        }
    }

    void Finish()
    {
        Action? done = over;
        over = null;
        if (state == UIAnimationEnum.Appear)
        {
            Transform.LocalScale = Vector3.One;
            group.Alpha = 1;
        }
        else
        {
            Object.Active = false;
        }

        done?.Invoke();
    }

    void Start(Tween tween) => running.Add(tween.SetUnscaled());

    void KillTweens()
    {
        foreach (Tween tween in running) tween.Kill();
        running.Clear();
    }

    /// <summary>Directly behind the panel and larger than any screen.</summary>
    Image CreateMask()
    {
        SceneObject o = new("Mask", Transform.Parent, widget: true) { Layer = Object.Layer };
        o.Rect.SizeDelta = new(2000, 2000);
        o.Transform.SiblingIndex = Transform.SiblingIndex;
        return o.Add<Image>();
    }
}

/// <summary>The window animation as a chain of calls on the panel.</summary>
public static class TransformExpansion
{
    /// <summary>The panel's animation dims the background with this picture.</summary>
    public static Transform SetUIAnimation(this Transform tagert, Image mask)
    {
        tagert.Object.GetOrAdd<UIAnimation>().SetMask(mask);
        return tagert;
    }

    public static Transform PlayUIAnimation(this Transform tagert, UIAnimationEnum playState)
    {
        tagert.Object.GetOrAdd<UIAnimation>().PlayAnimation(playState);
        return tagert;
    }

    /// <summary>After the animation has ended; replaces what was to run.</summary>
    public static Transform OnUIComplete(this Transform tagert, Action? action)
    {
        tagert.Object.GetOrAdd<UIAnimation>().OnComplete(action);
        return tagert;
    }

    public static void ClearChildren(this Transform target)
    {
        while (target.ChildCount > 0) Scenes.Destroy(target.GetChild(0).Object);
    }
}
