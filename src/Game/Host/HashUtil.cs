using System.Security.Cryptography;
using System.Text;

namespace Ravok.Game;

/// <summary>Hashes of files and texts as lower-case hexadecimal.</summary>
public static class HashUtil
{
    /// <summary>Empty when there is no such file.</summary>
    public static string ComputeMD5(string fileName) => OfFile(fileName, MD5.HashData);

    public static string ComputeMD5WithString(string? input) => string.IsNullOrEmpty(input) ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>Empty when there is no such file.</summary>
    public static string ComputeSHA1(string fileName) => OfFile(fileName, SHA1.HashData);

    static string OfFile(string fileName, Func<Stream, byte[]> hash)
    {
        if (!File.Exists(fileName)) return "";
        using FileStream stream = File.OpenRead(fileName);
        return Convert.ToHexStringLower(hash(stream));
    }
}
