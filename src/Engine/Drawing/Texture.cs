using System.Collections.Concurrent;
using SkiaSharp;

namespace Ravok.Engine;

/// <summary>
/// A picture on the GPU. When something first wants to draw it, it is decoded beside the game; until it is ready nothing is seen of it, so
/// that a window with new pictures opens without a halt. A picture that nobody draws costs nothing.
/// </summary>
public sealed class Texture : EngineObject
{
    // Several large pictures that turn up in one frame go to the GPU one after another.
    const int MostPixelsInAFrame = 2048 * 1024;
    static int pixelsInThisFrame;

    static readonly ConcurrentQueue<(IGraphics Owner, uint Id)> lost = [];

    /// <summary>One white pixel, for whatever has a colour and no picture.</summary>
    public static readonly Texture White = new(1, 1) { Name = "White", straight = [255, 255, 255, 255] };

    /// <summary>Stands in for textures that were unloaded while something still shows them.</summary>
    static readonly Texture nothing = new(1, 1) { Name = "Nothing", straight = new byte[4] };

    readonly bool coverage;
    byte[]? straight;
    Func<byte[]>? file;
    Task<byte[]>? decoding;
    IGraphics? owner;
    uint id;

    Texture(int width, int height, bool coverage = false)
    {
        Width = width;
        Height = height;
        this.coverage = coverage;
    }

    // Run-time pictures (avatars, say) are simply dropped by their users; the GPU's half must go from the main thread.
    ~Texture()
    {
        if (id != 0) lost.Enqueue((owner!, id));
    }

    public int Width { get; }
    public int Height { get; }

    internal float TexelWidth => 1f / Width;
    internal float TexelHeight => 1f / Height;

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

    /// <summary>Begins to decode the picture because it will be drawn soon.</summary>
    public void Prefetch()
    {
        if (file is not null && decoding is null && owner is null) decoding = Task.Run(Prepare);
    }

    /// <summary>RGBA bytes, top row first.</summary>
    public static Texture FromPixels(ReadOnlySpan<byte> rgba, int width, int height)
    {
        if (rgba.Length != width * height * 4) throw new ArgumentException($"{width} × {height} pixels need {width * height * 4} bytes, not {rgba.Length}.", nameof(rgba));
        return new(width, height) { straight = rgba.ToArray() };
    }

    /// <summary>A page that glyphs are written to one by one: white, with only its coverage kept.</summary>
    internal static Texture Page(int width, int height) => new(width, height, coverage: true);

    public byte[] ReadPixels() => straight is not null ? [.. straight] : file is not null ? DecodeFile(SKAlphaType.Unpremul) : [];

    /// <summary>The nearest pixel for each, without smoothing.</summary>
    public Texture Scaled(int width, int height)
    {
        byte[] from = ReadPixels(), to = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                from.AsSpan(((int)((long)y * Height / height) * Width + (int)((long)x * Width / width)) * 4, 4).CopyTo(to.AsSpan((y * width + x) * 4));
        return new(width, height) { straight = to, Name = Name };
    }

    public byte[] EncodePng() => Encode(SKEncodedImageFormat.Png, 100);

    public byte[] EncodeJpeg(int quality) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>Frees the memory; the texture reads as null from now on.</summary>
    public void Unload()
    {
        if (id != 0) lost.Enqueue((owner!, id));
        id = 0;
        file = null;
        straight = null;
        decoding = null;
        IsDestroyed = true;
    }

    /// <summary>Set while a picture of the screen is taken: it has to be complete.</summary>
    internal static bool WaitsForFiles { get; set; }

    internal uint IdOn(IGraphics graphics)
    {
        if (IsDestroyed) return nothing.IdOn(graphics);
        if (ReferenceEquals(owner, graphics)) return id;
        if (!WaitsForFiles) Prefetch();
        if (decoding is not null && !WaitsForFiles && (!decoding.IsCompleted || pixelsInThisFrame > MostPixelsInAFrame)) return nothing.IdOn(graphics);
        pixelsInThisFrame += Width * Height;
        owner = graphics;
        byte[] pixels = coverage ? new byte[Width * Height] : decoding is not null ? decoding.Result : Prepare();
        decoding = null;
        return id = graphics.CreateTexture(Width, Height, coverage, pixels);
    }

    internal void WriteCoverage(IGraphics graphics, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        graphics.UpdateTexture(IdOn(graphics), x, y, width, height, coverage: true, pixels);

    /// <summary>Frees what dropped textures left on the GPU.</summary>
    internal static void BeginFrame(IGraphics graphics)
    {
        pixelsInThisFrame = 0;
        while (lost.TryDequeue(out (IGraphics Owner, uint Id) texture))
            if (ReferenceEquals(texture.Owner, graphics)) graphics.DeleteTexture(texture.Id);
    }

    /// <summary>What goes to the GPU.</summary>
    byte[] Prepare() => Mipmaps.Add(straight is null ? DecodeFile(SKAlphaType.Premul) : Premultiplied(straight), Width, Height);

    static byte[] Premultiplied(byte[] straight)
    {
        byte[] pixels = [.. straight];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255) continue;
            for (int k = 0; k < 3; k++) pixels[i + k] = (byte)((pixels[i + k] * alpha + 127) / 255);
        }
        return pixels;
    }

    byte[] DecodeFile(SKAlphaType alpha)
    {
        byte[] pixels = new byte[Width * Height * 4];
        using SKCodec codec = SKCodec.Create(new MemoryStream(file!()));
        unsafe
        {
            fixed (byte* target = pixels) codec.GetPixels(new(Width, Height, SKColorType.Rgba8888, alpha), (nint)target);
        }
        return pixels;
    }

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using SKBitmap bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        ReadPixels().CopyTo(bitmap.GetPixelSpan());
        using SKData data = bitmap.Encode(format, quality);
        return data.ToArray();
    }
}
