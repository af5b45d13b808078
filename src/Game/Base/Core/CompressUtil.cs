using System.Diagnostics;
using System.IO.Compression;

namespace Ravok.Game;

/// <summary>Packs log files into zip archives. Failures are logged and answered with null.</summary>
public static class CompressUtil
{
    const string Tag = nameof(CompressUtil);

    /// <summary>Packs one file into an archive of its own, beside it or in <paramref name="zipSaveFolder"/>; returns the archive's path.</summary>
    public static string? CompressFile(string filePath, string? zipSaveFolder = null)
    {
        try
        {
            long start = Stopwatch.GetTimestamp();
            string folder = string.IsNullOrEmpty(zipSaveFolder) ? Path.GetDirectoryName(filePath) ?? "" : zipSaveFolder;
            string zip = Path.Combine(folder, Path.GetFileNameWithoutExtension(filePath) + ".zip");
            File.Delete(zip);
            using (ZipArchive archive = ZipFile.Open(zip, ZipArchiveMode.Create))
                archive.CreateEntryFromFile(filePath, Path.GetFileName(filePath), CompressionLevel.SmallestSize);
            Debug.LogD($"压缩文件{filePath}用时{(long)Stopwatch.GetElapsedTime(start).TotalMilliseconds}ms", Tag);
            return zip;
        }
        catch (Exception e)
        {
            Debug.LogE($"压缩文件{filePath}时发生异常:{e.Message}", Tag);
            return null;
        }
    }

    /// <summary>
    /// Packs each matching file of a folder into an archive of its own in that folder. An entry is null where a file could not be packed.
    /// </summary>
    public static string?[]? CompressDirectoryToSeperateZip(string directoryPath, string searchPattern, string zipFileNamePrefix)
    {
        try
        {
            string[] files = Directory.GetFiles(directoryPath, searchPattern);
            string temp = CreateTempFolder(directoryPath);
            string?[] archives = new string?[files.Length];
            for (int i = 0; i < files.Length; i++)
            {
                // Packed from a copy, since the game goes on writing its log.
                string copy = Path.Combine(temp, zipFileNamePrefix + Path.GetFileName(files[i]));
                File.Copy(files[i], copy, overwrite: true);
                archives[i] = CompressFile(copy, directoryPath);
            }

            Directory.Delete(temp, recursive: true);
            return archives;
        }
        catch (Exception e)
        {
            Debug.LogE($"压缩目录{directoryPath}时发生异常:{e.Message}", Tag);
            return null;
        }
    }

    /// <summary>Packs the matching files of a folder into one archive next to the folder.</summary>
    public static void CompressDirectory(string directoryPath, string searchPattern)
    {
        try
        {
            string[] files = Directory.GetFiles(directoryPath, searchPattern);
            string temp = CreateTempFolder(directoryPath);
            foreach (string file in files) File.Copy(file, Path.Combine(temp, Path.GetFileName(file)), overwrite: true);
            string zip = Path.TrimEndingDirectorySeparator(Path.GetFullPath(directoryPath)) + ".zip";
            File.Delete(zip);
            ZipFile.CreateFromDirectory(temp, zip, CompressionLevel.SmallestSize, includeBaseDirectory: true);
            Directory.Delete(temp, recursive: true);
            Debug.LogD($"{directoryPath}内容压缩至{zip}", Tag);
        }
        catch (Exception e)
        {
            Debug.LogE($"压缩目录{directoryPath}时发生异常:{e.Message}", Tag);
        }
    }

    static string CreateTempFolder(string directoryPath)
    {
        string temp = Path.TrimEndingDirectorySeparator(Path.GetFullPath(directoryPath)) + "Temp";
        if (Directory.Exists(temp)) Directory.Delete(temp, recursive: true);
        Directory.CreateDirectory(temp);
        return temp;
    }
}
