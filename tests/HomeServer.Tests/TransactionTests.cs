/*
 * Tests what the server promises to its features: changes that hold entirely or not at all, seeded
 * players, work outside the world's turn, and days that begin once. Each test adds a small feature
 * of its own through MoreFeatures, and its callbacks write to local variables or semaphores that
 * the test reads. Home.Restart separates what was saved from what was only in memory, and
 * Home.Clock moves the time.
 */
using Ravok.HomeServer;
using static Cmd.GameSerCmd;

namespace Ravok.HomeServerTests;

/// <summary>What features rely on when they keep something.</summary>
public class TransactionTests
{
    [Fact]
    public void A_handler_changes_everybody_or_nobody()
    {
        using Home home = new(options => options with { MoreFeatures = [new Handovers()] });
        using ScriptedPlayer giver = home.NewPlayer(), taker = home.NewPlayer();
        giver.Login();
        taker.Login();
        // The unlucky amounts make the handler fail. They stand between and after good ones, to
        // show that a failure undoes its own changes only and does not stop what follows.
        foreach (uint amount in (uint[])[1, 2, Handovers.Unlucky, 4, Handovers.Unlucky])
            giver.Report(Handovers.Command.Hand, Handovers.To(taker.UserId, amount));
        // Reports have no answer to wait for, so the giver's have to be worked off before the
        // taker is asked. The taker's own request then makes sure that the pushes have arrived.
        giver.Settle();
        taker.Ask<Network.GetMaterialResponse>(GetMaterial);
        Assert.Equal([1u, 2u, 4u], taker.Pushed<Network.UpdateTaskEvent>(Handovers.Command.Handed).Select(gift => gift.AddCount));

        // In memory, then from the disk.
        for (int i = 0; i < 2; i++, home.Restart())
        {
            Assert.Equal((43, 57), (giver.Login().Game.Material.Diamond, taker.Login().Game.Material.Diamond));
            Assert.Equal([(2, 2), (3, 4)], home.World.Change(() =>
                Handovers.Receipts.Of(home.World).All.Select(receipt => (receipt.Key, receipt.Value.Value)).ToArray()));
        }
    }

    [Fact]
    public void Of_a_seeded_player_only_what_changed_is_saved()
    {
        const uint Neighbour = 7;
        // Both are captured by the seed's callbacks: raising level later changes what the seed
        // yields, and boardsMade tells when a board was really built.
        int level = 5, boardsMade = 0;
        Seed seed = new((_, id) => id == Neighbour, FillCard, player =>
        {
            boardsMade++;
            NewVillage.Fill(player, level);
        });
        using Home home = new(options => options with { MoreFeatures = [new Feature(on => on.Seeded(seed))] });
        home.World.Change(() => Find().Material.Diamond -= 10);
        // Changing the diamonds needs no board, so none may have been built. Village is the first
        // to ask for one.
        Assert.Equal(0, boardsMade);
        Data.GridInfo[] village = Village();
        Assert.NotEmpty(village);

        home.Restart();
        // Compares cell by cell in order, so the board must come out the same after a restart,
        // with its cells in the same sequence.
        Assert.Equal(village, Village());
        // Reseed takes up the new level but keeps the player's own change, 50 - 10 = 40 diamonds.
        // ResetToSeed drops that change too and returns to 50.
        level = 6;
        home.World.Change(() => Find().Reseed());
        Assert.Equal((6, 40), home.World.Change(() => (Find().Level, Find().Material.Diamond)));
        home.World.Change(() => Find().ResetToSeed());
        Assert.Equal(50, home.World.Change(() => Find().Material.Diamond));
        Assert.Null(home.World.Change(() => home.World.Players.Login(Neighbour, "")));

        Player Find() => home.World.Players.Find(Neighbour)!;
        // Copies coordinates and ids inside World.Change, so the result stays comparable after the
        // world has moved on. An empty cell counts as id 0.
        Data.GridInfo[] Village() => home.World.Change(() =>
            Find().Board.Cells.Values.Select(cell => new Data.GridInfo { Coordinate = cell.Coordinate, Entity = new() { Id = cell.Entity?.Id ?? 0 } })
                .ToArray());

        void FillCard(Player player)
        {
            NewVillage.FillCard(player);
            player.Card.Level = (uint)level;
        }
    }

