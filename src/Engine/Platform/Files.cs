using System.Text;

namespace Ravok.Engine;

/// <summary>Writing that a crash cannot cut in half, and reading of lines as designers' tools write them.</summary>
public static class Files
{
    /// <summary>Writes beside the old file, then puts the new one in its place: at any moment one of the two is whole.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        string beside = path + ".new";
        using (FileStream file = new(beside, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }

    public static void Replace(string path, string text) => Replace(path, Encoding.UTF8.GetBytes(text));
}
