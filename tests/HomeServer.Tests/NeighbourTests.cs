/*
 * Checks the neighbours, the players whom the server itself keeps so that a lone human has
 * company: their levels, names, villages, errands and raids. Tests reach into the world through
 * home.World.Change, or look at it from outside through a ScriptedPlayer. Time moves by Home's
 * clock: Pass advances it and ticks at once, while the errand and raid tests advance it during a
 * restart, so that the server has to catch up. The errand test adds a small feature, Presents,
 * which is tied to the errands it queues by the shared key present.
 */
using Ravok.HomeServer;

namespace Ravok.HomeServerTests;

public sealed class NeighbourTests
{
    /// <summary>
    /// Later queues an errand under this key and Presents registers what is done for it, so both
    /// must use the same one.
    /// </summary>
    static readonly Errand<Saved.Number> present = new("test-present");

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(3650)]
    public void There_is_somebody_of_every_early_level_in_any_year(int days)
    {
        using Home home = new();
        // The first tick happens at the unmoved clock and the second after the whole leap, so up
        // to ten years have to be made up for in a single tick.
        Pass(home, 0);
        Pass(home, days * 24);
        Data.PlayerData[] cards = home.World.Change(() => Neighbours.All(home.World).Select(neighbour => neighbour.Introduce()).ToArray());
        Assert.Equal(Neighbours.Count, cards.DistinctBy(card => card.Nickname).Count());
        // The range starts at 3 and has 39 or 58 members, so it checks levels 3 to 41, or 3 to 60
        // after ten years. Each needs three neighbours at most one level away; for level 3 those
        // of levels 2 to 4 count.
        Assert.All(Enumerable.Range(3, days < 3650 ? 39 : 58),
            level => Assert.True(cards.Count(card => Math.Abs(card.Level - level) <= 1) >= 3, $"level {level}"));
    }

    [Fact]
    public void The_seed_is_saved_and_decides_who_they_are()
    {
        using Home one = new(options => options with { ForDevelopers = false }), other = new(options => options with { ForDevelopers = false });
        string first = Describe(one);
        one.Restart();
        Assert.Equal(first, Describe(one));
        // Two servers must not have the same neighbours, or the comparison across the restart
        // would prove nothing about a saved seed.
        Assert.NotEqual(first, Describe(other));

        // Boils one neighbour near level 20 down to text: his card, his defence and the ids of the
        // things on his board. Equal texts stand for the same person.
        static string Describe(Home home) => home.World.Change(() =>
        {
            Player neighbour = Neighbours.Near(home.World, 20).First();

            // A guild may take him in at any tick.
            var card = neighbour.Card.Clone();
            // Blanked on the clone, so the neighbour himself stays in his guild.
            card.GuildId = "";
            return $"{card} {neighbour.Defence} {string.Concat(neighbour.Board.Cells.Values.Select(cell => cell.Entity?.Id))}";
        });
    }

    [Fact]
    public void They_go_by_names_in_the_language_of_whoever_came_home_first()
    {
        using Home home = new();
        using ScriptedPlayer host = home.NewPlayer(), guest = home.NewPlayer();
        host.Login();
        // Of one whom others have changed the whole card is kept.
        home.World.Change(() => (Neighbours.All(home.World)[0].Card.GuildId, Neighbours.All(home.World)[0].Card.Nickname) = ("7", "Dorian"));
        // The character is searched for as part of a name. Finding none shows that the names are
        // not Chinese yet.
        Assert.Equal(0, Found("小"));

        host.Report(Cmd.GameSerCmd.UpdateGameSetting, new Network.UpdateGameSettingEvent { Switch = LanguageTableData.Chinese });
        host.Settle();
        // Changing the setting alone renames nobody; it takes the login that follows.
        Assert.Equal(0, Found("小"));
        host.Login();
        // The guest has chosen no language, and his coming after the host must not turn the names
        // back.
        guest.Login();
        Assert.NotEqual(0, Found("小"));
        // The neighbour whose card was kept whole is renamed like the others.
        Assert.Equal(0, Found("Dorian"));

        int Found(string letters) =>
            host.Ask<Network.SearchUserResponse>(Cmd.FriendCmd.SearchFriend, new Network.SearchUserEvent { Nickname = letters }).List.Count;
    }

    [Fact]
    public void An_old_battle_names_its_raider_as_he_is_called_now()
    {
        using Home home = new(options => options with { StartLevel = 12 });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // Brings about a raid directly instead of waiting for one, so that it is recorded while
        // the raider still has his old name.
        home.World.Change(() => Raids.Suffer(home.World.Players.Find(player.UserId)!, home.World.Now));
        player.Report(Cmd.GameSerCmd.UpdateGameSetting, new Network.UpdateGameSettingEvent { Switch = LanguageTableData.Chinese });
        player.Settle();
        // This login renames the neighbours, the raider among them, after his battle has been
        // stored.
        player.Login();
        Data.PlayerData raider =
            player.Ask<Network.ExhibitFightHistoryResponse>(Cmd.PVPCmd.ExhibitFightHistory, new Network.ExhibitFightHistoryEvent()).Histories[0].Attacker;
        // The history must give the name that the raider has now. Had it repeated the one from the
        // time of the battle, the two would differ.
        Assert.Equal(home.World.Change(() => home.World.Players.Find(raider.UserId)!.Introduce().Nickname), raider.Nickname);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(8)]
    [InlineData(17)]
    [InlineData(42)]
    public void Nothing_in_a_village_overlaps_and_the_army_lives_there(int level)
    {
        using Home home = new();
        home.World.Change(() => Assert.All(Neighbours.Near(home.World, level).Take(5), neighbour =>
        {
            Data.GridInfo[] things = [.. neighbour.Board.Cells.Values.Where(cell => cell.Entity is { Id: > 0 })];
            // Several things may be of one kind, so a thing is told apart by its kind and OnlyId
            // together.
            Assert.Distinct(things.Select(cell => (cell.Entity.Id, cell.Entity.OnlyId)));
            // One index walks the whole area row by row: the remainder gives the column and the
            // quotient the row. For an area of 2 by 3, i = 3 gives column 1 and row 1, and i = 5
            // gives column 1 and row 2.
            Assert.Distinct(
                from cell in things
                let area = home.Tables.Need<MapObjectTableData>((int)cell.Entity.Id).area
                from i in Enumerable.Range(0, area[0] * area[1])
                select (cell.Coordinate.X + i % area[0], cell.Coordinate.Y + i / area[0]));
            // A soldier in the defence must be one of the creatures that the neighbour owns, found
            // under the same kind and OnlyId.
            Assert.All(neighbour.Defence.BattleArray.List[0].MonsterList,
                soldier => Assert.Contains(soldier.Attribute.OnlyId, neighbour.Monsters[soldier.MonsterId].List.Keys));
        }));
        Assert.Empty(home.Log);
    }

    [Fact]
    public void One_whom_others_have_changed_goes_on_living()
    {
        using Home home = new();
        // Keeps the id and not the object, so that Find looks up the current player each time.
        uint id = home.World.Change(() => Neighbours.Near(home.World, 20).First().Id);
        // Takes his trophies, gold and defences away and puts him in a guild, to leave him in a
        // state that his own growth would not have led to.
        home.World.Change(() =>
        {
            (Find().Card.GuildId, Find().Battles.Trophy, Find().Gold) = ("7", 0, 0);
            Find().Defence.GridData.GridMap.Clear();
        });
        Pass(home, 1);
        // An hour later he may have won a little, but he must not have leapt back to the trophies
        // that his temper would give him.
        Assert.InRange(home.World.Change(() => Find().Trophies), 0, 30);

        Pass(home, 90 * 24);
        home.World.Change(() =>
        {
            // After 90 days his level is again what his temper says for this moment, and the guild
            // that others gave him is untouched.
            Assert.Equal(("7", Find().Temper!.LevelAt(home.World.Now)), (Find().Card.GuildId, Find().Level));
            Assert.True(Find().Level > 20 && Find().Gold > 0 && Find().Base.Things.Count > 0);
            // Trophies may be one off in either direction, unlike the level, which must match
            // exactly.
            Assert.InRange(Find().Trophies - Find().Temper!.TrophiesAt(home.World.Now), -1, 1);
        });

        Player Find() => home.World.Players.Find(id)!;
    }

    [Fact]
    public void An_errand_is_run_once_across_a_restart_and_a_failing_one_holds_up_nobody()
    {
        using Home home = new(options => options with { MoreFeatures = [new Presents()] });
        using ScriptedPlayer player = home.NewPlayer();
        int diamonds = player.Login().Game.Material.Diamond;
        home.World.Change(() =>
        {
            Player neighbour = Neighbours.All(home.World)[0];
            // No player has the id 0, so the handler finds nobody and throws. This is the errand
            // that fails.
            neighbour.Later(present, new() { Value = 0 }, seconds: 100);
            // Due at the same moment as the failing one and queued behind it, so it arrives only
            // if that failure does not stop the rest.
            neighbour.Later(present, new() { Value = player.UserId }, seconds: 100);
            // This would be one more diamond for the same player, but the checks below allow for
            // one in all.
            home.World.Players.Find(player.UserId)!.Later(present, new() { Value = player.UserId });
        });
        Assert.Equal(diamonds, player.Login().Game.Material.Diamond);

        // The clock moves 120 seconds during the restart, past the 100 that the errands wait, so
        // they fall due before the server is back.
        home.Restart(() => home.Clock.Ahead += TimeSpan.FromMinutes(2));
        Assert.Equal(diamonds + 1, player.Login().Game.Material.Diamond);
        // Logging in again must not run the errand a second time.
        Assert.Equal(diamonds + 1, player.Login().Game.Material.Diamond);
        // The failure is noted once: it is neither swallowed nor tried over and over.
        Assert.Single(home.Log, line => line.Contains("errand"));
    }

    [Fact]
    public void Raids_spare_a_newcomer_stop_at_three_and_agree_with_their_replays()
    {
        using Home home = new(options => options with { StartLevel = 14 });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        StayAway(days: 30);
        Assert.Empty(Defences());

        // Calls the feature's hook by hand. The same absence that brought no raid before it brings
        // some afterwards.
        home.World.Change(() => new Raids().Settled(home.World.Players.Find(player.UserId)!, null!, new()));
        // The variables are set from left to right, so before is taken ahead of the absence and
        // after at the end of it.
        Network.GetLoginDataResponse before = player.Login(), after = StayAway(days: 30);
        Data.BattleRecord[] raids = Defences();
        // Thirty days would leave time for many more raids, so three is the limit and not chance.
        Assert.Equal(3, raids.Length);
        // The gold missing from the treasury must be exactly what the records say was taken from
        // the camp.
        Assert.Equal(raids.Sum(raid => raid.Plunder.LoseFromCamp), Gold(before) - Gold(after));

        List<int> sprung = [];
        foreach (Data.BattleRecord raid in raids)
        {
            Data.BattlePlayback playback = player.Ask<Network.GetFightHistoryResponse>(Cmd.PVPCmd.GetFightHistory,
                new Network.GetFightHistoryEvent { HistoryId = raid.Id }).History;
            // Fights the battle again from its recording. Stars, destruction and plunder must come
            // out as they were settled, or the player would watch a different battle from the one
            // he paid for.
            BattleResult replay = new OffstageBattle(home.Tables).Replay(playback);
            Assert.Equal(((int)raid.Stars, raid.DestructionRate, (int)raid.Plunder.Plunder),
                (replay.Stars, replay.Score.destructRate, replay.Plundered.Values.Sum()));
            // An id appears here once for each time that its trap was sprung, over all three
            // raids.
            sprung.AddRange(replay.SpentTraps);
        }

        // A trap with a count of 5 whose id was sprung twice must have 3 left.
        foreach ((uint id, Data.Building trap) in before.Defensive.BuildingData.BuildingMap.Where(
            thing => home.Tables.Get<TrapTableData>((int)thing.Value.BuildingId) != null))
            Assert.Equal(trap.Count - sprung.Count(spent => spent == id), after.Defensive.BuildingData.BuildingMap[id].Count);

        Network.GetLoginDataResponse StayAway(int days)
        {
            // The absence is split in two, 30 days into 15 and 15, with the clock moved during
            // each restart. What limits the raids must therefore be remembered from one run of the
            // server to the next.
            for (int i = 0; i < 2; i++) home.Restart(() => home.Clock.Ahead += TimeSpan.FromDays(days / 2));
            return player.Login();
        }

        Data.BattleRecord[] Defences() =>
            [.. player.Ask<Network.ExhibitFightHistoryResponse>(Cmd.PVPCmd.ExhibitFightHistory, new Network.ExhibitFightHistoryEvent()).Histories];

        static long Gold(Network.GetLoginDataResponse data) => data.Game.Material.Money.Count;
    }

    [Fact]
    public void Towers_that_are_kept_up_throw_some_raids_back_and_neglected_ones_hardly_any()
    {
        const int raids = 40;
        using Home home = new(options => options with { StartLevel = 22 });
        using ScriptedPlayer account = home.NewPlayer();
        account.Login();
        home.World.Change(() =>
        {
            Player player = home.World.Players.Find(account.UserId)!;
            // Of 40 raids 10 to 30 must fail, so good towers matter without making the village
            // impregnable.
            Assert.InRange(Held(player), raids / 4, raids * 3 / 4);
            // Sets the last two digits of a tower's id to 01: one that ends in 12 is divided down
            // to its hundreds and gets 1 added. Things that cannot shoot keep their ids. The
            // messages are changed in place, so the map can be walked meanwhile.
            foreach (Data.Grid thing in player.Defence.GridData.GridMap.Values)
                if (home.Tables.Get<TowerTableData>((int)thing.Id) is { attackDistance: > 0 }) thing.Id = thing.Id / 100 * 100 + 1;
            // Without guards, and with empty traps.
            player.Defence.BuildingData.BuildingMap.Clear();
            // At most 8 of the 40 may fail now.
            Assert.InRange(Held(player), 0, raids / 5);
        });

        // Counts the raids that end without a star. The seed picks the raider and drives the
        // fight, so both measurements use seeds 0 to 39 and can be repeated exactly.
        static int Held(Player player) => Enumerable.Range(0, raids).Count(seed =>
        {
            Player raider = Raids.RaiderOf(player, new Random(seed));
            return Raids.Fight(raider, Matches.Against(raider, player), seed).Result.Stars == 0;
        });
    }

    /// <summary>
    /// Ticks by hand, so that the world has caught up with the new time when the method returns.
    /// With 0 hours it is a plain tick.
    /// </summary>
    static void Pass(Home home, int hours)
    {
        home.Clock.Ahead += TimeSpan.FromHours(hours);
        home.World.Tick();
    }

    sealed class Presents : IFeature
    {
        /// <summary>
        /// The value is the id of the player who gets the diamond. An id that nobody has makes this
        /// throw, which the errand test relies on.
        /// </summary>
        public void Register(Moments on) => on.Errand(present, (neighbour, whom) => neighbour.World.Players.Find((uint)whom.Value)!.Material.Diamond++);
    }
}
