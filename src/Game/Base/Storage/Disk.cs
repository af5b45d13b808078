/*
 * Finds out by trial whether a mebibyte can be written, using a probe file that is deleted on
 * closing.
 */
namespace Ravok.Game;

/// <summary>Whether anything can be saved at all.</summary>
public static class Disk
{
    public const int TextFull = 217000118;

    const int RoomNeeded = 1 << 20;

    public static bool HasRoom()
    {
        string probe = Path.Combine(Platform.DataFolder, "room");
        try
        {
            using FileStream file = new(probe, FileMode.Create, FileAccess.Write, FileShare.None, 0, FileOptions.DeleteOnClose);
            byte[] block = new byte[1 << 16];
            // Sixteen blocks of 64 KiB, unbuffered, so that a full disk shows in the write itself.
            for (int written = 0; written < RoomNeeded; written += block.Length) file.Write(block);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
