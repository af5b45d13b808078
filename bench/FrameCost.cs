using System.Numerics;
using Ravok.Engine;

namespace Ravok.Bench;

/// <summary>
/// The main thread's work for a frame of the home board, 2,500 cells and 1,500 objects in view, against a loop that does nothing but draw the
/// same sprites: once up to the moment when everything is handed over, and once with what the driver does then. Waiting is not counted.
/// </summary>
static class FrameCost
{
    const int Columns = 50, Cells = Columns * Columns, Objects = 1500, Warmup = 120, Frames = 400, Tile = 64;

    public const int Page = 1024;

    // Drawn small, or a software rasteriser's filling would hide what is compared.
    public const int Drawn = 8;

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        Devices.Open(new() { Width = 1334, Height = 750, VSync = false, Title = "bench" });
        if (Devices.Graphics is NoGraphics) return [("frame", "no window", "")];
        Clock.TargetFrameRate = 100_000;
        (double handOver, double whole) = Bare(Cells + Objects);
        List<(string, string, string)> rows = [("bare loop, 4,000 sprites", $"{handOver:0.00} ms, with driver {whole:0.00} ms", "")];
        IGraphics screen = Devices.Graphics;
        foreach ((string what, int moving, bool scrolls) in new[]
        {
            ("board at rest", 0, false), ("300 objects moving", 300, false), ("300 moving, camera scrolling", 300, true)
        })
        {
            (double all, _) = Scene(moving, scrolls);
            Devices.Graphics = new Sink();
            (double own, long bytes) = Scene(moving, scrolls);
            Devices.Graphics = screen;
            rows.Add((what, $"{own:0.00} ms ({own / handOver:0.00} ×), with driver {all:0.00} ms ({all / whole:0.00} ×)", "1.0 ×"));
            if (moving == 0) rows.Add(("allocated in a frame at rest", $"{bytes} B", "0 B"));
        }
        Devices.Window.Close();
        return rows;
    }

    public static (Vector2 Place, int Tile) Sprite(int i)
    {
        Random random = new(i);
        return i < Cells
            ? (new((i % Columns - Columns / 2) * 0.26f, (i / Columns - Columns / 2) * 0.14f), i % 7)
            : (new((random.NextSingle() - 0.5f) * 13, (random.NextSingle() - 0.5f) * 7), 7 + i % 200);
    }

    public static Rect Source(int tile) => new(tile % (Page / Tile) * Tile, tile / (Page / Tile) * Tile, Tile, Tile);

    public static byte[] Noise()
    {
        byte[] pixels = new byte[Page * Page * 4];
        new Random(1).NextBytes(pixels);
        return pixels;
    }

    /// <summary>Milliseconds of the middle one of many frames that only draw so many sprites: until they are handed over, and with the driver's work.</summary>
    static (double HandOver, double Whole) Bare(int count)
    {
        using BareLoop loop = new(count);
        List<double> handOvers = [];
        double whole = Time(() => handOvers.Add(loop.Draw()));
        return (handOvers[Warmup..].Order().ElementAt(Frames / 2), whole);
    }

    static (double Milliseconds, long Bytes) Scene(int moving, bool scrolls)
    {
        Texture texture = Texture.FromPixels(Noise(), Page, Page);
        Sprite[] tiles = [.. Enumerable.Range(0, 256)
            .Select(i => new Sprite { Texture = texture, TextureRect = Source(i), PixelsPerUnit = 100f * Tile / Drawn })];
        SceneObject root = new("Board"), eye = new("MapCamera");
        eye.Add<Camera>().HalfHeight = 3.75f;
        eye.Transform.LocalPosition = new(0, 0, -10);
        List<Transform> movers = [];
        for (int i = 0; i < Cells + Objects; i++)
        {
            (Vector2 place, int tile) = Sprite(i);
            SceneObject o = new($"{i}", root.Transform);
            SpriteRenderer renderer = o.Add<SpriteRenderer>();
            renderer.Sprite = tiles[tile];
            renderer.SortingLayerId = i < Cells ? 1 : 5;
            renderer.SortingOrder = i < Cells ? 0 : (int)(place.Y * -100);
            o.Transform.LocalPosition = new(place, 0);
            if (i >= Cells && movers.Count < moving) movers.Add(o.Transform);
        }
        // The other board stays loaded out of sight.
        Scenes.Clone(root).Transform.LocalPosition = new(0, 600, 0);
        int frame = 0;
        void step()
        {
            frame++;
            foreach (Transform mover in movers) mover.LocalPosition += new Vector3(0, frame % 60 < 30 ? 0.01f : -0.01f, 0);
            if (scrolls) eye.Transform.LocalPosition = new(MathF.Sin(frame * 0.05f) * 2, 0, -10);
            Loop.Step();
        }
        double cost = Time(step);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) step();
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
        foreach (SceneObject o in Scenes.Roots.ToArray()) Scenes.Destroy(o);
        return (cost, bytes);
    }

    /// <summary>The middle one of many frames, in milliseconds of the thread's own time.</summary>
    static double Time(Action frame)
    {
        for (int i = 0; i < Warmup; i++) frame();
        double[] costs = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            double start = ThreadClock.Milliseconds;
            frame();
            costs[i] = ThreadClock.Milliseconds - start;
        }
        Array.Sort(costs);
        return costs[Frames / 2];
    }
}
