using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ravok.Game;

/// <summary>Hashes of files and texts as lower-case hexadecimal, and the lists of them that updates are compared by.</summary>
public static class HashUtil
{
    public enum HashType
    {
        MD5 = 0,
        SHA1 = 1,
    }

    static readonly string[] unlisted = [".manifest", ".meta"];

    /// <summary>Empty when there is no such file.</summary>
    public static string ComputeMD5(string fileName) => OfFile(fileName, MD5.HashData);

    public static string ComputeMD5WithString(string? input) =>
        string.IsNullOrEmpty(input) ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>Empty when there is no such file.</summary>
    public static string ComputeSHA1(string fileName) => OfFile(fileName, SHA1.HashData);

    /// <summary>Writes the version list of a folder into it: a line with the time, then name|hash|size for every file.</summary>
    public static string ComputeVersionAndHash(string sourceFolder, string outputFileName, HashType hashType)
    {
        StringBuilder list = new(Clock.UtcNow.ToLocalTime().ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture));
        list.Append('\n');
        string[] files = Directory.GetFiles(sourceFolder, "*", SearchOption.AllDirectories);
        foreach (string file in files)
        {
            if (unlisted.Contains(Path.GetExtension(file)) || Path.GetFileName(file) == outputFileName) continue;
            string name = Path.GetRelativePath(sourceFolder, file).Replace('\\', '/');
            list.Append($"{name}|{(hashType == HashType.SHA1 ? ComputeSHA1(file) : ComputeMD5(file))}|{new FileInfo(file).Length}");
            if (file != files[^1]) list.Append('\n');
        }
        File.WriteAllText(Path.Combine(sourceFolder, outputFileName), list.ToString());
        return list.ToString();
    }

    static string OfFile(string fileName, Func<Stream, byte[]> hash)
    {
        if (!File.Exists(fileName)) return "";
        using FileStream stream = File.OpenRead(fileName);
        return Convert.ToHexStringLower(hash(stream));
    }
}
