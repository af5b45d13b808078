/*
 * Keeps the settings and the pending request of a panel's animation and decides when it plays.
 * PlayAnimation goes through InitBeforePlay, which resets what belongs to one animation and raises
 * startPlayAnimation; setters called afterwards adjust fields and slots, and Update counts the
 * delay and then calls Play. Three arrays are indexed by ChangeEnum: the values for the next
 * animation, the standing values behind them and the switches of the channels. The ease, the
 * mask's sprite and its click callback outlast an animation, while the start, end and update
 * callbacks are cleared by the next accepted request.
 */
namespace Ravok.Game;

public enum UIAnimationEnum
{
    Appear = 0,
    Hide = 1,
}

public enum UIAnimationDirEnum
{
    Center = 0,
    Up = 1,
    Down = 2,
    Left = 3,
    Right = 4,

    /// <summary>From where the panel stands.</summary>
    PlayerSet = 5,
}

public enum UIAnimationType
{
    TweeningEase = 0,
    AnimationCurve = 1,
}

/// <summary>What an animation changes on the panel and behind it.</summary>
public enum ChangeEnum
{
    /// <summary>
    /// These numbers are indexes into animationDic, animationList and animationSwitchDic, so a new
    /// entry needs a place in all three.
    /// </summary>
    Move = 0,
    MaskAlpha = 1,
    Scale = 2,
    Rotation = 3,
    Alpha = 4,
}

/// <summary>Time and values of one <see cref="ChangeEnum"/>.</summary>
public sealed class AnimationData(float animationTime, float startValue, float overValue)
{
    public float animationTime = animationTime;
    public float startValue = startValue;
    public float overValue = overValue;
}

/// <summary>
/// Brings a window's panel in over a dimmed background and out again: popping in the middle or sliding from a side. Asked for through
/// <see cref="TransformExpansion"/>, whose further calls still shape the animation asked for last.
/// </summary>
public sealed partial class UIAnimation : Component
{
    public const float INIT_MASK_MAX_ALPHA = 0.8f, INIT_ANIMATION_TIME = 0.25f;

    const float ShortestDelay = 0.01f;

    /// <summary>
    /// Only red, green and blue count, as PlayMask sets the alpha itself.
    /// </summary>
    static readonly Color MaskColor = ColorUtil.ParseHexString("#030307");

    /// <summary>Values given for the next animation; each is used up by it.</summary>
    readonly AnimationData?[] animationDic = new AnimationData?[5];

    /// <summary>What a setter that gives only a part takes the rest from. It changes these values for good.</summary>
    readonly AnimationData[] animationList =
    [
        new(INIT_ANIMATION_TIME, 0, 1), new(INIT_ANIMATION_TIME, 0, 1), new(INIT_ANIMATION_TIME,
            0, 360), new(INIT_ANIMATION_TIME, 0, 1), new(INIT_ANIMATION_TIME, 0, 1),
    ];

    /// <summary>Null while nobody has touched the switch.</summary>
    readonly bool?[] animationSwitchDic = [true, true, null, false, true];

    /// <summary>The dimmed background was tapped.</summary>
    public Action? Event_MaskDown;
    /// <summary>
    /// Follows the main tween, as Event_Over does. Both hold what was set last and are emptied by
    /// an accepted request.
    /// </summary>
    public Action? Event_Start;
    public Action? Event_Over;

    /// <summary>How far the animation is, 0 to 1.</summary>
    public Action<float>? Event_Update;

    WidgetGroup group = null!;
    /// <summary>
    /// Either given through InitAnimation or made by HasMask. It is an object beside the panel and
    /// can be gone before it, hence the Alive checks.
    /// </summary>
    Image? maskObject;
    Sprite? maskSprite;
    Color maskColor;
    UIAnimationType animationType;
    Curve? useCurve;
    Ease useEase = Ease.Linear;
    /// <summary>
    /// Starts as Appear, so a first Hide is not taken for a repeated one.
    /// </summary>
    UIAnimationEnum currentState;
    UIAnimationDirEnum derType;
    float animationTime = INIT_ANIMATION_TIME, delayTime, timer;
    /// <summary>
    /// startPlayAnimation is true from the request until Update hands over to Play. Finish reads it
    /// to notice that a callback has asked for a new animation.
    /// </summary>
    bool hasMask, startPlayAnimation, followsGameTime;
    /// <summary>
    /// currentTweener is no tween of its own but the scale or the slide, whichever carries the
    /// callbacks.
    /// </summary>
    Tween? currentTweener, currentScaleTweener, currentMaksTweener, groupTweener, currentMoveTweener, currentRotationTweener;

    /// <summary>The next animation dims what is behind the panel.</summary>
    public bool HasMask
    {
        get => hasMask;
        set
        {
            hasMask = value;
            // Made on first need, as a sibling of the panel, so the panel must already hang in its
            // place. Turning the mask off keeps the picture for later.
            if (value && !maskObject.Alive()) maskObject = CreateMask();
        }
    }

