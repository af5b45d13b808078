using System.Numerics;

namespace Ravok.Engine;

/// <summary>Draws the frame: each camera's list, back to front.</summary>
public static class Picture
{
    static readonly DrawBatch batch = new() { IsView = true };

    static Picture() => StaticState.OnReset(() => IsCovered = false);

    /// <summary>Set while something covers the screen, and what lies behind it shall be complete as soon as possible.</summary>
    public static bool IsCovered { get; set; }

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

    /// <summary>False where there is nothing to draw on.</summary>
    internal static bool Draw()
    {
        IGraphics graphics = Devices.Graphics;
        if (graphics is NoGraphics) return false;
        Texture.BeginFrame(graphics);
        GlyphPages.BeginFrame();
        DrawList.Settle();
        graphics.Clear(Camera.Active.Count > 0 ? Camera.Active[0].Background : Color.Black);
        for (int i = 0; i < Camera.Active.Count; i++)
        {
            Camera camera = Camera.Active[i];
            camera.DrawView.Update(camera.View);
            Record(camera);
            graphics.Draw(batch, new(1 / (camera.HalfHeight * camera.Aspect), 1 / camera.HalfHeight));
        }
        return true;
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
