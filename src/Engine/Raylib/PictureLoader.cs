using Raylib_cs;

namespace Ravok.Engine;

/// <summary>Brings a picture with all its halves to the GPU.</summary>
/// <remarks>
/// The native library tells the driver only afterwards that halves belong to a texture. A driver without a GPU has made room for the picture
/// alone by then, and makes it anew: half of all that it costs.
/// </remarks>
sealed unsafe class PictureLoader
{
    const uint Texture2D = 0x0DE1, Rgba = 0x1908, UnsignedByte = 0x1401, MinFilter = 0x2801;
    const int Rgba8 = 0x8058, LinearMipLinear = 0x2703;

    readonly delegate* unmanaged<int, uint*, void> make = (delegate* unmanaged<int, uint*, void>)RaylibGraphics.DriverFunction("glGenTextures");
    readonly delegate* unmanaged<uint, uint, void> bind = (delegate* unmanaged<uint, uint, void>)RaylibGraphics.DriverFunction("glBindTexture");
    readonly delegate* unmanaged<uint, uint, int, void> set = (delegate* unmanaged<uint, uint, int, void>)RaylibGraphics.DriverFunction("glTexParameteri");
    readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, byte*, void> fill =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, byte*, void>)RaylibGraphics.DriverFunction("glTexImage2D");

    /// <summary>The texture's number.</summary>
    /// <param name="pixels">Four bytes each, the halves behind the picture.</param>
    public uint Load(byte* pixels, int width, int height)
    {
        int levels = Mipmaps.Count(width, height);
        if (make is null || bind is null || set is null || fill is null)
            return Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, levels);
        uint id;
        make(1, &id);
        bind(Texture2D, id);
        set(Texture2D, MinFilter, LinearMipLinear);
        for (int level = 0; level < levels; level++)
        {
            fill(Texture2D, level, Rgba8, width, height, 0, Rgba, UnsignedByte, pixels);
            pixels += width * height * 4;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        bind(Texture2D, 0);
        return id;
    }
}
