namespace Ravok.Game;

public enum TimeType
{
    /// <summary>The time is that of a full bar; shorter ways take less.</summary>
    AllAnimationTime = 0,

    /// <summary>Every way takes the time.</summary>
    OnceAnimationTime = 1,
}

/// <summary>A bar that runs to its new value. Values above 1 go on from the start: a bar that fills three times shows three levels gained.</summary>
public sealed class APSlider : BindableComponent
{
    const float Length = 300, Breadth = 40;

    [Authored] public EaseType easeType;
    [Authored] public TimeType timeType;

    /// <summary>The place that a full bar takes.</summary>
    [Authored] public WidgetRect foreArea = null!;
    [Authored] public Image foreground = null!;

    /// <summary>Seconds.</summary>
    [Authored] public float Time = 1;
    [Authored] public ScrollDirection direction;

    /// <summary>Runs to a new value; else it jumps.</summary>
    [Authored] public bool isDynamic;

    /// <summary>An animation has run to its end.</summary>
    public Action? Event_OnAnimationCompleted;

    /// <summary>The bar has passed a whole number.</summary>
    public Action<float>? Event_OnValueReachMax;

    float value, timer, animationTime, lastValue;
    bool isPlaying;

    /// <summary>Where the bar runs to; 1 is full.</summary>
    public float Value { get => value; set => SetValue(value); }

    /// <summary>What it shows now.</summary>
    public float CurrentValue { get; private set; }

    /// <summary>Setting it lays the bar out anew.</summary>
    public ScrollDirection Direction
    {
        get => direction;
        set
        {
            direction = value;
            foreground.Rect.HangOnStart(value);
            Rect.SetSize(IsHorizontal ? new(Length, Breadth) : new(Breadth, Length));
            CurrentValue = lastValue = this.value;
            SetForegroundSize(this.value);
        }
    }

    bool IsHorizontal => direction is ScrollDirection.LeftToRight or ScrollDirection.RightToLeft;

    public void Initialize() => SetForegroundSize(LimitPercent(CurrentValue));

    public float GetCurrentValue() => CurrentValue;

    public void SetValueWithOutAnimation(float value)
    {
        isPlaying = false;
        this.value = CurrentValue = lastValue = value;
        SetForegroundSize(value);
    }

    public void Pause() => isPlaying = false;

    public void Play() => isPlaying = true;

    protected override void Update()
    {
        if (!isPlaying) return;
        timer += Clock.Delta;
        if (animationTime <= 0 || timer > animationTime)
        {
            bool ran = animationTime > 0;
            isPlaying = false;
            timer = 0;
            SetForegroundSize(LimitPercent(value));
            CurrentValue = value;
            if (ran) Event_OnAnimationCompleted?.Invoke();
            return;
        }

        float shown = EaseUtil.EasingMethod(timer, lastValue, value - lastValue, animationTime, easeType);
        SetForegroundSize(LimitPercent(shown));
        bool passed = (int)shown != (int)CurrentValue;
        CurrentValue = shown;
        if (passed) Event_OnValueReachMax?.Invoke(shown);
    }

    void SetValue(float value)
    {
        this.value = value;
        if (!isDynamic)
        {
            SetForegroundSize(LimitPercent(value));
            CurrentValue = value;
            return;
        }

        lastValue = CurrentValue;
        animationTime = timeType == TimeType.OnceAnimationTime ? Time : MathF.Abs(value - CurrentValue) * Time;
        isPlaying = true;
        timer = 0;
    }

    static float LimitPercent(float value) => value > 1 ? value - (int)value : MathF.Max(0, value);

    void SetForegroundSize(float share)
    {
        if (foreground.Mode == ImageMode.Filled) foreground.FillAmount = share;
        else foreground.Rect.SizeDelta = IsHorizontal ? new(share * foreArea.Width, 0) : new(0, share * foreArea.Height);
    }
}
