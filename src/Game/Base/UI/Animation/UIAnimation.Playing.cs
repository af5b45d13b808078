/*
 * Builds the tweens of one request when Update has waited out its delay, and settles the panel at
 * their end. Play picks a main tween, the scale for Center and PlayerSet and otherwise the slide,
 * and hangs the easing, the start callback and Finish on it; rotation, alpha and mask run beside
 * it without being waited for. The channels take their values through Use, which empties the slot.
 * CreateMask makes the dimmed picture, whose UIAnimationMask passes taps back to MaskDown.
 */
namespace Ravok.Game;

// The tweens of one animation, a channel for each thing that changes.
public sealed partial class UIAnimation
{
    /// <summary>
    /// Steps of the two built-in scale sequences, in seconds. They do not follow the requested
    /// time: the pop takes 2 x 0.06666 + 2 x 0.09999, about 0.33, and the leap 0.16665 + 2 x
    /// 0.06666, about 0.3.
    /// </summary>
    const float PopTime = 0.06666f, SettleTime = 0.09999f, LeapTime = 0.16665f;
    const float HideFadeTime = 0.15f, MaskAppearTime = 0.13332f, MaskHideTime = 0.16665f;
    const float BeyondTheEdge = 100, MaskSize = 10_000;

    void Play(UIAnimationEnum playState)
    {
        bool appears = playState == UIAnimationEnum.Appear;
        SoundMgr.Instance?.Play(appears ? SoundDataEnum.sfx_ui_open : SoundDataEnum.sfx_ui_close);
        KillTweens();
        if (appears)
        {
            Transform.LocalEuler = Vector3.Zero;
            // Undoes what an earlier slide left behind; PlayerSet keeps the position.
            if (derType == UIAnimationDirEnum.Center) Rect.AnchoredPosition = Vector2.Zero;
        }

        if (derType is UIAnimationDirEnum.Center or UIAnimationDirEnum.PlayerSet)
        {
            currentTweener = PlayScale(appears);
        }
        else
        {
            // Null means that nobody asked for scaling. False counts as touched, so once a scale
            // was given, later slides run this channel too.
            if (animationSwitchDic[(int)ChangeEnum.Scale] != null)
            {
                PlayScale(appears);
                animationSwitchDic[(int)ChangeEnum.Scale] = false;
            }

            // The slide is the main tween even when a scale runs beside it, so the callbacks
            // follow the slide.
            currentTweener = PlayMove(appears);
        }

        if (animationType == UIAnimationType.AnimationCurve && useCurve != null) currentTweener.SetEase(useCurve);
        else currentTweener.SetEase(useEase);
        // The events are read when the tween fires, not now, so a callback replaced in the
        // meantime still counts.
        currentTweener.OnStart(() => Event_Start?.Invoke()).OnComplete(() => Finish(appears));

        if (animationSwitchDic[(int)ChangeEnum.Rotation] == true) PlayRotation(appears);
        if (animationSwitchDic[(int)ChangeEnum.Alpha] == true) PlayAlpha(appears);
        if (animationSwitchDic[(int)ChangeEnum.MaskAlpha] == true) PlayMask(appears);
    }

    void Finish(bool appears)
    {
        Event_Over?.Invoke();
        // Whoever was told may have shown the window again.
        if (startPlayAnimation) return;
        if (appears)
        {
            // The resting values are forced: a scale sent to 1.2 or an alpha sent to 0.5 jumps to
            // 1 here.
            Transform.LocalScale = Vector3.One;
            group.RestingScale = 0;
            group.Alpha = 1;
        }
        else
        {
            Object.Active = false;
        }
    }

    Tween PlayScale(bool appears)
    {
        AnimationData? data = Use(ChangeEnum.Scale);
        float time = data?.animationTime ?? animationTime;
        if (appears)
        {
            Object.Active = true;
            Transform.LocalScale = new(data?.startValue ?? 0.4f);
            // Without values the first step goes from 0.4 to 0.4, which is a short hold; then come
            // 0.99, a little too far at 1.04, and back to 1.
            currentScaleTweener = data != null ? Transform.ScaleTo(data.overValue, time) : Tweens.Sequence()
                .Append(Transform.ScaleTo(0.4f, PopTime)).Append(Transform.ScaleTo(0.99f, PopTime))
                .Append(Transform.ScaleTo(1.04f, SettleTime)).Append(Transform.ScaleTo(1, SettleTime));
        }
        else
        {
            // The pattern also holds for null, so a panel without values shrinks to 0.2 in the
            // given time. The end value is not read.
            currentScaleTweener = data is not { startValue: 1 } ? Transform.ScaleTo(0.2f, time) : Tweens.Sequence()
                .Append(Transform.ScaleTo(1.05f, LeapTime)).Append(Transform.ScaleTo(0.5f, PopTime)).Append(Transform.ScaleTo(0, PopTime));
        }

        return Timed(currentScaleTweener);
    }

