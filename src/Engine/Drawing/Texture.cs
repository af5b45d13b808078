using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Ravok.Engine;

/// <summary>
/// A picture on the GPU. When something first wants to draw it, it is decoded beside the game; until it is ready nothing is seen of it, so
/// that a window with new pictures opens without a halt. A picture that nobody draws costs nothing.
/// </summary>
public sealed class Texture : EngineObject
{
    // Pictures that turn up together are decoded and go to the GPU one after another: as many in a frame as nobody notices.
    // While something covers the screen, speed counts more than smooth frames.
    const int MostPixelsWaiting = 4096 * 1024, MostWhileCovered = 16 * MostPixelsWaiting;
    static readonly TimeSpan mostTimeInAFrame = TimeSpan.FromMilliseconds(12), mostWhileCovered = TimeSpan.FromMilliseconds(100);

    // Beyond so many bytes, pictures that nobody has seen for a while make room; their files are still there. Where the processor draws,
    // they lie in the game's own memory.
    const long GpuRoom = 256 << 20, ProcessorRoom = 48 << 20;
    const int LongUnseen = 5_000, RoomCheck = 1_000, LongestFrame = 1_000;

    // One that fills a screen, such as the launch's, is not missed as soon as another screen has taken its place.
    const int ScreenPixels = 1920 * 1080, ScreenUnseen = 3_000;

    /// <summary>Being decoded, or decoded and not yet on the GPU.</summary>
    static readonly List<Texture> waiting = [];
    static readonly List<WeakReference<Texture>> onGpu = [];
    static int pixelsWaiting;

    /// <summary>Milliseconds in which frames were drawn: a minimised window forgets nothing.</summary>
    static long now, nextCheck;
    static long lastFrame;

    static readonly ConcurrentQueue<(IGraphics Owner, uint Id)> lost = [];

    /// <summary>One white pixel, for whatever has a colour and no picture.</summary>
    public static readonly Texture White = new(1, 1) { Name = "White", straight = [255, 255, 255, 255] };

    /// <summary>Stands in for textures that were unloaded while something still shows them.</summary>
    static readonly Texture nothing = new(1, 1) { Name = "Nothing", straight = new byte[4] };

    readonly bool coverage;
    byte[]? straight;
    Func<byte[]>? file;
    Task<PixelMemory>? decoding;
    IGraphics? owner;
    uint id;
    long lastSeen;

    Texture(int width, int height, bool coverage = false)
    {
        Width = width;
        Height = height;
        (TexelWidth, TexelHeight) = (1f / width, 1f / height);
        this.coverage = coverage;
    }

    // Run-time pictures (avatars, say) are simply dropped by their users; the GPU's half must go from the main thread.
    ~Texture()
    {
        if (id != 0) lost.Enqueue((owner!, id));
    }

    public int Width { get; }
    public int Height { get; }

    internal float TexelWidth { get; }
    internal float TexelHeight { get; }

    /// <summary>Decodes a PNG, JPEG or WebP; null when the bytes are no picture.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file)
    {
        byte[] bytes = file.ToArray();
        using SKCodec? codec = SKCodec.Create(new MemoryStream(bytes));
        if (codec is null) return null;
        return FromFile(codec.Info.Width, codec.Info.Height, () => bytes);
    }

    /// <summary>A picture of known size whose file is read, from any thread, each time it is decoded.</summary>
    public static Texture FromFile(int width, int height, Func<byte[]> file) => new(width, height) { file = file };

    /// <summary>RGBA bytes, top row first.</summary>
    public static Texture FromPixels(ReadOnlySpan<byte> rgba, int width, int height)
    {
        if (rgba.Length != width * height * 4)
            throw new ArgumentException($"{width} × {height} pixels need {width * height * 4} bytes, not {rgba.Length}.", nameof(rgba));
        return new(width, height) { straight = rgba.ToArray() };
    }

    /// <summary>A page that glyphs are written to one by one: white, with only its coverage kept.</summary>
    internal static Texture Page(int width, int height) => new(width, height, coverage: true);

    public byte[] ReadPixels() => straight is not null ? [.. straight] : file is not null ? DecodeFile() : [];

    public byte[] EncodePng() => Encode(SKEncodedImageFormat.Png, 100);

    public byte[] EncodeJpeg(int quality) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>Frees the memory; the texture reads as null from now on.</summary>
    public void Unload()
    {
        LeaveGpu();
        // Its archive may be closed before the file is read, which is no fault once nobody wants the picture.
        decoding?.ContinueWith(static task =>
        {
            if (task.Exception is null) task.Result.Dispose();
        }, TaskScheduler.Default);
        file = null;
        straight = null;
        decoding = null;
        IsDestroyed = true;
    }

    /// <summary>Set while a picture of the screen is taken: it has to be complete.</summary>
    internal static bool WaitsForFiles { get; set; }

    /// <summary>Some that were to be drawn are not on the GPU yet.</summary>
    internal static bool AreOnTheirWay => waiting.Count > 0;

    internal uint IdOn(IGraphics graphics)
    {
        if (IsDestroyed) return nothing.IdOn(graphics);
        lastSeen = now;
        if (ReferenceEquals(owner, graphics)) return id;
        if (file is null || WaitsForFiles) return Upload(graphics);
        if (decoding is null && pixelsWaiting < (Picture.IsCovered ? MostWhileCovered : MostPixelsWaiting))
        {
            PixelMemory pixels = Room();
            decoding = Task.Run(() => Prepare(pixels));
            waiting.Add(this);
            pixelsWaiting += Width * Height;
        }
        return nothing.IdOn(graphics);
    }

