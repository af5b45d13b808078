namespace Ravok.HomeServer;

/// <summary>One player's whole state, in the records that a login sends. Handlers change it; what they changed is saved before the answer leaves.</summary>
public sealed partial class Player : Keeper
{
    static readonly Kept<Network.GetSaveIndexResponse> index = new("index");
    static readonly Kept<Network.RenewTokenEvent> key = new("key");
    static readonly Kept<global::Server.AccountData> account = new("account");
    static readonly Kept<Data.BaseData> card = new("card");
    static readonly Kept<Data.MaterialData> material = new("material");
    static readonly Kept<Data.MonsterData> monsters = new("monsters");
    static readonly Kept<global::Client.TutorialData> tutorial = new("tutorial");
    static readonly Kept<Data.GameSetting> setting = new("setting");
    static readonly Kept<Data.SignData> handbook = new("handbook");
    static readonly Kept<Data.ShopData> shop = new("shop");
    static readonly Kept<Data.LevelGloryData> glory = new("glory");
    static readonly Kept<Data.TaskData> tasks = new("tasks");
    static readonly Kept<Data.GameExtendData> extend = new("extend");
    static readonly Kept<Data.SignInData> signIn = new("sign-in");
    static readonly Kept<Data.Explorer> explorer = new("explorer");
    static readonly Kept<Data.MiracleProduct> production = new("production");
    static readonly Kept<Data.GameData> fixedOutputs = new("fixed-outputs");
    static readonly Kept<Data.UnlockProcessData> land = new("land");
    static readonly Kept<Data.AirStorageData> balls = new("balls");
    static readonly Kept<Data.FlyObjectData> flights = new("flights");
    static readonly Kept<Data.PlunderWarehouseData> chests = new("chests");
    static readonly Kept<Data.MarketData> market = new("market");
    static readonly Kept<Data.DefensiveData> defence = new("defence");
    static readonly Kept<Data.UserPVPData> battles = new("battles");
    static readonly Kept<Network.ServerTimeResponse> lastVisit = new("last-visit");

    internal Player(World world, uint id, Seed? seed = null, bool isSketch = false)
    {
        (World, Id, this.seed, this.isSketch) = (world, id, seed, isSketch);
        Board = new Board(this);
    }

    public World World { get; }

    public uint Id { get; }

    /// <summary>Lines that are still open can do nothing any more.</summary>
    public bool IsDeleted { get; internal set; }

    /// <summary>The objects of the village that stand on cells.</summary>
    public Board Board { get; }

    /// <summary>Number of the last report that was applied.</summary>
    public int SaveIndex { get => index.Peek(this).SaveIndex; set => index.Of(this).SaveIndex = value; }

    public Data.BaseData Card => card.Of(this);

    /// <summary>Card and battles only to look at, for lists of many players.</summary>
    public (Data.BaseData Card, Data.UserPVPData Battles) Glance => (card.Peek(this), battles.Peek(this));

    public Data.MaterialData Material => material.Of(this);

    /// <summary>How far the tutorial has come, section by section.</summary>
    public global::Client.TutorialData Tutorial { get => tutorial.Of(this); set => tutorial.Set(this, value); }

    public Data.GameSetting Setting => setting.Of(this);

    public Data.ShopData Shop => shop.Of(this);

    public Data.LevelGloryData Glory => glory.Of(this);

    public Data.TaskData Tasks => tasks.Of(this);

    public Data.GameExtendData Extend => extend.Of(this);

    public Data.SignInData SignIn => signIn.Of(this);

    public Data.Explorer Explorer => explorer.Of(this);

    public Data.MiracleProduct Production => production.Of(this);

    public Data.UnlockProcessData Land => land.Of(this);

    /// <summary>Trophy balls in the sky, by their own number.</summary>
    public IDictionary<uint, Data.AirStorageItem> Balls => balls.Of(this).Data;

    public Data.FlyObjectData Flights => flights.Of(this);

    /// <summary>Chests won in battle, by their own number.</summary>
    public IDictionary<uint, Data.PlunderBox> Chests => chests.Of(this).Warehouse;

    /// <summary>The trading post's orders; its level is 0 while it lies in ruins.</summary>
    public Data.MarketData Market { get => market.Of(this); set => market.Set(this, value); }

    public Data.DefensiveData Defence { get => defence.Of(this); set => defence.Set(this, value); }

    public Data.UserPVPData Battles => battles.Of(this);

    /// <summary>Where each fixed sequence of outputs stands.</summary>
    public IDictionary<uint, int> FixedOutputs => fixedOutputs.Of(this).OutputIdx;

    internal Data.AirStorageData BallRecords => balls.Of(this);

    internal Data.PlunderWarehouseData ChestRecords => chests.Of(this);

    internal Data.MonsterData MonsterRecords => monsters.Of(this);

    internal Data.SignData HandbookRecords => handbook.Of(this);

    public global::Server.AccountData Account => account.Of(this);

    /// <summary>Who may log in. The token is kept as its hash only.</summary>
    internal Network.RenewTokenEvent Key => key.Of(this);

    internal override uint Owner => Id;

    internal override Ledger? Ledger => isSketch ? null : World.Ledger;

    /// <summary>The numbers of all who have an account, as of the last commit.</summary>
    internal static List<uint> WithAccount(World world) => world.Ledger.Owners(key.Name);
}
