namespace Ravok.Content;

/// <summary>content/sounds: short recipes that the synthesiser plays into files.</summary>
public static class SoundFolder
{
    public static Bundle Bundle(ContentFolder content)
    {
        string[] files = [.. content.Files("sounds", "*.txt")];
        return new("sounds", files, _ => { });
    }
}
