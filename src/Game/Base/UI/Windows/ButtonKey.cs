namespace Ravok.Game;

/// <summary>Keys that press the button: escape for the cross of a window, enter for what it is there for.</summary>
public sealed class ButtonKey : Component
{
    /// <summary>Seconds in which nobody reads what his last enter has brought.</summary>
    const float DoublePress = 0.3f;

    static readonly List<ButtonKey> shown = [];
    static bool wasWriting;
    static float lastEnter = float.NegativeInfinity;

    /// <summary>What the last enter has pressed.</summary>
    static ButtonKey? entered;

    [Authored] public Key[] keys = [Key.Escape];

    /// <summary>Asks nothing and makes one more each time: quick presses are all meant.</summary>
    [Authored] public bool countsEach;

    static ButtonKey() => StaticState.OnReset(() =>
    {
        shown.Clear();
        wasWriting = false;
        lastEnter = float.NegativeInfinity;
        entered = null;
    });

    /// <summary>Once a frame. True when escape has found a button that the player could have clicked: one covered by other windows doesn't count.</summary>
    public static bool Step()
    {
        // The key that ends writing is not meant for the window.
        bool writing = wasWriting;
        wasWriting = InputField.Focused != null;
        if (Input.WentDown(Key.Enter))
        {
            entered = writing ? null : Press(Key.Enter);
            if (writing || entered is not null) lastEnter = Clock.RealTime;
        }

        return Input.WentDown(Key.Escape) && (writing || Press(Key.Escape) is not null);
    }

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    bool IsMeant(Key key) => key != Key.Enter || Clock.RealTime - lastEnter > DoublePress || countsEach && entered == this;

    static ButtonKey? Press(Key key)
    {
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            ButtonKey one = shown[i];
            if (one.keys.Contains(key) && one.IsMeant(key) && one.Get<Button>() is { CanInteract: true } && PointerRouter.Click(one.Object)) return one;
        }

        return null;
    }
}
