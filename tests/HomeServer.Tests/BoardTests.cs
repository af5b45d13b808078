/*
 * Sends a scripted player's reports to a home server and checks at a later login that the board,
 * the goods and the counters kept them. Each test has its own Home and a new player, who begins
 * with 500 gold, 50 diamonds and 50 action power, so the expected totals are those plus or minus
 * what the reports name. Cells come from the login's own layout or are filled by DebugAddObject
 * first, since the reports refer to objects by place and number.
 */
using static Cmd.GameSerCmd;
using static Data.Variable;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>What a player did to the board is there after the next login. Numbers of objects are those of the clone's content.</summary>
public class BoardTests
{
    const int Pebble = 110101;
    const int Stone = 110102;
    const int Egg = 520301;
    const int Coin = 100602;
    const int Quarry = 110107;
    const int Thicket = 203001;

    [Fact]
    public void What_a_flyer_gave_is_credited()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(TapFlyObject, new Network.TapFlyObjectEvent { OnlyId = 2, ObjectId = 601301, Reward = { Of(Money, 7) } });
        player.Settle();
        // 500 gold at the start and 7 from the flyer.
        Assert.Equal(507, player.Login().Gold());
    }

    [Fact]
    public void Moves_merges_and_sales_last()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        Network.GetLoginDataResponse first = player.Login();
        ((int X, int Y) nest, (int X, int Y) coin) = (first.Where(Egg)[0], first.Where(Coin)[0]);
        // The pattern needs at least three pebbles and takes the first three, so a changed
        // starting land stops the test with a clear message instead of a puzzling failure further
        // down.
        if (first.Where(Pebble) is not [var left, var middle, var right, ..]) throw new InvalidOperationException("The first land has no three pebbles.");
        // Kept to prove later that the same egg was moved, and not a new one made in its place.
        uint egg = first.On(nest)!.OnlyId;

        // An egg and a pebble change places, then three pebbles become a stone that holds another.
        player.Report(MoveObject, new Network.MoveObjectEvent { MoveList = { Move(Egg, nest, right), Move(Pebble, right, nest) } });
        // After the swap the third pebble stands where the egg was, so the merge takes left,
        // middle and nest. Naming right here would name the egg.
        player.Report(MergeObject, new Network.MergeObjectEvent
        {
            RemoveList = { At(left, Pebble), At(middle, Pebble), At(nest, Pebble) },
            AddObject = { Thing(Stone, middle.X, middle.Y) },
            Stock = { { Pebble, 2 } },
            AddExp = 3,
            Reward = { Of(Diamond, 4) },
        });
        player.Report(SaleObject, new Network.SaleObjectEvent { SaleObject = At(coin, Coin), Price = Of(Money, 1) });
        player.Settle();
        // With a restart before the login, the answers below must come from what was saved.
        home.Restart();

        Network.GetLoginDataResponse village = player.Login();
        Assert.Equal(egg, village.On(right)!.OnlyId);
        Assert.Equal(((uint)Stone, 2u), (village.On(middle)!.Id, village.On(middle)!.Stock.Data[Pebble]));
        Assert.All([village.On(left), village.On(nest), village.On(coin)], Assert.Null);
        // 500 gold and 1 from the sale; 50 diamonds and 4 from the merge.
        Assert.Equal((501, 54), (village.Gold(), village.Game.Material.Diamond));
        // The stone was new to the player, and such things teach something themselves.
        Assert.True(village.Game.Material.Exp >= 3);
        // Reading a missing key of a map throws, so this asks for an entry for the stone as well
        // as for its value.
        Assert.False(village.Game.Sign.SignData_[Stone]);
        Assert.Empty(home.Log);
    }

    [Fact]
    public void Producers_keep_their_taps_and_what_found_no_room()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Network.ObjectInfo quarry = Thing(Quarry, 4, 4), thicket = Thing(Thicket, 4, 6);
        quarry.Object.Tap = new Data.TapData { Count = 3 };
        thicket.Object.Collect = new Data.CollectData { Count = 20 };
        // Home lets developer commands through unless told otherwise, which is how a test gets
        // producers with known counts onto the board.
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { quarry, thicket } });

        long now = home.World.Now;
        player.Report(TapObject, new Network.TapObjectEvent
        {
            Coordinate = quarry.Coordinate,
            GridOutput = { Thing(Pebble, 4, 5) },
            StockOutput = new Data.MapData { Data = { { Stone, 1 } } },
            // In milliseconds, as some games have it.
            ChargeEndTime = (now + 3600) * 1000,
            RandSeed = player.ReportFlow,
        });
        player.Report(CollectObject, new Network.CollectObjectEvent
        {
            Coordinate = thicket.Coordinate,
            Cost = Of(Ap, 5),
            StockOutput = new Data.MapData { Data = { { Pebble, 2 }, { Stone, 1 } } },
            CollectTime = now,
            CollectEndTime = now + 8,
            RandSeed = player.ReportFlow,
        });
        // The pebble set down at (5, 5) has to come out of the thicket's stock: 2 pebbles and 1
        // stone become 1 and 1.
        player.Report(ReleaseObjectStock, new Network.ReleaseObjectStockEvent { Coordinate = thicket.Coordinate, AddObject = { Thing(Pebble, 5, 5) } });

        Network.GetLoginDataResponse village = player.Login();
        // One tap of three is used up, and the end of the charge, reported in milliseconds, is
        // kept in seconds.
        Assert.Equal((2, now + 3600), (village.On(4, 4)!.Tap.Count, village.On(4, 4)!.Tap.Time));
        Assert.Equal(1u, village.On(4, 4)!.Stock.Data[Stone]);
        // One of twenty collections is used up, and this time was in seconds from the start.
        Assert.Equal((19, now + 8), (village.On(4, 6)!.Collect.Count, village.On(4, 6)!.Collect.Time));
        Assert.Equal(new Data.MapData { Data = { { Pebble, 1 }, { Stone, 1 } } }, village.On(4, 6)!.Stock);
        Assert.Equal(((uint)Pebble, (uint)Pebble), (village.On(4, 5)!.Id, village.On(5, 5)!.Id));
        // 50 at the start less the 5 that collecting cost.
        Assert.Equal(45, village.ActionPower());
        Assert.Empty(home.Log);
    }

    /// <summary>Games read some outputs from fixed sequences; should a place drift, the next roll would differ on the two sides.</summary>
    [Fact]
    public void Fixed_outputs_stand_where_the_game_stands()
    {
        const int Chest = 302301, Sequence = 1601;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // Built from the home's own tables, so both sides draw from the same content.
        LootBook book = new(home.Tables);
        // The roller moves these places on as it draws. They begin at 0, as for a player who has
        // opened nothing.
        Dictionary<int, int> places = new() { [Sequence] = 0 };
        // Each tap destroys its chest, which frees the cell for the next round's chest.
        for (int i = 0; i < 5; i++)
        {
            player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Chest, 4, 4) } });
            // Only the change in places matters, so the result is dropped. This comes before the
            // tap is reported, while ReportFlow still has the value that goes out as RandSeed;
            // otherwise the two sides would roll with different seeds.
            new LootRoller(book, new Beginner(), GoRandom.Random.New(player.ReportFlow), places).TapEventTableData_ClickOutput(Chest);
            player.Report(TapObject, new Network.TapObjectEvent { Coordinate = At(4, 4, Chest), IsDestroy = true, RandSeed = player.ReportFlow });
        }

        // Without this, a chest that never touched the sequence would pass with 0 on both sides.
        Assert.NotEqual(0, places[Sequence]);
        Assert.Equal(places[Sequence], player.Login().Game.OutputIdx[Sequence]);
    }

    [Fact]
    public void Forest_gives_way_and_creatures_hatch()
    {
        const int FirstBlock = 101, Creature = 520302;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        (int X, int Y)[] eggs = player.Login().Where(Egg)[..3];
        // The list holds one cell with a stone on it and one with a coordinate alone, number 0,
        // for ground that comes free with nothing on it.
        player.Report(UnlockTerrain,
            new Network.UnlockTerrainEvent { Id = FirstBlock, List = { Thing(Stone, 12, 5), new Network.ObjectInfo { Coordinate = At(12, 6, 0) } } });
        // This merge adds no object to the board: three eggs go, and a creature with its own
        // number 7 comes, with 12 action power.
        player.Report(MergeObject, new Network.MergeObjectEvent
        {
            RemoveList = { At(eggs[0], Egg), At(eggs[1], Egg), At(eggs[2], Egg) },
            AddMonster = { new Data.AddSingleMonster { Monster = new Data.SingleMonster { MonsterId = Creature,
                Attribute = new Data.MonsterAttribute { OnlyId = 7 } }, AddAp = 12 } },
        });

        Network.GetLoginDataResponse village = player.Login();
        Assert.Equal((uint)FirstBlock, village.Game.Camp.GridData.UnlockProgress.Land);
        Assert.Equal((uint)Stone, village.On(12, 5)!.Id);
        // The creature must be filed under its kind with the number the game gave it, and no
        // second one beside it.
        Assert.Equal([7u], village.Game.Monster.List[Creature].List.Keys);
        // 50 at the start and 12 from the hatching.
        Assert.Equal(62, village.ActionPower());
        Assert.All(eggs, cell => Assert.Null(village.On(cell)));
    }

    /// <summary>
    /// Answers the roller's questions as for a new player. It has to agree with what the server
    /// believes of such a player, or the two would choose different outputs and the places would
    /// part.
    /// </summary>
    sealed class Beginner : IOutputProgress
    {
        public bool IsUnlocked(int objectId) => false;

        /// <summary>
        /// Map 100 counts as open, map 101 does not.
        /// </summary>
        public bool MapIsUnlock(int mapId) => mapId <= 100;
    }
}
