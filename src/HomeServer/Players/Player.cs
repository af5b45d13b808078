namespace Ravok.HomeServer;

/// <summary>One player's whole state, in the records that a login sends. Handlers change it; what they changed is saved before the answer leaves.</summary>
public sealed partial class Player : IDisposable
{
    readonly PartFile file;
    readonly List<IPart> parts = [];

    readonly Part<Network.GetSaveIndexResponse> index;
    readonly Part<Network.RenewTokenEvent> key;
    readonly Part<global::Server.AccountData> account;
    readonly Part<Data.BaseData> card;
    readonly Part<Data.MaterialData> material;
    readonly Part<Data.MonsterData> monsters;
    readonly Part<global::Client.TutorialData> tutorial;
    readonly Part<Data.GameSetting> setting;
    readonly Part<Data.SignData> handbook;
    readonly Part<Data.ShopData> shop;
    readonly Part<Data.LevelGloryData> glory;
    readonly Part<Data.TaskData> tasks;
    readonly Part<Data.GameExtendData> extend;
    readonly Part<Data.SignInData> signIn;
    readonly Part<Data.Explorer> explorer;
    readonly Part<Data.MiracleProduct> production;
    readonly Part<Data.GameData> fixedOutputs;
    readonly Part<Data.UnlockProcessData> land;
    readonly Part<Data.AirStorageData> balls;
    readonly Part<Data.FlyObjectData> flights;
    readonly Part<Data.PlunderWarehouseData> chests;
    readonly Part<Data.MarketData> market;
    readonly Part<Data.DefensiveData> defence;
    readonly Part<Data.UserPVPData> battles;
    readonly Part<Network.ServerTimeResponse> lastVisit;

    long onlineSince;

    internal Player(World world, uint id, string path)
    {
        World = world;
        Id = id;
        file = new PartFile(path);
        // The numbers stand in every save: never give one to something else.
        index = Keep<Network.GetSaveIndexResponse>(1);
        key = Keep<Network.RenewTokenEvent>(2);
        account = Keep<global::Server.AccountData>(3);
        card = Keep<Data.BaseData>(4);
        material = Keep<Data.MaterialData>(5);
        monsters = Keep<Data.MonsterData>(6);
        tutorial = Keep<global::Client.TutorialData>(7);
        setting = Keep<Data.GameSetting>(8);
        handbook = Keep<Data.SignData>(9);
        shop = Keep<Data.ShopData>(10);
        glory = Keep<Data.LevelGloryData>(11);
        tasks = Keep<Data.TaskData>(12);
        extend = Keep<Data.GameExtendData>(13);
        signIn = Keep<Data.SignInData>(14);
        explorer = Keep<Data.Explorer>(15);
        production = Keep<Data.MiracleProduct>(16);
        fixedOutputs = Keep<Data.GameData>(17);
        land = Keep<Data.UnlockProcessData>(18);
        balls = Keep<Data.AirStorageData>(19);
        flights = Keep<Data.FlyObjectData>(20);
        chests = Keep<Data.PlunderWarehouseData>(21);
        market = Keep<Data.MarketData>(22);
        defence = Keep<Data.DefensiveData>(23);
        battles = Keep<Data.UserPVPData>(24);
        lastVisit = Keep<Network.ServerTimeResponse>(25);
        Board = new Board(this);
        parts.Add(Board);
        Restore();
    }

    public World World { get; }

    public uint Id { get; }

    /// <summary>The connection on which the player plays now.</summary>
    public Connection? Connection { get; private set; }

    /// <summary>Lines that are still open can do nothing any more.</summary>
    public bool IsDeleted { get; internal set; }

    /// <summary>The objects of the village that stand on cells.</summary>
    public Board Board { get; }

    /// <summary>Number of the last report that was applied.</summary>
    public int SaveIndex { get => index.Value.SaveIndex; set => index.Value.SaveIndex = value; }

    public Data.BaseData Card => card.Value;

    public Data.MaterialData Material => material.Value;

