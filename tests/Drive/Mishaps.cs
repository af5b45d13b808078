using Ravok.Engine;

namespace Ravok.Drive;

/// <summary>Every warning and error of one run of the game, however much else is logged.</summary>
sealed class Mishaps
{
    readonly List<LogEntry> entries = [];
    readonly List<string> untold = [];

    public Mishaps() => Log.Received += (text, stack, type) =>
    {
        if (type == LogType.Info) return;
        lock (entries)
        {
            entries.Add(new(type, text, stack));
            if (type >= LogType.Error) untold.Add(text);
        }
    };

    public LogEntry[] Entries
    {
        get
        {
            lock (entries) return [.. entries];
        }
    }

    public bool HasNewErrors => untold.Count > 0;

    /// <summary>The errors since the last call.</summary>
    public string[] TakeErrors()
    {
        lock (entries)
        {
            string[] errors = [.. untold];
            untold.Clear();
            return errors;
        }
    }
}
