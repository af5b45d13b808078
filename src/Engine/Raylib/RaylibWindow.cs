using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ravok.Engine;

/// <summary>A native window of whatever shape the player gives it.</summary>
sealed unsafe class RaylibWindow : IWindow
{
    static readonly (KeyboardKey Native, Key Ours)[] keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.LeftShift, Key.LeftShift), (KeyboardKey.RightShift, Key.RightShift), (KeyboardKey.LeftControl, Key.LeftControl),
        (KeyboardKey.RightControl, Key.LeftControl), (KeyboardKey.LeftSuper, Key.LeftControl), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.A, Key.A),
        (KeyboardKey.C, Key.C), (KeyboardKey.F, Key.F), (KeyboardKey.G, Key.G), (KeyboardKey.H, Key.H), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X),
        (KeyboardKey.Z, Key.Z), (KeyboardKey.F1, Key.F1), (KeyboardKey.F2, Key.F2), (KeyboardKey.F3, Key.F3), (KeyboardKey.F11, Key.F11),
    ];

    const int MinimizedFrameRate = 10;

    // The numbers: no OpenGL at all, none of this version, none with a usable pixel format. What Windows' OpenGL says else has none of its own.
    static readonly string[] fatal = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545", "WGL: "];
    static bool opening;

    readonly List<KeyboardKey> pressed = [];
    readonly Queue<string> letters = [];
    readonly Queue<Stroke> strokes = [];
    readonly WindowShape shape;
    double lastPresent;

    RaylibWindow(WindowShape shape)
    {
        this.shape = shape;
        FollowSize();
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool IsFocused => Raylib.IsWindowFocused() && !ButtonEvents.WereTaken;
    public bool IsMinimized => Raylib.IsWindowMinimized();
    public bool CloseRequested => Raylib.WindowShouldClose();

    public float Dpi
    {
        get
        {
            int monitor = Raylib.GetCurrentMonitor(), millimetres = Raylib.GetMonitorPhysicalWidth(monitor);
            float dpi = millimetres > 0 ? Raylib.GetMonitorWidth(monitor) * 25.4f / millimetres : 0;
            return dpi is > 50 and < 800 ? dpi : 96 * Math.Max(1, Raylib.GetWindowScaleDPI().X);
        }
    }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Opens the window; null, once the player knows why, when there is no display or no usable driver.</summary>
    public static RaylibWindow? Open(LoopOptions options)
    {
        WindowShape shape = new(options);
        Raylib.SetTraceLogCallback(&Trace);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Only macOS measures windows in other units than pixels. Elsewhere the library's scaling mixes up the two after a change of size.
        ConfigFlags density = OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | density | (options.VSync ? ConfigFlags.VSyncHint : 0));
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or ""
            && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null or "")
        {
            Terminal.Complain("There is no display: neither DISPLAY nor WAYLAND_DISPLAY is set.", "没有显示器：DISPLAY 和 WAYLAND_DISPLAY 都没有设置。");
            return null;
        }
        opening = true;
        Raylib.InitWindow(shape.Width, shape.Height, options.Title);
        opening = false;
        if (!Raylib.IsWindowReady())
        {
            ComplainOfDriver();
            return null;
        }
        DisplayLoss.Watch();
        ClosedWindows.Watch();
        Raylib.SetExitKey(KeyboardKey.Null);
        ButtonEvents.Watch();
        shape.Apply();
        return new(shape);
    }

    public void Poll(DeviceInput input)
    {
        ButtonEvents.LookAhead();
        InputMethod.LookAhead();
        Raylib.PollInputEvents();
        shape.Follow();
        FollowSize();
        int held = Held(MouseButton.Left, 1) | Held(MouseButton.Right, 2) | Held(MouseButton.Middle, 4);
        input.Buttons = ButtonEvents.Next(held, out Vector2? place);
        input.Pointer = ToArea(place ?? Raylib.GetMousePosition());
        // Two fingers that stray sideways must not turn it.
        input.Wheel = Raylib.GetMouseWheelMoveV().Y;
        input.Touches.Clear();
        for (int i = 0; i < Raylib.GetTouchPointCount(); i++) input.Touches.Add(ToArea(Raylib.GetTouchPosition(i)));
        ReadStrokes();
        input.Strokes.Clear();
        // Enter and Escape may bring another field or window, for which the rest is meant.
        while (strokes.TryDequeue(out Stroke next))
        {
            input.Strokes.Add(next);
            if (next.Key is Key.Enter or Key.Escape) break;
        }

        input.Keys = 0;
        // A key that has come up within the frame counts as held for it.
        foreach ((KeyboardKey native, Key ours) in keys)
            if (Raylib.IsKeyDown(native) || Raylib.IsKeyReleased(native) || InputMethod.WasHeld(native)) input.Keys |= 1ul << (int)ours;
        foreach (Stroke stroke in input.Strokes) input.Keys |= 1ul << (int)stroke.Key;
    }

    /// <summary>Keeps to the target rate where the display does not.</summary>
    public void Present(bool drawn)
    {
        if (drawn) Raylib.SwapScreenBuffer();
        if (!IsMinimized) ScreenSaver.HoldOff(Raylib.GetTime());
        double period = 1.0 / (IsMinimized ? MinimizedFrameRate : Clock.TargetFrameRate), passed = Raylib.GetTime() - lastPresent;
        // A display that waits for its own refresh comes out close to the period; waiting here too would miss every other refresh.
        if (passed < period * 0.8 && !Clock.IsFake)
        {
            // The exact wait spends its last moments spinning.
            if (drawn) Raylib.WaitTime(period - passed);
            else Thread.Sleep(TimeSpan.FromSeconds(period - passed));
        }
        lastPresent = Raylib.GetTime();
    }

    public void Close()
    {
        ClosedWindows.StopWatching();
        Raylib.CloseWindow();
    }

    static int Held(MouseButton button, int bit) => Raylib.IsMouseButtonDown(button) ? bit : 0;

    /// <summary>
    /// The library lists keys and letters apart: each key that writes has made one letter. Letters left over come from a key that was held before.
    /// Where some are missing, the first keys have written none, as a dead key, or the first after Ctrl.
    /// </summary>
    void ReadStrokes()
    {
        pressed.Clear();
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
            if (!shape.Takes((KeyboardKey)code)) pressed.Add((KeyboardKey)code);
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed())
            if (System.Text.Rune.TryCreate(c, out System.Text.Rune rune)) letters.Enqueue(rune.ToString());
        int silent = pressed.Count(Writes) - letters.Count, control = pressed.FindIndex(static key => OursFor(key) == Key.LeftControl);
        foreach ((KeyboardKey native, Key ours) in keys)
            if (Raylib.IsKeyPressedRepeat(native) && !(silent < 0 && Writes(native))) strokes.Enqueue(new(ours, Repeats: true));
        for (; silent < 0; silent++) strokes.Enqueue(new(Key.None, letters.Dequeue()));
        for (int i = 0; i < pressed.Count; i++)
        {
            bool writes = Writes(pressed[i]) && (i < control || silent-- <= 0);
            strokes.Enqueue(new(OursFor(pressed[i]), writes && letters.TryDequeue(out string? letter) ? letter : ""));
        }
    }

    static Key OursFor(KeyboardKey key) => Array.Find(keys, pair => pair.Native == key).Ours;

    static bool Writes(KeyboardKey key) =>
        key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    /// <summary>In many sizes: a system that shrinks a large icon itself makes a ragged one of it.</summary>
    public static void SetIcon(Texture picture)
    {
        const int smallest = 16;
        byte[] all = new byte[Mipmaps.Length(picture.Width, picture.Height)];
        picture.ReadPixels().CopyTo(all, 0);
        Mipmaps.Fill(all, picture.Width, picture.Height);
        Raylib_cs.Image* icons = stackalloc Raylib_cs.Image[Mipmaps.Count(picture.Width, picture.Height)];
        int count = 0;
        fixed (byte* pixels = all)
        {
            byte* next = pixels;
            for (int width = picture.Width, height = picture.Height; Math.Min(width, height) >= smallest; width /= 2, height /= 2)
            {
                icons[count++] = new() { Data = next, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
                next += width * height * 4;
            }
            Raylib.SetWindowIcons(icons, count);
        }
    }

    Vector2 ToArea(Vector2 screen)
    {
        float scale = (float)Width / Math.Max(1, Raylib.GetScreenWidth());
        return new(screen.X * scale, Height - screen.Y * scale);
    }

    void FollowSize()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (width > 0 && height > 0) (Width, Height) = (width, height);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Trace(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
        if (!opening || !fatal.Any(message.Contains)) return;
        // The native library goes on without a window and runs into a null pointer: this is the last moment to end in good order.
        ComplainOfDriver();
        Environment.Exit(1);
    }

    static void ComplainOfDriver() => Terminal.Complain(
        "The game can't open its window: the display or its OpenGL 3.3 driver cannot be used. A newer driver for the graphics card may help.",
        "游戏无法打开窗口：显示器或显卡的 OpenGL 3.3 驱动不可用。更新显卡驱动也许可以解决。");
}
