using System.Runtime.InteropServices;
using System.Text;

namespace Ravok.Engine;

/// <summary>Where the program speaks to whoever started it, apart from its window.</summary>
public static partial class Terminal
{
    const int OfWhoStartedUs = -1;
    const uint ErrorBox = 0x10;

    static bool IsMissing => Console.OpenStandardError() == Stream.Null;

    /// <summary>
    /// Before the first word. On Windows a program with a window has to ask for the terminal that it was started from, if there is one, and
    /// for letters of all languages.
    /// </summary>
    public static void Open()
    {
        if (!OperatingSystem.IsWindows()) return;
        if (IsMissing) AttachConsole(OfWhoStartedUs);
        Console.OutputEncoding = Encoding.UTF8;
    }

    /// <summary>Why the program can't start, in the player's language: no text table is loaded yet. Where there is no terminal, a box says it.</summary>
    public static void Complain(string english, string chinese)
    {
        string text = Platform.SpeaksChinese ? chinese : english;
        Console.Error.WriteLine(text);
        if (IsMissing) _ = MessageBoxW(0, text, "Ravok", ErrorBox);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