    /// <summary>Dims the background with this picture instead of one of its own.</summary>
    public void InitAnimation(Image? mask)
    {
        // Null leaves a mask that is already there untouched.
        if (mask == null) return;
        maskObject = mask;
        mask.Object.Active = false;
    }

    public void PlayAnimation(UIAnimationEnum playState) => PlayAnimation(playState, UIAnimationDirEnum.Center);

    public void PlayAnimation(UIAnimationEnum playState, UIAnimationDirEnum der) => InitBeforePlay(playState, der, INIT_ANIMATION_TIME, true);

    /// <summary>In no time at all the panel just goes away.</summary>
    public void PlayAnimation(UIAnimationEnum playState, UIAnimationDirEnum der, float animationTime, bool hasMask)
    {
        if (animationTime == 0) Object.Active = false;
        else InitBeforePlay(playState, der, animationTime, hasMask);
        // Hidden through the delay as well; PlayMask shows it when the animation really begins.
        if (maskObject.Alive()) maskObject.Object.Active = false;
    }

    /// <summary>Without animation.</summary>
    public void Hide()
    {
        // Recorded as hidden, so a Hide request that follows is passed over.
        currentState = UIAnimationEnum.Hide;
        // Drops a request that is still waiting, which would otherwise play in a later Update.
        startPlayAnimation = false;
        KillTweens();
        Object.Active = false;
        if (maskObject.Alive()) maskObject.Object.Active = false;
    }

    public void OnComplete(Action? callback) => Event_Over = callback;

    public void OnStart(Action? callback) => Event_Start = callback;

    public void OnUpdate(Action<float>? callback) => Event_Update = callback;

    public void SetEase(Ease ease)
    {
        animationType = UIAnimationType.TweeningEase;
        useEase = ease;
    }

    public void SetCurve(Curve curve)
    {
        animationType = UIAnimationType.AnimationCurve;
        useCurve = curve;
    }

    public void SetDelay(float time)
    {
        // Zero and negative times become 0.01. Play is reached only through Update, never from
        // within the request, which leaves room for the calls chained behind it.
        delayTime = MathF.Max(ShortestDelay, time);
        timer = 0;
    }

    /// <summary>
    /// Counts only between a request and its Play, since the next request writes the time anew.
    /// </summary>
    public void SetCurrencyTime(float time) => animationTime = time;

    public void SetAffectByTimeScale(bool affect) => followsGameTime = affect;

    public void SetMaskEnable(bool hasMask)
    {
        HasMask = hasMask;
        // Unlike hasMask, which each request sets, this switch keeps its value, so a window
        // without a mask stays without one on its next Appear.
        animationSwitchDic[(int)ChangeEnum.MaskAlpha] = hasMask;
        if (!hasMask && maskObject.Alive()) maskObject.Object.Active = false;
    }

    public void SetMaskCallBack(Action? callBack)
    {
        // Even a null callback turns the mask on.
        HasMask = true;
        Event_MaskDown = callBack;
    }

    public void SetMaskSprite(Sprite? sprite)
    {
        HasMask = true;
        // With null the picture keeps the sprite it has.
        maskSprite = sprite;
    }

    public void SetMaskColor(Color color)
    {
        HasMask = true;
        maskColor = color;
    }

    public void SetMaskAnimationTime(float time)
    {
        HasMask = true;
        GetData(ChangeEnum.MaskAlpha).animationTime = time;
    }

    public void SetMaskAlphaIntervalValue(float startValue, float endValue)
    {
        HasMask = true;
        // Leaves the switch alone on purpose: InitBeforePlay comes through here on Appear, and
        // turning the channel on would undo an earlier SetMaskEnable(false).
        SetInterval(ChangeEnum.MaskAlpha, startValue, endValue);
    }

    public void SetMoveIntervalValue(float startValue, float overValue) => SetSwitchedInterval(ChangeEnum.Move, startValue, overValue);

    public void SetScaleIntervalValue(float startValue, float overValue) => SetSwitchedInterval(ChangeEnum.Scale, startValue, overValue);

    public void SetScaleAnimtionTime(float time) => SetSwitchedTime(ChangeEnum.Scale, time);

    public void SetRotationIntervalValue(float startValue, float overValue) => SetSwitchedInterval(ChangeEnum.Rotation, startValue, overValue);

    public void SetRotationAnimtionTime(float time) => SetSwitchedTime(ChangeEnum.Rotation, time);

    public void SetAlphaIntervalValue(float startValue, float overValue) => SetSwitchedInterval(ChangeEnum.Alpha, startValue, overValue);

    public void SetAlphaAnimtionTime(float time) => SetSwitchedTime(ChangeEnum.Alpha, time);

