using Raylib_cs;

namespace Ravok.Engine;

/// <summary>The window's size and whether it fills the screen: as the player sets them, and the same at the next start.</summary>
sealed class WindowShape
{
    const int LeastWidth = 640, LeastHeight = 360;

    /// <summary>Seconds without a change after which the player has let go of the window's edge.</summary>
    const double Rest = 0.5;

    readonly string? file;
    bool fullScreen, maximized, altPressed;
    double saveAt = double.MaxValue;

    public WindowShape(LoopOptions options)
    {
        (Width, Height, file) = (options.Width, options.Height, options.ShapeFile);
        if (Saved()?.Split(' ') is not [var w, var h, var mode] || !int.TryParse(w, out int width) || !int.TryParse(h, out int height)) return;
        (Width, Height) = (Math.Clamp(width, LeastWidth, 8192), Math.Clamp(height, LeastHeight, 8192));
        (fullScreen, maximized) = (mode == "full", mode == "maximized");
    }

    /// <summary>Of the plain window, also while it fills the screen.</summary>
    public int Width { get; private set; }

    /// <inheritdoc cref="Width"/>
    public int Height { get; private set; }

    bool AltHeld => Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt) || altPressed;

    /// <summary>Sees every key that goes down, in order; true for those that switch the full screen and so are none of the game's.</summary>
    public bool Takes(KeyboardKey key)
    {
        altPressed |= key is KeyboardKey.LeftAlt or KeyboardKey.RightAlt;
        if (key != KeyboardKey.F11 && !(key is KeyboardKey.Enter or KeyboardKey.KpEnter && AltHeld)) return false;
        fullScreen = !fullScreen;
        Raylib.ToggleBorderlessWindowed();
        saveAt = Raylib.GetTime() + Rest;
        return true;
    }

    /// <summary>Once the window is open.</summary>
    public void Apply()
    {
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        int monitor = Raylib.GetCurrentMonitor(), widest = Raylib.GetMonitorWidth(monitor), highest = Raylib.GetMonitorHeight(monitor);
        // The last run may have had a larger screen.
        if (file is not null && widest > 0 && (Width > widest || Height > highest)) Raylib.SetWindowSize(Math.Min(Width, widest), Math.Min(Height, highest));
        if (fullScreen) Raylib.ToggleBorderlessWindowed();
        else if (maximized) Raylib.MaximizeWindow();
    }

    public void Follow()
    {
        altPressed = false;
        if (Raylib.IsWindowResized()) saveAt = Raylib.GetTime() + Rest;
        if (Raylib.GetTime() < saveAt || file is null) return;
        saveAt = double.MaxValue;
        maximized = Raylib.IsWindowMaximized();
        if (!fullScreen && !maximized) (Width, Height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        try
        {
            Files.Replace(file, $"{Width} {Height} {(fullScreen ? "full" : maximized ? "maximized" : "plain")}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's size is not saved: {e.Message}");
        }
    }

    string? Saved()
    {
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
