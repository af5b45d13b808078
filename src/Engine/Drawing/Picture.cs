using System.Numerics;

namespace Ravok.Engine;

/// <summary>Draws the frame: each camera's list, back to front.</summary>
public static class Picture
{
    static readonly DrawBatch batch = new() { IsView = true };

    static double lastShown;

    static Picture() => StaticState.OnReset(() =>
    {
        IsCovered = false;
        Interval = 0;
        lastShown = 0;
    });

    /// <summary>Set while something covers the screen, and what lies behind it shall be complete as soon as possible.</summary>
    public static bool IsCovered
    {
        get;
        set
        {
            if (field && !value) NativeHeap.EndOfStart();
            field = value;
        }
    }

    /// <summary>
    /// Above 0 the screen gets a new picture only after so many seconds, since hardly anything moves on it. The frames in between follow one
    /// another without a pause, and only bring to the GPU what the cameras see: so the game is sooner ready to be looked at.
    /// </summary>
    public static float Interval { get; set; }

    /// <summary>Whatever the last frame wanted to draw was there. Always so while nobody looks, or real time does not count.</summary>
    public static bool IsComplete => !Texture.AreOnTheirWay || Loop.IsHurrying || Clock.IsFake || !Devices.Window.IsSeen;

    /// <summary>Everything a camera sees at this moment, back to front.</summary>
    public static List<Renderer> InOrder(Camera camera)
    {
        DrawList.Settle();
        camera.DrawView.Update(camera.View);
        List<Renderer> order = [];
        for (int i = 0; i < camera.DrawView.Count; i++) order.Add(camera.DrawView[i]);
        return order;
    }

    /// <summary>The picture of the present frame as a PNG file.</summary>
    public static byte[] Save() => Texture.FromPixels(Pixels(), Devices.Window.Width, Devices.Window.Height).EncodePng();

    /// <summary>The same as rows of red, green, blue and alpha.</summary>
    public static byte[] Pixels()
    {
        Texture.WaitsForFiles = true;
        LabelSharpener.Step();
        Draw();
        Texture.WaitsForFiles = false;
        return Devices.Graphics.ReadFrame(Devices.Window.Width, Devices.Window.Height);
    }

    /// <summary>Whether the screen gets a picture in this frame.</summary>
    internal static bool IsDue()
    {
        // Frames that last exactly so long are for those who count them.
        if (Interval > 0 && Clock.PreciseRealTime - lastShown < Interval && !Clock.IsFake && Clock.CaptureFrameRate == 0) return false;
        lastShown = Clock.PreciseRealTime;
        return true;
    }

    /// <summary>False where there is nothing to draw on.</summary>
    /// <param name="onlyFetch">Brings the textures to the GPU and shows nothing.</param>
    internal static bool Draw(bool onlyFetch = false)
    {
        IGraphics graphics = Devices.Graphics;
        if (graphics is NoGraphics) return false;
        Texture.BeginFrame(graphics);
        GlyphPages.BeginFrame();
        DrawList.Settle();
        if (!onlyFetch) graphics.Clear(Camera.Active.Count > 0 ? Camera.Active[0].Background : Color.Black);
        for (int i = 0; i < Camera.Active.Count; i++)
        {
            Camera camera = Camera.Active[i];
            camera.DrawView.Update(camera.View);
            Record(camera);
            if (onlyFetch) Fetch(graphics);
            else graphics.Draw(batch, new(1 / (camera.HalfHeight * camera.Aspect), 1 / camera.HalfHeight));
        }
        return !onlyFetch;
    }

    static void Fetch(IGraphics graphics)
    {
        foreach (BatchRun run in batch.Runs)
            for (int i = 0; i < run.TextureCount; i++) run.Textures[i]!.IdOn(graphics);
    }

    static void Record(Camera camera)
    {
        Vector3 position = camera.Transform.Position;
        batch.Clear();
        batch.Origin = new(position.X, position.Y);
        batch.PixelsPerUnit = camera.PixelHeight / (2 * camera.HalfHeight);
        batch.PixelCenter = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
        Matrix3x2 seen = Matrix3x2.CreateTranslation(-batch.Origin);
        DrawView view = camera.DrawView;
        int next = 0;
        while (next < view.Count)
        {
            // One guard around the walk; after an error it goes on with the next renderer.
            try
            {
                while (next < view.Count)
                {
                    Renderer renderer = view[next++];
                    batch.Transform = seen;
                    renderer.Draw(batch);
                }
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
