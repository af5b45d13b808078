namespace Ravok.Game;

public enum ResetType
{
    Manually = 0,
    Auto = 1,
}

/// <summary>A button that takes one click and then none for a while, or until it is told to.</summary>
public sealed class SButton : Button
{
    [Authored] public ResetType resetType;

    /// <summary>Seconds.</summary>
    [Authored] public float autoResetTime = 1;

    /// <summary>It has just closed, or opened again.</summary>
    public Action<SButton>? OnClickableChanged;

    float autoResetTimer;

    public bool clickable { get; private set; } = true;

    public override void OnPointerClick(PointerEvent e)
    {
        if (!clickable || !CanInteract) return;
        clickable = false;
        autoResetTimer = 0;
        OnClickableChanged?.Invoke(this);
        base.OnPointerClick(e);
    }

    public void ResetClickable()
    {
        clickable = true;
        OnClickableChanged?.Invoke(this);
    }

    protected override void Update()
    {
        if (clickable || resetType != ResetType.Auto) return;
        autoResetTimer += Clock.UnscaledDelta;
        if (autoResetTimer < autoResetTime) return;
        autoResetTimer = 0;
        ResetClickable();
    }
}
