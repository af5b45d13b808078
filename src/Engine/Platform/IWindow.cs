using System.Numerics;

namespace Ravok.Engine;

/// <summary>The window behind one thin door. Sizes and points are pixels of the drawn area, from the bottom left.</summary>
public interface IWindow
{
    int Width { get; }
    int Height { get; }
    float Dpi { get; }
    bool IsFocused { get; }
    bool IsMinimized { get; }

    /// <summary>Whether a picture of this frame would be of use to anybody.</summary>
    bool IsSeen => !IsMinimized;

    /// <summary>The player asked to close the window.</summary>
    bool CloseRequested { get; }
    string Clipboard { get; set; }

    /// <summary>Takes in what happened to the window since the last call and fills in the devices' state.</summary>
    void Poll(DeviceInput input);

    /// <summary>Shows the finished frame, if it was drawn, and waits until the next one is due.</summary>
    void Present(bool drawn);

    void Close();
}

/// <summary>State of mouse, fingers and keyboard in one frame.</summary>
public sealed class DeviceInput
{
    public Vector2 Pointer;

    /// <summary>Mouse buttons held: bit 0 left, 1 right, 2 middle.</summary>
    public int Buttons;

    /// <summary>Notches since the last frame, up is positive.</summary>
    public float Wheel;

    public readonly List<Vector2> Touches = [];

    /// <summary>Keys held, bit n for the <see cref="Key"/> n.</summary>
    public ulong Keys;

    /// <summary>What was typed since the last frame, in the order in which the hand did it.</summary>
    public readonly List<Stroke> Strokes = [];
}

/// <summary>A key that went down or repeats while held, with what it wrote; without a key, letters that the system's input method committed.</summary>
public readonly record struct Stroke(Key Key, string Letters = "", bool Repeats = false);

/// <summary>No window at all: a size that stays, and input that only tests feed.</summary>
public sealed class NoWindow(int width, int height) : IWindow
{
    /// <summary>Copied into the frame's input at each poll.</summary>
    public DeviceInput Next { get; } = new();

    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public float Dpi => 96;
    public bool IsFocused { get; set; } = true;
    public bool IsMinimized { get; set; }
    public bool CloseRequested { get; set; }
    public string Clipboard { get; set; } = "";

    public void Poll(DeviceInput input)
    {
        input.Pointer = Next.Pointer;
        input.Buttons = Next.Buttons;
        input.Wheel = Next.Wheel;
        input.Keys = Next.Keys;
        input.Touches.Clear();
        input.Touches.AddRange(Next.Touches);
        input.Strokes.Clear();
        input.Strokes.AddRange(Next.Strokes);
        Next.Wheel = 0;
        Next.Strokes.Clear();
    }

    public void Present(bool drawn) { }

    public void Close() { }
}
