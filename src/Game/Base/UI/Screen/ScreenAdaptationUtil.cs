namespace Ravok.Game;

public enum ScreenOrientation
{
    LandscapeLeft = 3,
    LandscapeRight = 4,
}

/// <summary>Keeps a panel clear of the screen's cutouts and round corners, and from growing too wide or too high.</summary>
public sealed class ScreenAdaptationUtil : Component
{
    public const float SCREEN_DESIGN_WIDTH = 1334, SCREEN_DESIGN_HEIGHT = 750;
    public const float DESIGN_ASPECT = 1.7786666f, MAX_ASPECT = 2.2777777f, MIN_ASPECT = 1.071578f;

    const float NoInset = 0.1f;

    static readonly List<ScreenAdaptationUtil> screenAdaptationUtils = [];

    /// <summary>A phone with a cutout, as shares of its screen.</summary>
    static readonly Rect testDevice = new(141 / 2532f, 63 / 1170f, 2250 / 2532f, 1107 / 1170f);
    static bool isTest, canPrintLog = true;

    /// <summary>Added to insets: y left, w right, z below.</summary>
    [Authored] public Vector4 customPatch;

    /// <summary>The panel was laid out.</summary>
    public Action<WidgetRect>? Event_AdaptationChange;

    ScreenOrientation orientation;
    Vector2 screen;

    static ScreenAdaptationUtil() => StaticState.OnReset(() =>
    {
        screenAdaptationUtils.Clear();
        isTest = false;
        canPrintLog = true;
    });

    /// <summary>What the system reports; a desktop never turns its screen.</summary>
    public static ScreenOrientation CurrentOrientation => ScreenOrientation.LandscapeLeft;

    /// <summary>Lays every panel out for a device with a cutout, or for the real one.</summary>
    public static void TestAdaptation(bool isOn)
    {
        isTest = isOn;
        foreach (ScreenAdaptationUtil util in screenAdaptationUtils.ToArray())
            if (util.Alive()) util.AdjustUILayoutForNotch();
    }

    public void ForceRestAdjustUI()
    {
        if (!screenAdaptationUtils.Contains(this)) screenAdaptationUtils.Add(this);
        AdjustUILayoutForNotch();
    }

    /// <summary>The part of the screen that nothing covers, in pixels.</summary>
    public static Rect GetDeviceSafeArea()
    {
        float width = MathF.Max(Platform.ScreenWidth, Platform.ScreenHeight), height = MathF.Min(Platform.ScreenWidth, Platform.ScreenHeight);
        Rect area = Platform.SafeArea;
        string native = QZEngineCallNative.GetAndroidScreenSafeArea();
        if (canPrintLog) Log.Info($"androidRawSafeArea: {native}");
        int[] parts = [.. native.Split(',').Select(part => int.TryParse(part, out int value) ? value : 0)];
        if (parts.Length == 4)
        {
            int x = CurrentOrientation == ScreenOrientation.LandscapeRight ? parts[2] : parts[0], y = parts[3];
            float across = width - x - parts[2], down = height - y - parts[1];
            area = new(x, y, MathF.Max(across, down), MathF.Min(across, down));
            if (canPrintLog) Log.Info($"Android native safeArea: {area}");
        }

        canPrintLog = false;
        return area;
    }

    public void AdjustUILayoutForNotch()
    {
        orientation = CurrentOrientation;
        screen = new(Platform.ScreenWidth, Platform.ScreenHeight);
        if (screen.X <= 0 || screen.Y <= 0) return;
        Margins margins = MarginsOf(screen, isTest ? TestArea(screen) : GetDeviceSafeArea(), customPatch, orientation);
        Rect.Stretch();
        Rect.OffsetMin = new(margins.Left, margins.Bottom);
        Rect.OffsetMax = new(-margins.Right, -margins.Top);
        Event_AdaptationChange?.Invoke(Rect);
    }

    protected override void OnStarted() => ForceRestAdjustUI();

    static Rect TestArea(Vector2 screen) =>
        new(testDevice.X * screen.X, testDevice.Y * screen.Y, testDevice.Width * screen.X, testDevice.Height * screen.Y);

    protected override void OnDestroyed() => screenAdaptationUtils.Remove(this);

    protected override void Update()
    {
        // Players pull at a window, and phones are turned.
        if (orientation != CurrentOrientation || screen != new Vector2(Platform.ScreenWidth, Platform.ScreenHeight)) AdjustUILayoutForNotch();
    }

    /// <summary>Room to leave free at the canvas's edges, in canvas units.</summary>
    internal readonly record struct Margins(float Left, float Right, float Bottom, float Top);

    internal static Margins MarginsOf(Vector2 screen, Rect safeArea, Vector4 patch, ScreenOrientation orientation)
    {
        // A phone lies on its side when it is played on; a window may really be higher than wide, and has no cutouts.
        if (screen.Y > screen.X) return default;
        float aspect = screen.X / screen.Y;
        bool wide = aspect >= DESIGN_ASPECT, narrowed = false;
        float unit = wide ? SCREEN_DESIGN_HEIGHT / screen.Y : SCREEN_DESIGN_WIDTH / screen.X;
        Vector2 canvas = wide ? new(SCREEN_DESIGN_HEIGHT * aspect, SCREEN_DESIGN_HEIGHT) : new(SCREEN_DESIGN_WIDTH, SCREEN_DESIGN_WIDTH / aspect);
        Rect safe = new(safeArea.X * unit, safeArea.Y * unit, safeArea.Width * unit, safeArea.Height * unit);
        const float widest = SCREEN_DESIGN_HEIGHT * MAX_ASPECT, highest = SCREEN_DESIGN_WIDTH / MIN_ASPECT;
        if (wide && aspect >= MAX_ASPECT && safe.Width >= widest)
        {
            safe = safe with { X = safe.X + (safe.Width - widest) / 2, Width = widest };
            narrowed = true;
        }
        else if (!wide && aspect <= MIN_ASPECT && safe.Height >= highest)
        {
            safe = safe with { Y = safe.Y + (safe.Height - highest) / 2, Height = highest };
            narrowed = true;
        }

        float left = Patched(safe.X, patch.Y), right = Patched(canvas.X - safe.XMax, patch.W), bottom = Patched(safe.Y, patch.Z), top = canvas.Y - safe.YMax;
        if (orientation == ScreenOrientation.LandscapeRight) (left, right) = (right, left);
        if (wide && canvas.X - safe.Width <= NoInset) left = right = 0;
        if (!wide && canvas.Y - safe.Height <= NoInset) bottom = top = 0;
        return new(left, right, bottom, top);

        float Patched(float inset, float extra) => !narrowed && inset > NoInset ? inset + extra : inset;
    }
}
