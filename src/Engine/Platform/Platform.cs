using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Facts of the machine and calls to it.</summary>
public static class Platform
{
    const float CommonDpi = 96;

    static string? dataFolder;

    static Platform() => StaticState.OnReset(() => dataFolder = null);

    public static int ScreenWidth => Devices.Window.Width;
    public static int ScreenHeight => Devices.Window.Height;

    /// <summary>Pixels an inch, never 0.</summary>
    public static float Dpi => Devices.Window.Dpi is > 0 and var dpi ? dpi : CommonDpi;

    /// <summary>The part of the screen that no notch or rounded corner covers.</summary>
    public static Rect SafeArea => new(0, 0, ScreenWidth, ScreenHeight);

    /// <summary>Folder for saves, databases and logs; exists. A headless run gets a temporary one, so that no test touches a player's.</summary>
    public static string DataFolder
    {
        get => dataFolder ??= Directory.CreateDirectory(Clock.IsFake ? TemporaryFolder.New() : DefaultDataFolder).FullName;
        set => dataFolder = Directory.CreateDirectory(value).FullName;
    }

    /// <summary>Tells this installation from all others; made up once and kept beside the saves.</summary>
    public static string DeviceId
    {
        get
        {
            string path = Path.Combine(DataFolder, "device-id");
            if (File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } known) return known;
            string id = Guid.NewGuid().ToString("N");
            Files.Replace(path, id);
            return id;
        }
    }

    /// <summary>Which program this is.</summary>
    public static string PackageId => System.Reflection.Assembly.GetEntryAssembly()?.GetName().Name ?? "";

    public static string DeviceModel
    {
        get
        {
            const string linuxModel = "/sys/devices/virtual/dmi/id/product_name";
            try
            {
                if (File.Exists(linuxModel) && File.ReadAllText(linuxModel).Trim() is { Length: > 0 } model) return model;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
            }
            return $"PC {RuntimeInformation.OSArchitecture}";
        }
    }

    public static string OperatingSystem => RuntimeInformation.OSDescription;

    /// <summary>Language and, where known, region in which the player's system speaks to him, such as "zh-CN".</summary>
    public static string Language
    {
        get
        {
            if (System.OperatingSystem.IsWindows())
            {
                Span<char> name = stackalloc char[85];
                int length = LCIDToLocaleName(GetUserDefaultUILanguage(), ref MemoryMarshal.GetReference(name), name.Length, 0);
                return length > 1 ? new(name[..(length - 1)]) : "en";
            }
            foreach (string variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
                if (Environment.GetEnvironmentVariable(variable)?.Split('.', '@')[0] is { Length: > 0 } name && name is not ("C" or "POSIX"))
                    return name.Replace('_', '-');
            return "en";
        }
    }

    public static bool SpeaksChinese => Language.StartsWith("zh", StringComparison.OrdinalIgnoreCase);

    /// <summary>Shows a web page in the player's browser. Other kinds of address could start programs and are refused.</summary>
    public static void OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https"))
        {
            Log.Warning($"Not a web address: {url}");
            return;
        }
        Log.Info($"Opening {address}");
        if (Devices.Window is NoWindow) return;
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception e)
        {
            Log.Warning($"No browser opened: {e.Message}");
        }
    }

    /// <summary>Starts the program again, with the arguments of this run, as soon as this process has cleaned up and ends.</summary>
    internal static void StartAgainAtExit() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        string[] arguments = Environment.GetCommandLineArgs();
        string program = Environment.ProcessPath!;
        // Started through the dotnet command, the first argument is our own library.
        bool hosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        Process.Start(program, hosted ? arguments : arguments[1..]).Dispose();
    };

    static string DefaultDataFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Ravok");

    [DllImport("kernel32")]
    static extern ushort GetUserDefaultUILanguage();

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int LCIDToLocaleName(uint language, ref char name, int capacity, uint none);
}