    [Fact]
    public async Task Long_work_keeps_nobody_waiting()
    {
        using SemaphoreSlim begun = new(0), mayEnd = new(0);
        using Home home = new(options => options with { MoreFeatures = [new Feature(commands: Register)] });
        using ScriptedPlayer slow = home.NewPlayer(), other = home.NewPlayer();
        slow.Login();
        // Ask blocks until the answer is there, so it needs a thread of its own.
        Task<Saved.Number> answer = Task.Run(() => slow.Ask<Saved.Number>(Handovers.Command.Hand));
        // Waits until the work has really begun. The other player's login then has to finish while
        // the work is still held; if it had to wait for the work, the test would never get to the
        // release.
        await begun.WaitAsync();
        other.Login();
        mayEnd.Release();
        Assert.Equal(42, (await answer).Value);

        // The first function returns the work to be done, and the last one turns its result into
        // the answer.
        void Register(CommandTable on) =>
            on.Ask<Saved.Number, int>(Handovers.Command.Hand, (_, _) => Work, (_, _, result) => new Saved.Number { Value = result });

        int Work()
        {
            begun.Release();
            mayEnd.Wait();
            return 42;
        }
    }

    [Fact]
    public async Task What_was_asked_on_a_lost_line_does_not_count_after_the_next_login()
    {
        using SemaphoreSlim begun = new(0), mayEnd = new(0), finished = new(0);
        using Home home = new(options => options with { MoreFeatures = [new Feature(commands: Register)] });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // Send does not wait for an answer, which leaves the test free to log in again while the
        // work is held.
        player.Send(player.FrameOf(Handovers.Command.Hand, new Saved.Number(), 1001));
        await begun.WaitAsync();
        player.Login();
        mayEnd.Release();
        // The semaphore is released only by the function that makes the answer. Getting no signal
        // within 300 milliseconds means that it did not run for the old session.
        Assert.False(await finished.WaitAsync(300));

        void Register(CommandTable on) =>
            on.Ask<Saved.Number, bool>(Handovers.Command.Hand, (_, _) => Work, (_, _, _) => new Saved.Number { Value = finished.Release() });

        bool Work()
        {
            begun.Release();
            // Gives up after a minute, so the work cannot hang for good if the test ends before
            // releasing it.
            return mayEnd.Wait(60_000);
        }
    }

    [Fact]
    public void A_day_begins_once_at_the_login_or_at_midnight()
    {
        int days = 0;
        using Home home = new(options => options with { MoreFeatures = [new Feature(on => on.NewDay(_ => days++))] });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        home.Restart();
        player.Login();
        // The restart and second login fall on the same day, so the day must have been saved as
        // begun.
        Assert.Equal(1, days);
        // The clock starts at noon, so 13 hours lead to one in the morning. The player stays
        // logged in, and an ordinary request is enough to find the new day begun.
        home.Clock.Ahead += TimeSpan.FromHours(13);
        player.Ask<Network.GetMaterialResponse>(GetMaterial);
        Assert.Equal(2, days);
        home.Clock.Ahead += TimeSpan.FromDays(5);
        player.Login();
        // Five days away count as one new day, not as five.
        Assert.Equal(3, days);
    }

    [Fact]
    public void A_flight_to_the_west_brings_no_second_morning()
    {
        int mornings = 0;
        using Home home = new(options => options with { MoreFeatures = [new Feature(on => on.NewDay(_ => mornings++))] });
        // Two in the morning.
        home.Clock.Ahead = TimeSpan.FromHours(14);
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // The new zone puts the local date back to the day before. The eight hours that follow
        // carry it over midnight again, into a date that has already had its morning.
        home.Restart(() => home.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-8), "", ""));
        player.Login();
        home.Restart(() => home.Clock.Ahead += TimeSpan.FromHours(8));
        player.Login();
        Assert.Equal(1, mornings);
        home.Clock.Ahead += TimeSpan.FromDays(1);
        player.Login();
        Assert.Equal(2, mornings);
    }

    /// <summary>
    /// Turns one or two lambdas into a feature; the one left out registers nothing.
    /// </summary>
    sealed class Feature(Action<Moments>? moments = null, Action<CommandTable>? commands = null) : IFeature
    {
        public void Register(Moments on) => moments?.Invoke(on);

        public void Register(CommandTable on) => commands?.Invoke(on);
    }
}
