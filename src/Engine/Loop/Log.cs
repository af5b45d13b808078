using System.Text.RegularExpressions;

namespace Ravok.Engine;

public enum LogType { Info, Warning, Error, Exception }

/// <summary>The engine's console. Any thread may write; listeners run on the writing thread, and what they write themselves reaches no listener.</summary>
public static partial class Log
{
    const int LongestText = 16 * 1024;

    [ThreadStatic] static bool telling;

    /// <summary>Text, stack trace (or the object that the message is about), type.</summary>
    public static event Action<string, string, LogType>? Received;

    /// <summary>Entries of this weight and above go to the standard output too, without their markup; null for none.</summary>
    public static LogType? ConsoleLevel { get; set; }

    public static void Info(string text) => Write(text, "", LogType.Info);

    public static void Info(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Info);

    public static void Warning(string text) => Write(text, "", LogType.Warning);

    public static void Warning(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Warning);

    public static void Error(string text) => Write(text, "", LogType.Error);

    public static void Error(string text, EngineObject? about) => Write(text, about?.ToString() ?? "", LogType.Error);

    /// <summary>For errors that were thrown; the game reports these and no others.</summary>
    public static void Exception(Exception e) => Exception(e, null);

    public static void Exception(Exception e, EngineObject? about) =>
        Write($"{e.GetType().Name}: {e.Message}", about is null ? e.ToString() : $"{about}\n{e}", LogType.Exception);

    [GeneratedRegex("</?(color|size|b)(=[^>]*)?>")]
    private static partial Regex Tags();

    static void Write(string text, string stack, LogType type)
    {
        if (text.Length > LongestText) text = string.Concat(text.AsSpan(0, LongestText), "…");
        if (type >= ConsoleLevel)
        {
            string plain = Tags().Replace(text, "");
            Console.WriteLine(type == LogType.Info ? plain : stack.Length == 0 ? $"{type}: {plain}" : $"{type}: {plain}\n{stack}");
        }

        if (telling) return;
        telling = true;
        try
        {
            foreach (Action<string, string, LogType> listener in Delegate.EnumerateInvocationList(Received))
            {
                try
                {
                    listener(text, stack, type);
                }
                catch (Exception e)
                {
                    Console.Error.WriteLine($"A log listener failed: {e}");
                }
            }
        }
        finally
        {
            telling = false;
        }
    }
}
