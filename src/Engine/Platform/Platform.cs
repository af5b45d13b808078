namespace Ravok.Engine;

/// <summary>Facts of the machine and calls to it.</summary>
public static class Platform
{
    public static int ScreenWidth => Devices.Window.Width;
    public static int ScreenHeight => Devices.Window.Height;
    public static float Dpi => throw new NotImplementedException();

    /// <summary>Folder for saves, databases and logs; exists.</summary>
    public static string DataFolder { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public static string DeviceId => throw new NotImplementedException();
    public static string DeviceModel => throw new NotImplementedException();
    public static string OperatingSystem => throw new NotImplementedException();
    public static string Language => throw new NotImplementedException();
    public static void OpenUrl(string url) => throw new NotImplementedException();
    public static string Clipboard { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

/// <summary>Small named values that survive the process; written beside the old file, then put in its place.</summary>
public static class Preferences
{
    public static bool Has(string name) => throw new NotImplementedException();
    public static string GetString(string name, string fallback = "") => throw new NotImplementedException();
    public static void SetString(string name, string value) => throw new NotImplementedException();
    public static int GetInt(string name, int fallback = 0) => throw new NotImplementedException();
    public static void SetInt(string name, int value) => throw new NotImplementedException();
    public static void Delete(string name) => throw new NotImplementedException();
    public static void DeleteAll() => throw new NotImplementedException();
    public static void Save() => throw new NotImplementedException();
}

/// <summary>A finished transfer. Success means status 200 exactly.</summary>
public sealed record HttpReply(int Status, byte[] Body, string Error)
{
    public bool Success => Status == 200;
    public string Text => System.Text.Encoding.UTF8.GetString(Body);
}

/// <summary>Plain web transfers; the callback runs once, on the main thread.</summary>
public static class Http
{
    public static void Get(string url, Action<HttpReply> done, IReadOnlyDictionary<string, string>? headers = null) => throw new NotImplementedException();
    public static void Post(string url, byte[] body, Action<HttpReply> done, IReadOnlyDictionary<string, string>? headers = null) => throw new NotImplementedException();
}
