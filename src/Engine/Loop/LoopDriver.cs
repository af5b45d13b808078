namespace Ravok.Engine;

/// <summary>Plays in a player's place, through the same window and the same input.</summary>
public interface ILoopDriver
{
    /// <summary>Whether this frame is drawn.</summary>
    bool WantsPicture => true;

    /// <summary>Whether the window counts as minimised, which takes a window manager otherwise.</summary>
    bool Minimizes => false;

    /// <summary>Whether somebody closes the window in this frame.</summary>
    bool Closes => false;

    /// <summary>Puts what it does with mouse and keys on top of what the devices say.</summary>
    void Feed(DeviceInput input);

    /// <summary>Called after each frame; may let time pass by <see cref="Loop.FastForward"/>.</summary>
    void BetweenFrames();
}

/// <summary>The real window, with a driver's hands on its input.</summary>
sealed class DrivenWindow(IWindow window, ILoopDriver driver) : IWindow
{
    public int Width => window.Width;
    public int Height => window.Height;
    public float Dpi => window.Dpi;

    /// <summary>A virtual screen has no window manager that would give the focus.</summary>
    public bool IsFocused => true;
    public bool IsMinimized => window.IsMinimized || driver.Minimizes;
    public bool IsSeen => window.IsSeen && driver.WantsPicture;
    public bool CloseRequested => window.CloseRequested || driver.Closes;
    public string Clipboard { get; set; } = "";

    public void Poll(DeviceInput input)
    {
        window.Poll(input);
        driver.Feed(input);
    }

    public void Present(bool drawn) => window.Present(drawn);

    public void Close() => window.Close();
}