    Tween PlayMove(bool appears)
    {
        animationSwitchDic[(int)ChangeEnum.Move] = false;
        AnimationData? data = Use(ChangeEnum.Move);
        bool upright = derType is UIAnimationDirEnum.Up or UIAnimationDirEnum.Down;
        float from = data?.startValue ?? 0, to = data?.overValue ?? 0;
        // InitBeforePlay left an appearing panel at a tenth of its size, and sliding alone would
        // not make it grow.
        Transform.LocalScale = Vector3.One;
        Rect.AnchoredPosition = upright ? new(0, from) : new(from, 0);
        // An end of 0 counts as not given, and the panel leaves by its side. On 1334 by 750 units
        // Up ends at 850, Down at -850, Right at 1434 and Left at -1434.
        if (!appears && to == 0)
        {
            Vector2 screen = Screen;
            to = (upright ? screen.Y : screen.X) + BeyondTheEdge;
            if (derType is UIAnimationDirEnum.Down or UIAnimationDirEnum.Left) to = -to;
        }

        // The requested time rules here; the time in the data is not read.
        return currentMoveTweener = Timed(upright ? Rect.AnchorPosYTo(to, animationTime) : Rect.AnchorPosXTo(to, animationTime));
    }

    void PlayRotation(bool appears)
    {
        animationSwitchDic[(int)ChangeEnum.Rotation] = false;
        if (Use(ChangeEnum.Rotation) is not { } data) return;
        if (appears)
        {
            Object.Active = true;
            Transform.LocalEuler = new(0, 0, data.startValue);
        }
        else
        {
            Log.Info($"{data.startValue} + {data.overValue}");
        }

        currentRotationTweener = Timed(Transform.LocalRotateTo(new(0, 0, data.overValue), data.animationTime, full: true));
    }

    void PlayAlpha(bool appears)
    {
        AnimationData? data = Use(ChangeEnum.Alpha);
        if (appears) group.Alpha = data?.startValue ?? 0;
        // Hiding starts from the present alpha, and its 0.15 seconds are over before the default
        // 0.25 of the shrinking.
        groupTweener = Timed(group.FadeTo(data?.overValue ?? (appears ? 1 : 0), appears ? data?.animationTime ?? animationTime : HideFadeTime));
    }

    void PlayMask(bool appears)
    {
        AnimationData? data = Use(ChangeEnum.MaskAlpha);
        if (!maskObject.Alive()) return;
        // A Hide request has cleared hasMask, so the mask goes at once unless a mask setter
        // chained after it turned it on again.
        maskObject.Object.Active = hasMask;
        if (!hasMask) return;
        float alpha = data?.overValue ?? (appears ? INIT_MASK_MAX_ALPHA : 0);
        if (maskSprite != null) maskObject.Sprite = maskSprite;
        if (appears) maskObject.Color = maskColor.WithAlpha(data?.startValue ?? 0);
        currentMaksTweener = Timed(maskObject.ColorTo(maskColor.WithAlpha(alpha), data?.animationTime ?? (appears ? MaskAppearTime : MaskHideTime)));
        // Otherwise the transparent picture would stay active and could go on taking taps.
        if (!appears) currentMaksTweener.OnComplete(() => maskObject.Object.Active = false);
    }

    AnimationData? Use(ChangeEnum type)
    {
        AnimationData? data = animationDic[(int)type];
        // Only the slot is emptied. The object stays in animationList with its values, where
        // GetData finds it again.
        animationDic[(int)type] = null;
        return data;
    }

    /// <summary>
    /// The flag is read when a tween is made, so a change does not reach one that is already
    /// running.
    /// </summary>
    Tween Timed(Tween tween) => tween.SetUnscaled(!followsGameTime);

    /// <summary>In canvas units.</summary>
    Vector2 Screen => Object.GetAbove<Canvas>()?.RootCanvas.Rect.Size ?? new(1334, 750);

    /// <summary>Directly behind the panel, over the whole screen, whatever shape the window is given later.</summary>
    Image CreateMask()
    {
        SceneObject o = new("Mask", Transform.Parent, widget: true) { Layer = Object.GetAbove<Canvas>()?.Object.Layer ?? Object.Layer };
        o.Rect.SizeDelta = new(MaskSize);
        // Taking the panel's own index moves the panel one place on, so the mask is drawn before
        // it.
        o.Transform.SiblingIndex = Transform.SiblingIndex;
        Image image = o.Add<Image>();
        image.Color = Color.Clear;
        o.Add<UIAnimationMask>().Animation = this;
        o.Active = false;
        return image;
    }
}

/// <summary>Tells the panel's animation that the dimmed background was tapped.</summary>
sealed class UIAnimationMask : Component, IPointerClick
{
    public UIAnimation? Animation;

    public void OnPointerClick(PointerEvent e) => Animation?.MaskDown();
}
