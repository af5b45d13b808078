namespace Ravok.Game;

/// <summary>Keys that press the button: escape for the cross of a window, enter for what it is there for.</summary>
public sealed class ButtonKey : Component
{
    /// <summary>Seconds in which nobody reads what his last enter has brought.</summary>
    const float DoublePress = 0.3f;

    static readonly List<ButtonKey> shown = [];
    static bool wasWriting;
    static float lastEnter = float.NegativeInfinity;

    [Authored] public Key[] keys = [Key.Escape];

    static ButtonKey() => StaticState.OnReset(() =>
    {
        shown.Clear();
        wasWriting = false;
        lastEnter = float.NegativeInfinity;
    });

    /// <summary>Once a frame. True when escape has found a button that the player could have clicked: one covered by other windows doesn't count.</summary>
    public static bool Step()
    {
        // The key that ends writing is not meant for the window.
        bool writing = wasWriting;
        wasWriting = InputField.Focused != null;
        bool isMeant = Clock.RealTime - lastEnter > DoublePress;
        if (Input.WentDown(Key.Enter) && (writing || isMeant && Press(Key.Enter))) lastEnter = Clock.RealTime;
        return Input.WentDown(Key.Escape) && (writing || Press(Key.Escape));
    }

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    static bool Press(Key key)
    {
        for (int i = shown.Count - 1; i >= 0; i--)
            if (shown[i].keys.Contains(key) && shown[i].Get<Button>() is { CanInteract: true } && PointerRouter.Click(shown[i].Object)) return true;
        return false;
    }
}
