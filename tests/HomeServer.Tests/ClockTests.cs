/*
 * Moves a home's clock about, between evenings and during them, and checks that the world's time,
 * its saved times and its daily gifts stay sensible. Home.Restart takes an action that changes the
 * clock along with the restart, while changes to home.Clock outside it happen under a running
 * server. World.Now is compared with the clock or with its own earlier value. Two helpers look for
 * forgotten times: one test goes through the field types of all kept records, and Naming searches
 * a save for numbers from a given span.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Ravok.HomeServer;
using static Cmd.GameSerCmd;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Evenings that are played in a far year, because the machine's clock says so.</summary>
public class ClockTests
{
    const int Quarry = 110107;

    /// <summary>
    /// With false the clock is put right during the last restart. With true it is put right under
    /// the running server, and three more days pass before that restart.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_village_that_was_played_in_another_decade_comes_back_with_the_clock(bool isSetRightAtTheGame)
    {
        const int DaysAhead = 4400;
        int daysAway = isSetRightAtTheGame ? 3 : 0;
        using Home home = new(options => options with { StartLevel = 12 });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        home.Restart(() => home.Clock.Ahead += TimeSpan.FromDays(DaysAhead));

        player.Login();
        Network.ObjectInfo quarry = Thing(Quarry, 4, 4);
        quarry.Object.Tap = new Data.TapData { Count = 3 };
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { quarry } });
        Assert.NotNull(Gift());
        // Leaves an errand that was planned in the far year, so the search of the save at the end
        // has a waiting one to judge as well.
        home.World.Change(() => Errands.Add(Neighbours.All(home.World).First(), "accept-friend", new Saved.Number(), 3600));
        // The clock drops 4400 days while the player is still connected.
        if (isSetRightAtTheGame) home.Clock.Ahead -= TimeSpan.FromDays(DaysAhead);
        // Takes power away, so the bar has room to fill and time wrongly counted as passed would
        // show.
        player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Deduct = Of(Data.Variable.Ap, 30) });
        player.Hang();
        // Written that evening, and sent only when the clock is right again.
        player.Report(TapObject, new Network.TapObjectEvent { Coordinate = quarry.Coordinate, ChargeEndTime = home.World.Now + 3600 });
        (long diamonds, long power) = home.World.Change(() =>
            (home.World.Players.Find(player.UserId)!.Material.Diamond, home.World.Players.Find(player.UserId)!.Material.Ap.Count));

        // Taking away minus three days adds three. In the other case the whole 4400 days go here,
        // and the clock ends with no lead at all.
        home.Restart(() => home.Clock.Ahead -= TimeSpan.FromDays(isSetRightAtTheGame ? -daysAway : DaysAhead));
        Network.GetLoginDataResponse village = player.Login();
        long now = home.Clock.GetUtcNow().ToUnixTimeSeconds();
        // In both cases the world is back at the clock's time, give or take five seconds.
        Assert.InRange(home.World.Now, now - 5, now + 5);
        // The end of the day must again fall on a whole day in UTC, and not keep an odd remainder
        // from the shift.
        Assert.Equal(0, home.World.EndOfDay % 86400);
        // The charge had an hour to run when it was written. With no days away it ends about 3600
        // seconds from now; with three days away it ended about 3600 - 259200 seconds from now. A
        // hundred seconds either way allow for the run.
        Assert.InRange(village.On(4, 4)!.Tap.Time, now - daysAway * 86400 + 3500, now - daysAway * 86400 + 3700);
        Assert.Equal(diamonds, village.Game.Material.Diamond);
        if (daysAway == 0) Assert.InRange(village.ActionPower(), power, power + 1);
        // The gift was taken in the far year. It is due again only if days have really passed
        // since, and the clock's return alone must not count as such.
        Assert.Equal(daysAway > 0, Gift() is not null);
        // A copy from before the return is kept. Finding far times in it also shows that the
        // search works, so that finding none in the world's own save means something.
        Assert.Contains(Directory.GetFiles(Path.Combine(home.Folder, "copies")), copy => OfThatDecade(copy).Count > 0);
        home.Restart(() => Assert.Empty(OfThatDecade(Path.Combine(home.Folder, "world.db"))));

        // Looks a hundred days to either side of the far evening, from 4300 to 4500 days after
        // now.
        List<string> OfThatDecade(string save) => Naming(save, now + (DaysAhead - 100) * 86400L, now + (DaysAhead + 100) * 86400L);

        // Asks which week's activity is running and claims its reward under that number. The
        // answer has no reward when there is nothing to give.
        IMessage? Gift()
        {
            long week = player.Ask<Network.GetBackstageCustomActivityDataResponse>(Cmd.CustomCmd.GetBackstageCustomActivityData)
                .PaidSignActivity.Config.Identify;
            return player.Ask<Network.CommonRewardResponse>(Cmd.CustomCmd.ReceivedPaidSignActivityReward,
                new Network.ReceivedPaidSignActivityRewardEvent { ActIdentify = week }).Reward;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_evening_under_a_clock_that_is_behind_moves_nothing(bool isSetRightAtTheGame)
    {
        using Home home = new(options => options with { StartLevel = 12 });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // Brings the world fifty days on, in two steps with a login after each, so that a clock
        // forty days behind is well before the world's time.
        for (int i = 0; i < 2; i++)
        {
            home.Restart(() => home.Clock.Ahead += TimeSpan.FromDays(25));
            player.Login();
        }

        Network.ObjectInfo quarry = Thing(Quarry, 4, 4);
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { quarry } });
        // The charge ends twenty days on, far enough that an unwanted shift of forty days would be
        // plain in it.
        long now = home.World.Now, end = now + 20 * 86400;
        player.Report(TapObject, new Network.TapObjectEvent { Coordinate = quarry.Coordinate, ChargeEndTime = end });

        TimeSpan behind = TimeSpan.FromDays(40);
        home.Restart(() => home.Clock.Set(-behind));
        // The end must stay as written, though the clock now reads forty days less.
        Assert.Equal(end, player.Login().On(4, 4)!.Tap.Time);
        if (isSetRightAtTheGame) home.Clock.Set(behind);
        player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Deduct = Of(Data.Variable.Ap, 30) });
        // The world neither follows the clock back nor leaps when it is put right: it stays within
        // a minute of where it was.
        Assert.InRange(home.World.Now, now, now + 60);

        // Where the clock was put right during play there is nothing left to move; in the other
        // case it is put right now.
        home.Restart(() => home.Clock.Set(isSetRightAtTheGame ? default : behind));
        Assert.Equal(end, player.Login().On(4, 4)!.Tap.Time);
        Assert.InRange(home.World.Now, now, now + 60);
        // A leap of the clock under a running server does not carry the world along either.
        home.Clock.Set(TimeSpan.FromDays(20_000));
        Assert.InRange(home.World.Now, now, now + 60);
    }

    /// <summary>
    /// Were the three wrong hours kept each time, the world would be fifteen hours ahead after five
    /// evenings.
    /// </summary>
    [Fact]
    public void A_clock_that_starts_ahead_each_evening_and_is_then_set_right_leaves_the_world_where_it_is()
    {
        TimeSpan wrong = TimeSpan.FromHours(3);
        using Home home = new();
        for (int evening = 0; evening < 5; evening++)
        {
            // Twenty hours pass and three false ones are added; the next two lines take the false
            // ones back and play four hours, so each round is a true day.
            home.Restart(() => home.Clock.Ahead += TimeSpan.FromHours(20) + wrong);
            home.Clock.Set(-wrong);
            home.Clock.Ahead += TimeSpan.FromHours(4);
            home.World.Change(() => home.World.NextNumber("evening"));
            // The world may lead the clock by the three wrong hours at most, and may not fall
            // behind it.
            Assert.InRange(home.World.Now - home.Clock.GetUtcNow().ToUnixTimeSeconds(), 0, (long)wrong.TotalSeconds);
        }
    }

    /// <summary>Gifts of the last hour before midnight; the clocks change in the night after.</summary>
    [Theory]
    [InlineData(3, 28, 1)]
    [InlineData(10, 31, 2)]
    public void A_late_gift_counts_for_its_own_day_also_when_the_clocks_change(int month, int sunday, int offset)
    {
        using Home home = new();
        // One hour ahead of UTC in winter and two in summer. Week 5 means the last Sunday of the
        // month, in March and in October.
        home.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(1), "Here", "Here", "Here in summer",
        [
            TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
                TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, 2, 0, 0), 3, 5, DayOfWeek.Sunday),
                TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, 3, 0, 0), 10, 5, DayOfWeek.Sunday)),
        ]);
        // Half past eleven on the Saturday evening. The offset is the one in force at that
        // midnight, before the clocks change: 1 in March, 2 in October.
        home.Clock.Ahead = new DateTimeOffset(2027, month, sunday, 0, 0, 0, TimeSpan.FromHours(offset)) - TimeSpan.FromMinutes(30) - home.Clock.Start;
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // A card that runs for thirty days, so a refusal can only mean that the day's gift is
        // gone.
        home.World.Change(() => home.World.Players.Find(player.UserId)!.Card.MonthCardEndTime = home.World.Now + 30 * 86400);
        Assert.Equal((true, 1u), (ClaimCard(), SignIn()));
        Assert.False(ClaimCard());

        // Lands on Sunday around noon, after the change of the clocks.
        home.Clock.Ahead += TimeSpan.FromHours(12);
        Network.GetLoginDataResponse morning = player.Login();
        // The game dates them by the day that runs now.
        long begin = home.World.EndOfDay - 86400;
        // The Sunday in March has 23 hours, so a day counted back from its end begins at 23:00 on
        // Saturday, and a gift of 23:30 would look like today's. The login must therefore date
        // both gifts before that. SignInTime is in milliseconds, the card's time in seconds.
        Assert.True(morning.Game.SignIn.SignInTime / 1000 < begin && morning.Game.Extend.MonthCardReceiveTime < begin);
        Assert.Equal((true, 2u), (ClaimCard(), SignIn()));

        bool ClaimCard() => player.Ask<Network.GetMonthCardRewardResponse>(GetMonthCardReward).Reward is not null;

        uint SignIn()
        {
            // The command is written out in full because the local function of the same name hides
            // it here.
            player.Report(Cmd.GameSerCmd.SignIn, new Network.SignInEvent { Reward = new() });
            player.Settle();
            return home.World.Change(() => home.World.Players.Find(player.UserId)!.SignIn.SignInDays);
        }
    }

    /// <summary>
    /// Walks through the types of all kept records and pins the names of the doubtful fields. Both
    /// lists are exact, so a new field of this sort breaks the test until somebody decides what it
    /// is.
    /// </summary>
    [Fact]
    public void Every_kept_number_that_could_be_a_time_is_known_to_be_one_or_none()
    {
        HashSet<MessageDescriptor> seen = [];
        foreach (Kept kind in Kept.All().Values) Visit(kind.Empty().Descriptor);
        FieldDescriptor[] fields = [.. seen.SelectMany(message => message.Fields.InDeclarationOrder())];
        // A new name here: is it a time after all? Then it must say so, or it stays behind when a world comes back.
        Assert.Equal(
            ["data.MailItem.template", "data.MonsterArmyActivityData.triggerInterval", "recharge.OrderItemInfo.orderId", "saved.Calendar.firstDay",
                "saved.Date.day", "saved.Number.value"],
            Names(field => Times.HeldBy(field) == FieldType.Int64 && !Times.IsTime(field)));
        // And one here: is it a span or a count? A time needs 64 bits.
        Assert.Equal(
            ["data.DonateSoldiersData.donateTimes", "data.GameExtendData.cumulativeOnlineTime", "data.PVPItem.time", "data.UserGuildPrivateData.donateTimes",
                "data.UserPVPData.refreshTimes", "network.GetSaveIndexResponse.cumulativeOnlineTime", "saved.Guild.applicants", "server.AccountData.time"],
            Names(field => Times.HeldBy(field) is not (FieldType.Int64 or FieldType.Message) && Times.IsTime(field)));

        // Ordinal order keeps the lists the same whatever the machine's language.
        IEnumerable<string> Names(Func<FieldDescriptor, bool> which) => fields.Where(which).Select(field => field.FullName).Order(StringComparer.Ordinal);

        // For a map the message to follow is the entry's field 2, its value. Keys are not looked
        // at.
        void Visit(MessageDescriptor message)
        {
            // A type seen before is not entered again, which also ends the walk where messages
            // contain themselves.
            if (!seen.Add(message)) return;
            foreach (FieldDescriptor field in message.Fields.InDeclarationOrder())
                if (Times.HeldBy(field) == FieldType.Message) Visit(field.IsMap ? field.MessageType.FindFieldByNumber(2).MessageType : field.MessageType);
        }
    }

    /// <summary>Every number of a save that reads like one of these seconds, in whatever unit and under whatever name.</summary>
    static List<string> Naming(string path, long from, long to)
    {
        List<string> found = [];
        Dictionary<string, Kept> kinds = Kept.All();
        using Database save = Database.Open(path);
        foreach (Row row in save.All())
        {
            // An errand's time is looked for in its key, above the lowest 20 bits. The record's
            // fields would not show it.
            if (row.Name == "errands") Check(row.Key >> 20, "errands");
            IMessage record = kinds[row.Name].Empty();
            record.MergeFrom(row.Bytes);
            Visit(record, row.Name);
        }

        return found;

        void Visit(IMessage message, string path)
        {
            foreach (FieldDescriptor field in message.Descriptor.Fields.InDeclarationOrder())
            {
                object? value = field.Accessor.GetValue(message);
                // Treats a map's values, a list's items and a single value alike. An unset message
                // is null and matches neither case below.
                foreach (object? each in value is IDictionary map ? map.Values : value is IList list ? list : new[] { value })
                {
                    if (each is IMessage inner) Visit(inner, $"{path}.{field.Name}");
                    else if (each is long or ulong or int or uint) Check(Convert.ToDecimal(each), $"{path}.{field.Name}");
                }
            }
        }

        // Decimal holds the full range of long and ulong, so the thousandfold bounds for
        // milliseconds cannot overflow.
        void Check(decimal number, string path)
        {
            if ((number >= from && number <= to) || (number >= from * 1000m && number <= to * 1000m)) found.Add(path);
        }
    }
}