    uint Upload(IGraphics graphics)
    {
        try
        {
            using PixelMemory? pixels = coverage ? null : decoding is not null ? decoding.GetAwaiter().GetResult() : Prepare(Room());
            id = graphics.CreateTexture(Width, Height, coverage, pixels is null ? [] : pixels.Bytes);
            owner = graphics;
            if (file is not null) onGpu.Add(new(this));
        }
        catch (Exception e) when (file is not null)
        {
            Log.Error($"The picture {Name} cannot be read: {e.Message}");
            Unload();
            return nothing.IdOn(graphics);
        }
        decoding = null;
        return id;
    }

    internal void WriteCoverage(IGraphics graphics, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        graphics.UpdateTexture(IdOn(graphics), x, y, width, height, coverage: true, pixels);

    /// <summary>Frees what dropped textures left on the GPU, and brings there what has been decoded.</summary>
    internal static void BeginFrame(IGraphics graphics)
    {
        now += Math.Clamp(Clock.Milliseconds - lastFrame, 0, LongestFrame);
        lastFrame = Clock.Milliseconds;
        while (lost.TryDequeue(out (IGraphics Owner, uint Id) texture))
            if (ReferenceEquals(texture.Owner, graphics)) graphics.DeleteTexture(texture.Id);
        long begun = Stopwatch.GetTimestamp();
        TimeSpan mostTime = Picture.IsCovered ? mostWhileCovered : mostTimeInAFrame;
        for (int i = 0; i < waiting.Count && Stopwatch.GetElapsedTime(begun) < mostTime;)
        {
            Texture texture = waiting[i];
            if (texture.decoding is { IsCompleted: false })
            {
                i++;
                continue;
            }
            waiting.RemoveAt(i);
            pixelsWaiting -= texture.Width * texture.Height;
            // Unloaded since, or wanted at once for a picture of the screen.
            if (texture.decoding is null) continue;
            texture.Upload(graphics);
        }
        if (now < nextCheck) return;
        nextCheck = now + RoomCheck;
        MakeRoom(graphics.HasGpu ? GpuRoom : ProcessorRoom);
    }

    static void MakeRoom(long room)
    {
        foreach (WeakReference<Texture> entry in onGpu)
        {
            if (!entry.TryGetTarget(out Texture? texture) || texture.id == 0) continue;
            if (texture.Width * texture.Height >= ScreenPixels && now - texture.lastSeen >= ScreenUnseen) texture.LeaveGpu();
            else room -= Mipmaps.Length(texture.Width, texture.Height);
        }

        while (room < 0 && LongestUnseen() is { } unseen && now - unseen.lastSeen >= LongUnseen)
        {
            room += Mipmaps.Length(unseen.Width, unseen.Height);
            unseen.LeaveGpu();
        }

        onGpu.RemoveAll(static entry => !entry.TryGetTarget(out Texture? texture) || texture.id == 0);
    }

    static Texture? LongestUnseen()
    {
        Texture? oldest = null;
        foreach (WeakReference<Texture> entry in onGpu)
            if (entry.TryGetTarget(out Texture? texture) && texture.id != 0 && (oldest is null || texture.lastSeen < oldest.lastSeen)) oldest = texture;
        return oldest;
    }

    void LeaveGpu()
    {
        if (id != 0)
        {
            lost.Enqueue((owner!, id));
            IdleCollection.Loosen(Mipmaps.Length(Width, Height));
        }
        id = 0;
        owner = null;
    }

    PixelMemory Room() => new(Mipmaps.Length(Width, Height));

    /// <summary>Fills in what goes to the GPU.</summary>
    PixelMemory Prepare(PixelMemory pixels)
    {
        if (straight is null) DecodeFile(pixels.Bytes, SKAlphaType.Premul);
        else Premultiply(straight, pixels.Bytes);
        Mipmaps.Fill(pixels.Bytes, Width, Height);
        return pixels;
    }

    static void Premultiply(byte[] straight, Span<byte> pixels)
    {
        straight.CopyTo(pixels);
        for (int i = 0; i < straight.Length; i += 4)
        {
            int alpha = straight[i + 3];
            if (alpha == 255) continue;
            for (int k = 0; k < 3; k++) pixels[i + k] = (byte)((straight[i + k] * alpha + 127) / 255);
        }
    }

    byte[] DecodeFile()
    {
        byte[] pixels = new byte[Width * Height * 4];
        DecodeFile(pixels, SKAlphaType.Unpremul);
        return pixels;
    }

    unsafe void DecodeFile(Span<byte> pixels, SKAlphaType alpha)
    {
        using SKCodec codec = SKCodec.Create(new MemoryStream(file!())) ?? throw new InvalidDataException("this is no picture");
        // What is missing of a damaged file stays empty.
        pixels.Clear();
        fixed (byte* target = pixels) codec.GetPixels(new(Width, Height, SKColorType.Rgba8888, alpha), (nint)target);
    }

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using SKBitmap bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        ReadPixels().CopyTo(bitmap.GetPixelSpan());
        using SKData data = bitmap.Encode(format, quality);
        return data.ToArray();
    }
}
