using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;

namespace Ravok.GameTests;

/// <summary>
/// Somebody who plays the village at random, with the whole game and its home server, and pulls the plug now and then. Whatever he then
/// finds changed is a fault: the server learned something else than what happened. Each feature adds its operations and sights in
/// a file of its own.
/// </summary>
sealed partial class RandomVillager : IDisposable
{
    const int LineLength = 300;
    const string Soon = "soon";
    const int FramesToGetHome = 55;

    static readonly (MethodInfo Method, int Weight)[] Operations =
        [.. Marked<OperationAttribute>().Select(method => (method, method.GetCustomAttribute<OperationAttribute>()!.Weight))];

    readonly string folder = Directory.CreateTempSubdirectory("ravok-village-").FullName;
    readonly Random chance;
    readonly VillageServer server;
    readonly List<string> faults = [];
    readonly List<float> tapTimes = [];

    /// <summary>What the game last told the server.</summary>
    readonly Queue<string> reports = [];
    readonly Dictionary<string, int> done = [];
    readonly float pace;

    /// <param name="grown">Begins in a village that has been played for long.</param>
    /// <param name="level">Else begins at this level.</param>
    /// <param name="pace">Seconds of game time for one operation.</param>
    public RandomVillager(int seed, bool grown, string content, int level = 1, float pace = 0.36f)
    {
        (chance, this.pace) = (new Random(seed), pace);
        Loop.StartHeadless(seed: seed);
        server = VillageServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"),
            ContentFolder = content,
            GrownAccounts = grown,
            Clock = time,
            Log = Complain,
            StartLevel = level,
            Seed = seed,
            ForDevelopers = true,
        });
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        PointerRouter.Click(Scenes.Find("privacyAgreementToggle")!);
        PointerRouter.Click(Scenes.Find("startGameButton")!);
        Until(IsHome);
    }

    /// <summary>What is wrong so far: differences after restarts, errors of the game, objects that the server did not know.</summary>
    public IReadOnlyList<string> Faults
    {
        get
        {
            lock (faults) return [.. faults];
        }
    }

    /// <summary>Milliseconds until the game had answered a tap, on the board and in its report: half of them took no longer, and 99 in 100.</summary>
    public (float Half, float Most) TapTime =>
        tapTimes.Order().ToList() is { Count: > 0 } sorted ? (sorted[sorted.Count / 2], sorted[sorted.Count * 99 / 100]) : default;

    /// <summary>Of all that he has seen after his restarts: the same for the same seed.</summary>
    public uint Digest { get; private set; }

    /// <summary>How often he did what.</summary>
    public IReadOnlyDictionary<string, int> Done => done;

    public void Play(int operations)
    {
        for (int i = 0; i < operations && Faults.Count == 0; i++)
        {
            string what = Operate();
            done[what] = done.GetValueOrDefault(what) + 1;
            Pass(pace);
            if (i % 50 == 0) CloseWindows();
            CompareSupplies(what);
        }
    }

    /// <summary>Finds a difference while it is still known what made it.</summary>
    void CompareSupplies(string what)
    {
        Settle();
        PlayerGameData own = PlayerModel.GameData;
        var there = server.World.Change(() => (Self.Gold, Self.Material.Diamond, (int)Self.Material.Exp, (int)Self.Battles.Trophy));
        var here = (own.Gold, own.Diamond, own.Exp, own.PvpScore);
        if (there != here) Complain($"After {what}: the server counts gold, diamonds, experience and trophies {there}, the game {here}");
        CompareMines(what);
    }

    /// <summary>Ends the game as a power cut does, starts it again and compares.</summary>
    /// <param name="isRaided">Somebody comes while he is away or on his way home, and may take only what the record says.</param>
    public void Restart(bool isRaided = false)
    {
        if (IsHome()) OpenDueLand();
        Dictionary<string, Value> before = Look();
        Data.BattleRecord? raid = null;
        PullThePlug(isRaided ? () => raid = BeRaided() : null);
        Dictionary<string, Value> after = Look();
        if (raid is not null) Expect(raid, before, after);
        foreach (string name in before.Keys.Union(after.Keys).Order(StringComparer.Ordinal))
        {
            Value old = before.GetValueOrDefault(name), found = after.GetValueOrDefault(name);
            foreach (char letter in $"{name}{found}") Digest = BitOperations.Crc32C(Digest, letter);
            if (!old.IsLike(found)) Complain($"{name}: {old} became {found}");
        }
    }

    public void Dispose()
    {
        Log.Received -= Listen;
        GameNetMgr.GameNetwork?.client.CloseSliently();
        StaticState.ResetAll();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>As each arrival in the village does it.</summary>
    void OpenDueLand()
    {
        CloseWindows();
        MapMgr.CheckAdvancedland();
        Pass(3);
    }

    void PullThePlug(Action? meanwhile = null)
    {
        DateTime now = Clock.UtcNow;
        time.Stop();
        string data = Platform.DataFolder;
        GameNetMgr.GameNetwork.client.CloseSliently();
        Await(() => server.World.Change(() => server.World.Players.Online.Count == 0));
        Loop.StartHeadless(seed: chance.Next());
        Clock.SetFakeUtcNow(now);
        time.GoOn();
        Platform.DataFolder = data;
        Start();
        if (meanwhile is not null)
        {
            int frames = chance.Next(FramesToGetHome);
            Until(() => frames-- == 0);
            AwaitAnswers();
            meanwhile();
            Step();
        }

        Until(IsHome);
    }

    string Operate()
    {
        int left = chance.Next(Operations.Sum(operation => operation.Weight));
        return (string)Call(Operations.First(operation => (left -= operation.Weight) < 0).Method)!;
    }

    object? Call(MethodInfo method, params object[] values) => method.Invoke(this, BindingFlags.DoNotWrapExceptions, null, values, null);

    static IEnumerable<MethodInfo> Marked<T>() where T : Attribute =>
        typeof(RandomVillager).GetMethods(BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static)
            .Where(method => method.IsDefined(typeof(T))).OrderBy(method => method.Name, StringComparer.Ordinal);

    static void CloseWindows()
    {
        while (UIMgr.CurrentUI is { } window and not BaseCampUICtrl) UIMgr.HideUI(window);
        if (UIMgr.CurrentUI is not null) return;

        // The window of a branch miracle had taken the main screen's place.
        GestureMgr.Instance?.SetDisabled(false);
        UIMgr.ShowUI<BaseCampUICtrl>();
    }

    /// <summary>Everything that the player owns.</summary>
    Dictionary<string, Value> Look()
    {
        Settle();
        Dictionary<string, Value> seen = [];
        foreach (MethodInfo sight in Marked<SightAttribute>()) Call(sight, seen);
        return seen;
    }

    /// <summary>The end of a timer, in milliseconds. What is over during the restart has another state then.</summary>
    static Value Ends(long end) => end < TimerMgr.TimestampMillisecond + Patience * 1000 ? new(Soon) : new("ends at", end / 1000 % 1_000_000, 5);

    void Start()
    {
        Log.Received -= Listen;
        Log.Received += Listen;
        LaunchMgr.SetWebServer(server.Address);
        Scenes.Load("Main");
    }

    static bool IsHome() => GameMgr.CurrentState == GameState.MergeScene && MapMgr.MapEnabled
        && MapMgr.currentSceneMapLoad?.CurrentState == GameState.MergeScene && !UIMgr.IsOpen<GameSceneLoadingUI>();

    void Listen(string text, string stack, LogType type)
    {
        if (text.Contains("发送了"))
            lock (faults)
            {
                reports.Enqueue(text.Length > LineLength ? text[..LineLength] : text);
                if (reports.Count > 3) reports.Dequeue();
            }
        if (type is LogType.Error or LogType.Exception) Complain($"{text}\n{stack}");
    }

    void Complain(string text)
    {
        lock (faults) faults.Add($"{text}\n    after {string.Join("\n    ", reports)}");
    }

    /// <summary>A state, or a number that may differ a little.</summary>
    readonly record struct Value(string Text, float Number = 0, float Slack = 0)
    {
        public static implicit operator Value(int number) => new(number.ToString(CultureInfo.InvariantCulture));

        public bool IsLike(Value other) => Text == Soon || other.Text == Soon || Text == other.Text && Math.Abs(Number - other.Number) <= Slack;

        public override string ToString() => Text is null ? "nothing" : Slack > 0 ? $"{Text} {Number:0.0}" : Text;
    }

    /// <summary>Marks something that he may do: it tells what came of it, and leaves him in the village. The village's weights add up to 200.</summary>
    [AttributeUsage(AttributeTargets.Method)]
    sealed class OperationAttribute(int weight) : Attribute
    {
        public int Weight => weight;
    }

    /// <summary>Marks a method that notes, each under a name, what must be the same after a power cut.</summary>
    [AttributeUsage(AttributeTargets.Method)]
    sealed class SightAttribute : Attribute;
}