    public void SetAnimationAttribute(ChangeEnum type, float startValue, float overValue, float time)
    {
        SetSwitchedInterval(type, startValue, overValue);
        // The call before has filled the slot, so this changes the same object.
        GetData(type).animationTime = time;
    }

    /// <summary>
    /// Puts the standing object itself in the slot, not a copy, so whatever is written to it
    /// becomes the fallback for later. After SetAlphaIntervalValue(0.5f, 1), a later animation
    /// given only an alpha time starts from 0.5 again.
    /// </summary>
    public AnimationData GetData(ChangeEnum type) => animationDic[(int)type] ??= animationList[(int)type];

    public void MaskDown() => Event_MaskDown?.Invoke();

    protected override void OnCreated() => group = Object.GetOrAdd<WidgetGroup>();

    protected override void Update()
    {
        if (startPlayAnimation)
        {
            // Unscaled whatever SetAffectByTimeScale says, so the delay runs on while the game
            // stands still.
            timer += Clock.UnscaledDelta;
            if (timer >= delayTime)
            {
                // Lowered before Play, so that one request plays once and Finish does not mistake
                // it for a new one.
                startPlayAnimation = false;
                timer = 0;
                Play(currentState);
            }
        }

        // Reports stop at 0.99: of 0.25 seconds the last comes before 0.2475. The listener
        // therefore never gets a full 1.
        if (currentTweener is { IsAlive: true } tween && Event_Update != null && tween.Elapsed / tween.Duration is < 0.99f and var share) Event_Update(share);
    }

    /// <summary>
    /// Also covers a panel that is switched off in mid-animation and does not get to Finish, so it
    /// does not come back still marked as leaving.
    /// </summary>
    protected override void OnDisabled()
    {
        group.Leaving = false;
        group.RestingScale = 0;
    }

    /// <summary>
    /// Running tweens would go on changing a panel that is gone.
    /// </summary>
    protected override void OnDestroyed() => KillTweens();

    void InitBeforePlay(UIAnimationEnum playState, UIAnimationDirEnum der, float time, bool withMask)
    {
        HasMask = withMask;
        animationTime = time;
        if (der != UIAnimationDirEnum.Center) Transform.LocalScale = Vector3.One;
        derType = der;
        // A repeated Hide leaves the first one and its callbacks alone, so a callback chained to
        // the second replaces that of the first. Mask, time and direction have been overwritten by
        // then.
        if (playState == UIAnimationEnum.Hide && currentState == UIAnimationEnum.Hide) return;

        currentState = playState;
        // The second half of a double click would buy or send once more.
        group.Leaving = playState == UIAnimationEnum.Hide && Object.ActiveInHierarchy;
        startPlayAnimation = true;
        group.RestingScale = 1;
        SetDelay(0);
        if (playState == UIAnimationEnum.Hide)
        {
            // Overrides withMask: the background clears as the panel starts to go, unless a mask
            // setter follows.
            HasMask = false;
        }
        else
        {
            // Forgets a curve but not the last Ease, which stays in useEase. A Hide keeps both, so
            // a panel can leave the way it came.
            animationType = UIAnimationType.TweeningEase;
            Object.Active = true;
            // Small and transparent during the delay, so that the panel does not flash up at full
            // size before its tweens exist.
            Transform.LocalScale = new(0.1f);
            group.Alpha = 0;
            maskColor = MaskColor;
            // Even when none was asked for: a window without one says so with SetMaskEnable afterwards.
            SetMaskAlphaIntervalValue(0, INIT_MASK_MAX_ALPHA);
        }

        // Stops the previous animation before its callbacks are dropped. Event_MaskDown is kept.
        KillTweens();
        Event_Start = Event_Over = null;
        Event_Update = null;
    }

    void SetInterval(ChangeEnum type, float startValue, float overValue)
    {
        AnimationData data = GetData(type);
        data.startValue = startValue;
        data.overValue = overValue;
    }

    void SetSwitchedInterval(ChangeEnum type, float startValue, float overValue)
    {
        // Giving a value is also the order to run the channel: it wakes Rotation, which is off by
        // default, and adds scaling to a slide.
        animationSwitchDic[(int)type] = true;
        SetInterval(type, startValue, overValue);
    }

    void SetSwitchedTime(ChangeEnum type, float time)
    {
        animationSwitchDic[(int)type] = true;
        GetData(type).animationTime = time;
    }

    void KillTweens()
    {
        currentTweener?.Kill();
        currentScaleTweener?.Kill();
        currentMaksTweener?.Kill();
        groupTweener?.Kill();
        currentMoveTweener?.Kill();
        currentRotationTweener?.Kill();
        // Emptied as well as killed, so Update finds no tween to report on until Play makes new
        // ones.
        currentTweener = currentScaleTweener = currentMaksTweener = groupTweener = currentMoveTweener = currentRotationTweener = null;
    }
}
