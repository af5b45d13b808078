using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Pixels on their way to the GPU: megabytes that live for a moment, which the garbage collector should not hear of.</summary>
sealed unsafe class PixelMemory(int length) : IDisposable
{
    void* memory = NativeMemory.AllocZeroed((nuint)length);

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
