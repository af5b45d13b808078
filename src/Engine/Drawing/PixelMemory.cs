using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Pixels on their way to the GPU: megabytes that live for a moment, which the garbage collector should not hear of.</summary>
/// <remarks>
/// Made and given up on the loop's thread. The C library keeps apart what its threads use, and what a picture leaves behind is just right for
/// the driver without a GPU, which makes room for the next one: memory that was in use before costs a tenth.
/// </remarks>
sealed unsafe class PixelMemory(int length, bool cleared = false) : IDisposable
{
    /// <summary>The driver rounds up.</summary>
    const int Spare = 1 << 14;

    void* memory = cleared ? NativeMemory.AllocZeroed((nuint)length) : NativeMemory.Alloc((nuint)length + Spare);

    ~PixelMemory() => Free();

    public Span<byte> Bytes => new(memory, length);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        NativeMemory.Free(memory);
        memory = null;
    }
}
