using Ravok.Engine;

// The engine's state is class-level: one test at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Ravok.EngineTests;

/// <summary>Gives each test a fresh engine on a fake clock and fails it when something threw that the test did not expect.</summary>
public abstract class Headless : IDisposable
{
    protected Headless()
    {
        Loop.StartHeadless();
        Log.Received += Record;
    }

    /// <summary>What reached the console so far, as "Type: text".</summary>
    protected List<string> Console { get; } = [];

    void Record(string text, string stack, LogType type) => Console.Add($"{type}: {text}");

    public void Dispose()
    {
        Log.Received -= Record;
        Assert.DoesNotContain(Console, line => line.StartsWith("Exception"));
        GC.SuppressFinalize(this);
    }
}
