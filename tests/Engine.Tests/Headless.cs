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
        Console = new();
    }

    /// <summary>What reached the console so far.</summary>
    protected LogRecorder Console { get; }

    /// <summary>Letters have their real widths and are drawn.</summary>
    protected static void TakeFonts()
    {
        string folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "fonts"))) folder = Path.GetDirectoryName(folder)!;
        Font.Source = name => Path.Combine(folder, "content", "fonts", name + ".ttf") is var file && File.Exists(file) ? SkiaSharp.SKData.Create(file) : null;
    }

    public void Dispose()
    {
        Console.Dispose();
        Assert.DoesNotContain(Console.Entries, e => e.Type == LogType.Exception);
        GC.SuppressFinalize(this);
    }
}
