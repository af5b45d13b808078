using System.Security.Cryptography;

namespace Ravok.Game;

/// <summary>A file that is written whole, with a digest at its end, so that any damage is known before anybody tries to understand it.</summary>
static class SealedFile
{
    static ReadOnlySpan<byte> Mark => "sealed"u8;

    public static void Write(string path, ReadOnlySpan<byte> content) => Files.Replace(path, [.. content, .. SHA256.HashData(content), .. Mark]);

    /// <summary>The content; a file without a seal, as earlier versions wrote it, is all content.</summary>
    /// <exception cref="InvalidDataException">The seal does not fit.</exception>
    public static ReadOnlySpan<byte> Read(string path)
    {
        ReadOnlySpan<byte> file = File.ReadAllBytes(path);
        int length = file.Length - Mark.Length - SHA256.HashSizeInBytes;
        if (length < 0 || !file.EndsWith(Mark)) return file;
        return file[length..].StartsWith(SHA256.HashData(file[..length])) ? file[..length]
            : throw new InvalidDataException("The file is not as it was written.");
    }
}
