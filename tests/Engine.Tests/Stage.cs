/*
 * Lets tests act on an interface as a player would, with drawing recorded instead of shown. The
 * constructor puts the recording Sheet into Devices.Graphics, then makes the camera and one
 * canvas, which Widget and Add fill. The input helpers write into Window.Next and then step the
 * loop, so a frame has run with that input when they return. The places they take are canvas units
 * from the middle of the screen, which At turns into window pixels.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

/// <summary>An interface camera far below the world with a screen canvas before it, and a player's hands.</summary>
public abstract class Stage : Headless
{
    /// <summary>Keeps what the last frame drew, in pixels around the middle of the screen.</summary>
    protected sealed class Sheet : IGraphics
    {
        public List<Rect> Quads { get; } = [];

        /// <summary>Square pixels covered.</summary>
        public float Area { get; private set; }

        public uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels) => 1;
        public void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels) { }
        public void DeleteTexture(uint id) { }

        public void Clear(Color color)
        {
            Quads.Clear();
            Area = 0;
        }

        public byte[] ReadFrame(int width, int height) => [];

        public void Draw(DrawBatch batch, Vector2 scale)
        {
            // A scaled position runs from -1 to 1 across the window, so half the window's size
            // makes pixels of it: 0.5 in a window 800 wide lies 200 pixels from the middle.
            Vector2 pixels = scale * new Vector2(Devices.Window.Width, Devices.Window.Height) / 2;
            for (int i = 0; i < batch.Vertices.Length; i += 4)
            {
                Vector2 first = batch.Vertices[i].Position * pixels, low = first, high = first;
                for (int k = 1; k < 4; k++)
                {
                    Vector2 corner = batch.Vertices[i + k].Position * pixels, before = batch.Vertices[i + k - 1].Position * pixels;
                    low = Vector2.Min(low, corner);
                    high = Vector2.Max(high, corner);
                    // Adds the triangle of the first corner, the one before and this one. At k = 1
                    // two of them coincide and add nothing, so a quad counts as two triangles. A
                    // turned quad keeps its true area this way, while its Rect is only the upright
                    // box around it.
                    Area += MathF.Abs((before.X - first.X) * (corner.Y - first.Y) - (before.Y - first.Y) * (corner.X - first.X)) / 2;
                }
                Quads.Add(new(low.X, low.Y, high.X - low.X, high.Y - low.Y));
            }
        }
    }

    protected Stage()
    {
        Devices.Graphics = Paper;
        SceneObject eye = new("UICamera");
        eye.Transform.Position = new(0, -10000, -10);
        Camera = eye.Add<Camera>();
        Screen = NewCanvas("Screen");
    }

    protected Sheet Paper { get; } = new();
    protected Camera Camera { get; }
    protected WidgetRect Screen { get; }
    protected NoWindow Window => (NoWindow)Devices.Window;

    protected WidgetRect NewCanvas(string name, int order = 0)
    {
        SceneObject o = new(name, null, widget: true);
        Canvas canvas = o.Add<Canvas>();
        (canvas.Camera, canvas.SortingOrder) = (Camera, order);
        return o.Rect;
    }

    protected static WidgetRect Widget(string name, Transform parent, float x, float y, float width, float height)
    {
        WidgetRect rect = new SceneObject(name, parent, widget: true).Rect;
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect;
    }

    /// <summary>A widget with a graphic, and its component of the type asked for.</summary>
    protected static T Add<T>(string name, Transform parent, float x = 0, float y = 0, float width = 100, float height = 100) where T : Component, new()
    {
        SceneObject o = Widget(name, parent, x, y, width, height).Object;
        // A type derived from Graphic is its own graphic; for others an Image is there before the
        // component is added.
        if (!typeof(T).IsSubclassOf(typeof(Graphic))) o.Add<Image>();
        return o.Add<T>();
    }

    /// <summary>The screen point of a place on the canvas, from its middle.</summary>
    protected Vector2 At(float x, float y) =>
        new(Window.Width / 2f + x * Screen.Object.Get<Canvas>()!.ScaleFactor, Window.Height / 2f + y * Screen.Object.Get<Canvas>()!.ScaleFactor);

    /// <summary>
    /// Leaves Buttons untouched. With a scale factor of 2 and a window of 800 by 600, (10, 0)
    /// becomes the pixel (420, 300).
    /// </summary>
    protected void Point(float x, float y)
    {
        Window.Next.Pointer = At(x, y);
        Loop.Step();
    }

    protected void Press(float x, float y)
    {
        Window.Next.Pointer = At(x, y);
        Window.Next.Buttons = 1;
        Loop.Step();
    }

    protected void Release()
    {
        Window.Next.Buttons = 0;
        Loop.Step();
    }

    /// <summary>
    /// Takes two frames, one with the button down and one with it up; the release sets no new
    /// pointer place.
    /// </summary>
    protected void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    protected void Type(string text)
    {
        Window.Next.Strokes.Add(new(Key.None, text));
        Loop.Step();
    }

    protected void Hit(params ReadOnlySpan<Key> keys)
    {
        foreach (Key key in keys)
        {
            // Each key is one bit, so its number must stay below 64: the shift uses only the
            // lowest six bits of its count. Several keys go down in the same frame, their strokes
            // in the order given.
            Window.Next.Keys |= 1ul << (int)key;
            Window.Next.Strokes.Add(new(key));
        }

        Loop.Step();
        // A second frame without keys lets them go, so that a later Hit of the same key starts
        // from a released one.
        Window.Next.Keys = 0;
        Loop.Step();
    }
}
