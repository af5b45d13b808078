namespace Ravok.Engine;

public enum LogType { Info, Warning, Error, Exception }

/// <summary>The engine's console. Any thread may write; listeners run on the writing thread and must not write themselves.</summary>
public static class Log
{
    /// <summary>Text, stack trace (or the object that the message is about), type.</summary>
    public static event Action<string, string, LogType>? Received;

    public static void Info(string text) => Write(text, "", LogType.Info);

    public static void Info(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Info);

    public static void Warning(string text) => Write(text, "", LogType.Warning);

    public static void Warning(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Warning);

    public static void Error(string text) => Write(text, "", LogType.Error);

    public static void Error(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Error);

    public static void Exception(Exception e) => Write($"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "", LogType.Exception);

    static void Write(string text, string stack, LogType type) => Received?.Invoke(text, stack, type);
}
