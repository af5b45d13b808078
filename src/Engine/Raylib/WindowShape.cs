using System.Numerics;
using Raylib_cs;

namespace Ravok.Engine;

/// <summary>The window's size and whether it fills the screen: as the player sets them, and the same at the next start.</summary>
sealed class WindowShape
{
    const int LeastWidth = 640, LeastHeight = 360;

    /// <summary>Seconds without a change after which the player has let go of the window's edge.</summary>
    const double Rest = 0.5;

    /// <summary>The share of the screen that leaves room for a title and a task bar.</summary>
    const float RoomyShare = 0.88f;

    readonly string? file;

    /// <summary>The player has not chosen a size yet. A script counts on the pixels that it has asked for.</summary>
    readonly bool adapts;
    bool fullScreen, maximized, altPressed;
    (int, int) lastSize;
    double saveAt = double.MaxValue;

    public WindowShape(LoopOptions options)
    {
        (Width, Height, file) = (options.Width, options.Height, options.ShapeFile);
        adapts = file is not null && options.Driver is null;
        if (Saved()?.Split(' ') is not [var w, var h, var mode] || !int.TryParse(w, out int width) || !int.TryParse(h, out int height)) return;
        adapts = false;
        (Width, Height) = (Math.Clamp(width, LeastWidth, 8192), Math.Clamp(height, LeastHeight, 8192));
        (fullScreen, maximized) = (mode == "full", mode == "maximized");
    }

    /// <summary>Of the plain window, also while it fills the screen.</summary>
    public int Width { get; private set; }

    /// <inheritdoc cref="Width"/>
    public int Height { get; private set; }

    bool AltHeld => altPressed || Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt)
        || InputMethod.WasHeld(KeyboardKey.LeftAlt);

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
        lastSize = (Width, Height);
        if (file is not null) FitScreen();
        if (fullScreen) Raylib.ToggleBorderlessWindowed();
        else if (maximized) Raylib.MaximizeWindow();
    }

    public void Follow()
    {
        altPressed = false;
        if (fullScreen) FollowFocus();
        (int, int) size = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        if (size != lastSize) (lastSize, saveAt) = (size, Raylib.GetTime() + Rest);
        if (Raylib.GetTime() < saveAt || file is null) return;
        saveAt = double.MaxValue;
        maximized = Raylib.IsWindowMaximized();
        if (!fullScreen && !maximized) (Width, Height) = size;
        try
        {
            Files.Replace(file, $"{Width} {Height} {(fullScreen ? "full" : maximized ? "maximized" : "plain")}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's size is not saved: {e.Message}");
        }
    }

    /// <summary>A first window grows with the density of the screen. None is larger than the screen, which may be another than last time.</summary>
    void FitScreen()
    {
        int monitor = Raylib.GetCurrentMonitor();
        Vector2 screen = new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)), size = new(Width, Height);
        if (screen.X <= 0 || !adapts && size.X <= screen.X && size.Y <= screen.Y) return;
        float density = adapts && !OperatingSystem.IsMacOS() ? Math.Max(1, Raylib.GetWindowScaleDPI().X) : 1;
        float scale = Math.Min(density, RoomyShare * Math.Min(screen.X / size.X, screen.Y / size.Y));
        if (scale == 1) return;
        size *= scale;
        (Width, Height) = ((int)size.X, (int)size.Y);
        Vector2 corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize(Width, Height);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    /// <summary>A full screen lies above all other windows, and would hide the one that the player switches to.</summary>
    static void FollowFocus()
    {
        bool focused = Raylib.IsWindowFocused();
        if (focused == Raylib.IsWindowState(ConfigFlags.TopmostWindow)) return;
        if (focused) Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        else Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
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