    /// <summary>How far the tutorial has come, section by section.</summary>
    public global::Client.TutorialData Tutorial { get => tutorial.Value; set => tutorial.Value = value; }

    public Data.GameSetting Setting => setting.Value;

    public Data.ShopData Shop => shop.Value;

    public Data.LevelGloryData Glory => glory.Value;

    public Data.TaskData Tasks => tasks.Value;

    public Data.GameExtendData Extend => extend.Value;

    public Data.SignInData SignIn => signIn.Value;

    public Data.Explorer Explorer => explorer.Value;

    public Data.MiracleProduct Production => production.Value;

    public Data.UnlockProcessData Land => land.Value;

    /// <summary>Trophy balls in the sky, by their own number.</summary>
    public IDictionary<uint, Data.AirStorageItem> Balls => balls.Value.Data;

    public Data.FlyObjectData Flights => flights.Value;

    /// <summary>Chests won in battle, by their own number.</summary>
    public IDictionary<uint, Data.PlunderBox> Chests => chests.Value.Warehouse;

    /// <summary>The trading post's orders; its level is 0 while it lies in ruins.</summary>
    public Data.MarketData Market { get => market.Value; set => market.Value = value; }

    public Data.DefensiveData Defence => defence.Value;

    public Data.UserPVPData Battles => battles.Value;

    /// <summary>Where each fixed sequence of outputs stands.</summary>
    public IDictionary<uint, int> FixedOutputs => fixedOutputs.Value.OutputIdx;

    internal Data.AirStorageData BallRecords => balls.Value;

    internal Data.PlunderWarehouseData ChestRecords => chests.Value;

    internal Data.MonsterData MonsterRecords => monsters.Value;

    internal Data.SignData HandbookRecords => handbook.Value;

    internal global::Server.AccountData Account => account.Value;

    /// <summary>Who may log in. The token is kept as its hash only.</summary>
    internal Network.RenewTokenEvent Key => key.Value;

    /// <summary>The clock by which objects die: it stands still while the player is away.</summary>
    public uint OnlineSeconds => index.Value.CumulativeOnlineTime + (Connection is null ? 0 : (uint)Math.Max(0, World.Now - onlineSince));

    /// <summary>The player plays here now; an older connection has been lost or taken over.</summary>
    internal void Enter(Connection connection)
    {
        if (Connection == connection) return;
        if (Connection is { } old) Leave(old);
        Connection = connection;
        onlineSince = World.Now;
    }

    internal void Leave(Connection connection)
    {
        if (Connection != connection) return;
        CountOnlineTime();
        Connection = null;
        connection.Close();
        if (IsDeleted) return;
        try
        {
            Commit();
        }
        catch (IOException e)
        {
            World.Log($"The online time of player {Id} could not be saved: {e.Message}");
        }
    }

    /// <summary>Saves what changed since the last commit, all of it or nothing.</summary>
    internal void Commit()
    {
        if (Connection is not null) CountOnlineTime();
        List<KeyValuePair<int, byte[]>> changes = [];
        foreach (IPart part in parts) part.Collect(changes);
        changes.RemoveAll(change => file.Parts.TryGetValue(change.Key, out byte[]? saved) && saved.AsSpan().SequenceEqual(change.Value));
        if (changes.Count > 0) file.Commit(changes);
    }

    /// <summary>Goes back to the last commit.</summary>
    internal void Restore()
    {
        foreach (IPart part in parts) part.Load(file.Parts);
    }

    public void Dispose() => file.Dispose();

    void CountOnlineTime()
    {
        uint seconds = OnlineSeconds;
        if (seconds == index.Value.CumulativeOnlineTime) return;
        index.Value.CumulativeOnlineTime = seconds;
        onlineSince = World.Now;
    }

    Part<T> Keep<T>(int number) where T : Google.Protobuf.IMessage<T>, new()
    {
        Part<T> part = new(number);
        parts.Add(part);
        return part;
    }
}
