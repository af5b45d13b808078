/*
 * Funnels the logging methods into Write, which sends a message either to the open file or to the
 * engine's console, never to both. Init decides which: it opens the file or leaves the stream
 * null, and until it has run, lines go to the console. Update must then be called every frame,
 * since the writer buffers and a line is not on disk until a flush. The stream and the shared text
 * builder are used under one lock, so messages from several threads do not mix.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Ravok.Game;

/// <summary>
/// The game's own log. Lines carry a level letter, the local time and the place in the source that wrote them, and go to the engine's
/// console or, when file output is on, into a file of this run in the data folder's "Log".
/// </summary>
public sealed class Debug(string tag)
{
    public enum LogType
    {
        /// <summary>
        /// Each level has its own bit, but LetterOf and ColorOf compare whole values, so a
        /// combination of levels would come out as a plain 'I' line.
        /// </summary>
        Info = 1,
        Warning = 2,
        Error = 4,
        Debug = 8,
    }

    const string TimeFormat = "yyyy-MM-dd HH:mm:ss.fff";
    /// <summary>
    /// Runs from year down to second with fixed widths, so sorting the names as text sorts the
    /// files by age; Init's clean-up depends on that. It also has no colon, which Windows forbids
    /// in file names.
    /// </summary>
    const string FileNameFormat = "yyyy-MM-dd_HH-mm-ss";
    const float FlushInterval = 1;

    static readonly object writing = new();
    /// <summary>
    /// Reused for each console line to spare allocations; Compose clears it, so it may only be
    /// called while the lock is held.
    /// </summary>
    static readonly StringBuilder line = new(10_000);
    static StreamWriter? stream;
    static float flushTimer;

    static Debug() => StaticState.OnReset(() =>
    {
        // Disposing writes out what is still buffered, and the lock keeps another thread from
        // writing to a closed stream.
        lock (writing)
        {
            stream?.Dispose();
            stream = null;
            LogOutputEnable = false;
            flushTimer = 0;
        }
    });

    public string Tag { get; } = tag;

    /// <summary>Lines go into the file instead of the console.</summary>
    public static bool LogOutputEnable { get; private set; }

    public static string LogDirectory => Path.Combine(Platform.DataFolder, "Log");

    /// <summary>Clears old files from the log folder and, when asked for, opens this run's file.</summary>
    public static void Init(bool logOutputEnable, int logCacheCount)
    {
        Directory.CreateDirectory(LogDirectory);
        lock (writing)
        {
            stream?.Dispose();
            stream = null;
            LogOutputEnable = logOutputEnable;
            if (logOutputEnable)
            {
                string name = DateTime.Now.ToString(FileNameFormat, CultureInfo.InvariantCulture) + "_engine.txt";
                // Appending lets a second Init within the same second continue the same file
                // instead of emptying it.
                stream = new StreamWriter(Path.Combine(LogDirectory, name), append: true, new UTF8Encoding(false));
            }
        }

        // Archives go at every start; logCacheCount applies only to the text files, among which
        // this run's new file already counts.
        foreach (string archive in Directory.GetFiles(LogDirectory, "*.zip")) TryDelete(archive, "删除日志压缩包");
        string[] logs = Directory.GetFiles(LogDirectory, "*.txt");
        Array.Sort(logs, StringComparer.Ordinal);
        int left = logs.Length;
        foreach (string log in logs)
        {
            // Oldest first, and only a successful deletion counts. With five files, a limit of 3
            // and the oldest one locked, the second and third are deleted and three remain.
            if (left <= logCacheCount) break;
            if (TryDelete(log, "删除日志文件")) left--;
        }
    }

    /// <summary>Once a frame: what was logged reaches the disk at least once a second.</summary>
    public static void Update()
    {
        if (!LogOutputEnable) return;
        flushTimer += Clock.Delta;
        if (flushTimer < FlushInterval) return;
        flushTimer = 0;
        lock (writing) stream?.Flush();
    }

    /// <summary>
    /// The compiler fills in the last three arguments at the call site, so a wrapper around this
    /// method would be reported as the source. A string passed in second place replaces the member
    /// name and is not a tag.
    /// </summary>
    public static void Log(object? message, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Info, null);

    public static void LogWarning(object? message, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Warning, null);

    public static void LogError(object? message, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Error, null);

    public static void LogI(object? message, EngineObject? context = null, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Info, context);

    public static void LogW(object? message, EngineObject? context = null, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Warning, context);

    public static void LogD(object? message, EngineObject? context = null, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0) =>
        Write(message, CallerTag(memberName, sourceFilePath, sourceLineNumber), LogType.Debug, context);

    public static void LogI(object? message, string tag, EngineObject? context = null) => Write(message, tag, LogType.Info, context);

    public static void LogE(object? message, string tag, EngineObject? context = null) => Write(message, tag, LogType.Error, context);

    public static void LogD(object? message, string tag, EngineObject? context = null) => Write(message, tag, LogType.Debug, context);

    public void E(object? message, EngineObject? context = null) => Write(message, Tag, LogType.Error, context);

    public void D(object? message, EngineObject? context = null) => Write(message, Tag, LogType.Debug, context);

    static string CallerTag(string memberName, string sourceFilePath, int sourceLineNumber)
    {
        // The path was written by the machine that compiled the file, so its separator may not be this system's.
        ReadOnlySpan<char> file = sourceFilePath;
        file = file[(file.LastIndexOfAny('\\', '/') + 1)..];
        int dot = file.LastIndexOf('.');
        if (dot >= 0) file = file[..dot];
        return $"{file}:{memberName}:{sourceLineNumber}";
    }

    static void Write(object? message, string tag, LogType level, EngineObject? context)
    {
        string text;
        lock (writing)
        {
            if (stream != null)
            {
                // File lines hold just time and message; tag, level and context serve the console
                // branch.
                stream.WriteLine($"{DateTime.Now.ToString(TimeFormat, CultureInfo.InvariantCulture)}|{message}");
                return;
            }

            try
            {
                text = Compose(message, tag, level);
            }
            catch (Exception e)
            {
                // A message that cannot tell what it is must not stop whoever reports it.
                text = $"输出日志时StringBuilder异常：{e}";
                // The replacement text was built without Compose and has no letter or colour, so
                // it goes out as plain information.
                level = LogType.Info;
            }
        }

        // Outside the lock: a listener of the console may take locks of its own.
        switch (level)
        {
            case LogType.Warning: Engine.Log.Warning(text, context); break;
            case LogType.Error: Engine.Log.Error(text, context); break;
            // Debug lines take this way too and differ from Info only by their letter and colour.
            default: Engine.Log.Info(text, context); break;
        }
    }

    static string Compose(object? message, string tag, LogType level)
    {
        line.Clear();
        string? color = ColorOf(level);
        if (color != null) line.Append("<color=").Append(color).Append('>');
        line.Append(LetterOf(level)).Append(' ').Append(DateTime.Now.ToString(TimeFormat, CultureInfo.InvariantCulture));
        // A null message appends nothing, leaving the line to end after the second bar.
        line.Append('│').Append(tag).Append('│').Append(message);
        if (color != null) line.Append("</color>");
        return line.ToString();
    }

    static char LetterOf(LogType level) => level switch
    {
        LogType.Warning => 'W',
        LogType.Error => 'E',
        LogType.Debug => 'D',
        _ => 'I',
    };

    static string? ColorOf(LogType level) => level switch
    {
        LogType.Warning => "#ffff00",
        LogType.Error => "#ff0000",
        LogType.Debug => "#46bb97",
        _ => null,
    };

    static bool TryDelete(string path, string what)
    {
        try
        {
            File.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Goes straight to the console, even while file output is on. A file that is already
            // gone raises no exception and counts as deleted.
            Engine.Log.Error($"{what}{path}时出现异常：{e.Message}");
            return false;
        }
    }
}
