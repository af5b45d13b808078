using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>A fresh game without a window: empty data folder, open database, the objects that every frame needs.</summary>
public abstract class GameTest : IDisposable
{
    readonly List<string> console = [];

    protected GameTest() => Start(null);

    /// <summary>The process ends as if killed and starts again on the same data.</summary>
    protected virtual void Restart() => Start(Platform.DataFolder);

    void Start(string? dataFolder)
    {
        Loop.StartHeadless();
        if (dataFolder != null) Platform.DataFolder = dataFolder;
        Log.Received -= Write;
        Log.Received += Write;
        new SceneObject("Manager").Add<ThreadUtil>();
        LocalDBMgr.InitializeDB("test");
        LocalDBMgr.RegisterTable<InteractiveData>();
        LocalDBMgr.Enable();
    }

    /// <summary>The game talks to a server that does what the test tells it to.</summary>
    private protected static void Join(Peer server)
    {
        GameNetMgr.Initialize();
        Loop.BeforeUpdate += GameNetMgr.Update;
        // A change of the network's kind would close the connection.
        GameNetMgr.previousNetworkReachability = QZEngineCallNative.NetworkReachability;
        GameNetMgr.GameNetwork.StartConnect("127.0.0.1", server.Port);
        Until(() => GameNetMgr.GameNetwork.client.State == SocketState.Connected, "connected");
    }

    /// <summary>Lets time pass in the game while the servers answer in real time, however slow the machine is.</summary>
    private protected static void Pass(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            Loop.Advance(1);
            AwaitAnswers();
        }
    }

    private protected static void AwaitAnswers() => Assert.True(SpinWait.SpinUntil(() => !GameNetMgr.AwaitsServer, 60_000), "answered");

    /// <summary>Everything logged so far, as "Type: text".</summary>
    protected IReadOnlyList<string> Console
    {
        get
        {
            lock (console) return [.. console];
        }
    }

    /// <summary>For what takes a server or another thread: frames are as long as they really take.</summary>
    protected static void Until(Func<bool> condition, string what) => Assert.True(Loop.StepUntil(condition), what);

    /// <summary>For what takes frames alone: they are all equally long, so that every machine comes to the same moment.</summary>
    protected static void StepUntil(Func<bool> condition, string what)
    {
        for (int frames = 0; frames < 10_000 && !condition(); frames++) Loop.Step();
        Assert.True(condition(), what);
    }

    protected static T Result<T>(Task<T> task)
    {
        Loop.Finish(task);
        return task.Result;
    }

    public virtual void Dispose()
    {
        StaticState.ResetAll();
        Log.Received -= Write;
        GC.SuppressFinalize(this);
    }

    void Write(string text, string stack, LogType type)
    {
        lock (console) console.Add($"{type}: {text}");
    }
}
