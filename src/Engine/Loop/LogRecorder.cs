namespace Ravok.Engine;

public sealed record LogEntry(LogType Type, string Text, string Stack);

/// <summary>Keeps the latest log entries of all threads, from its creation until it is disposed.</summary>
public sealed class LogRecorder : IDisposable
{
    readonly int capacity;
    readonly Queue<LogEntry> entries = new();

    public LogRecorder(int capacity = 1000)
    {
        this.capacity = capacity;
        Log.Received += Add;
    }

    /// <summary>Changes whenever <see cref="Entries"/> does.</summary>
    public int Version { get; private set; }

    /// <summary>Oldest first.</summary>
    public LogEntry[] Entries
    {
        get
        {
            lock (entries) return [.. entries];
        }
    }

    /// <summary>Drops the entries that contain the text and tells how many there were: a test forgets what it expected.</summary>
    public int Forget(string text)
    {
        lock (entries)
        {
            LogEntry[] others = [.. entries.Where(e => !e.Text.Contains(text))];
            int forgotten = entries.Count - others.Length;
            entries.Clear();
            foreach (LogEntry entry in others) entries.Enqueue(entry);
            Version++;
            return forgotten;
        }
    }

    public void Dispose() => Log.Received -= Add;

    void Add(string text, string stack, LogType type)
    {
        lock (entries)
        {
            if (entries.Count == capacity) entries.Dequeue();
            entries.Enqueue(new(type, text, stack));
            Version++;
        }
    }
}
