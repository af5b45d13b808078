namespace Ravok.Game;

/// <summary>A bar that runs to its new value instead of jumping.</summary>
public sealed partial class APSlider : BindableComponent
{
    [Authored] public WidgetRect foreArea = null!;
    [Authored] public Image foreground = null!;

    /// <summary>Seconds for the whole length.</summary>
    [Authored] public float Time = 1;

    float target;

    /// <summary>Where the bar runs to; 1 is full.</summary>
    public float Value { get => target; set => target = value; }

    /// <summary>What it shows now.</summary>
    public float CurrentValue { get; private set; }

    public void Initialize() => Show(CurrentValue);

    public void SetValueWithOutAnimation(float value) => Show(target = value);

    protected override void Update()
    {
        if (CurrentValue == target) return;
        float step = Clock.Delta / Time;
        Show(CurrentValue + Math.Clamp(target - CurrentValue, -step, step));
    }

    void Show(float value)
    {
        CurrentValue = value;
        foreground.Rect.SetWidth(Math.Clamp(value, 0, 1) * foreArea.Width);
    }
}
