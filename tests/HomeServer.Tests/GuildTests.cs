/*
 * Runs guilds, their officers and their loans of creatures against a home server that is started
 * afresh for each test. Scripted players send requests through short helpers such as Do, Knock and
 * Own, while Enter and Found set up the players and a guild called Owls. What the neighbours do in
 * answer takes time on the server's clock, so a test calls Pass before it asserts the result.
 * State that no request shows is read or changed inside World.Change. AssertAllAgree checks that
 * the guilds' member lists match the guild ids on the players' cards.
 */
using Google.Protobuf;
using Ravok.HomeServer;
using Ravok.Rules;
using static Cmd.GuildCmd;
using static Config.PositionId;
using static Network.JoinGuildResType;
using static Network.Status;

namespace Ravok.HomeServerTests;

public sealed class GuildTests : IDisposable
{
    const int Level = 14, English = 102;

    readonly Home home = new(options => options with { StartLevel = Level });
    readonly List<ScriptedPlayer> players = [];

    public void Dispose()
    {
        // The players are closed first, while their server still runs; home.Dispose then stops it
        // and deletes its folder.
        players.ForEach(player => player.Dispose());
        home.Dispose();
    }

    /// <summary>
    /// A guild that turns a player down still answers Success and gives the reason in Typ, whereas
    /// a full guild fails with a status of its own and leaves Typ at the enum's zero value. Merry
    /// Mergers appears twice because it takes an application but not a direct join.
    /// </summary>
    [Theory]
    [InlineData("Sunny Side", false, Success, JoinSuccess)]
    [InlineData("Merry Mergers", true, Success, ApplySuccess)]
    [InlineData("Merry Mergers", false, Success, ConditionError)]
    [InlineData("Thunder Paws", true, Success, ConditionError)]
    [InlineData("The Cosy Nest", false, Success, RefuseJoin)]
    [InlineData("Salt and Pearls", true, GuildOverMaxMemberCount, default(Network.JoinGuildResType))]
    public void The_neighbours_guilds_keep_their_conditions(string name, bool applies, Network.Status status, Network.JoinGuildResType outcome)
    {
        ScriptedPlayer player = Enter();
        Network.JoinGuildResponse answer = Knock(player, Search(player, name).Id, applies);
        Assert.Equal((status, outcome), (answer.Code, answer.Typ));
        // ApplySuccess only means that the application was filed, and 45 seconds with one tick are
        // enough for it to be accepted. For the refused rows the same wait shows that nobody lets
        // the player in later, so Own gives null.
        Pass(45);
        Assert.Equal(outcome is JoinSuccess or ApplySuccess ? name : null, Own(player)?.BaseData.Name);
        AssertAllAgree();
    }

    [Fact]
    public void What_a_position_does_not_allow_is_refused_in_the_body_and_changes_nothing()
    {
        ScriptedPlayer leader = Enter(), deputy = Enter(), elder = Enter(), applicant = Enter();
        string id = Found(leader, deputy, elder);
        Assert.Equal(Success, Do(leader, AppointGuildMember, Appoint(deputy, VicePresident)));
        Assert.Equal(Success, Do(deputy, AppointGuildMember, Appoint(elder, Elder)));
        // The edit turns approval on, so that the applicant's knock leaves an application and not
        // a new member. It also carries another name, which must be ignored: the guild is still
        // called Owls at the end.
        Assert.Equal(Success, Do(deputy, UpdateGuildData, new Network.UpdateGuildEvent { Data = Settings("Not by editing", approval: true) }));
        Knock(applicant, id, applies: true);
        // Taken after the set-up and before the first refusal, so that a request which is refused
        // but still alters something shows up in the comparison.
        byte[] before = Lasting(Own(leader)!);

        (Cmd.GuildCmd, IMessage)[] officersOnly =
        [
            (DeleteApply, new Network.RemoveGuildApplyEvent { IsDeleteAll = true }),
            (AppointGuildMember, Appoint(deputy, Elite)),
            (KickUserOut, Kick(deputy)),
            (UpdateGuildData, new Network.UpdateGuildEvent { Data = Settings("Owls") }),
            (RenameGuild, new Network.RenameGuildEvent { Name = "Mine", Diamond = 100 }),
            (GuildRecruit, new Network.GuildRecruitEvent()),
        ];
        // The elder is a member without the right and the applicant is no member at all, so the
        // same requests must fail with different statuses.
        foreach ((ScriptedPlayer asker, Network.Status refusal) in new[] { (elder, GuildNotAuth), (applicant, GuildNotInGuild) })
        {
            Assert.All(officersOnly, request => Assert.Equal(refusal, Do(asker, request.Item1, request.Item2)));
            // Asked separately because AgreeApply answers with a GuildDataResponse, which Do can't
            // read. The applicant's own case also shows that he can't let himself in.
            Assert.Equal(refusal, asker.Ask<Network.GuildDataResponse>(AgreeApply, new Network.AgreeGuildApplyEvent { UserId = applicant.UserId }).Code);
        }

        // Holding an office isn't enough here: the deputy may neither remove nor demote the
        // leader, nor name a president, and the leader may not step down by appointing himself
        // elder.
        Assert.Equal(GuildNotAuth, Do(deputy, KickUserOut, Kick(leader)));
        Assert.Equal(GuildNotAuth, Do(deputy, AppointGuildMember, Appoint(leader, Elite)));
        Assert.Equal(GuildNotAuth, Do(deputy, AppointGuildMember, Appoint(elder, President)));
        Assert.Equal(GuildNotAuth, Do(leader, AppointGuildMember, Appoint(leader, Elder)));
        // The leader has the right to appoint and to kick, so from here on the refusals are about
        // the request itself: a position that isn't accepted, a target who is only an applicant, a
        // taken name and a missing price.
        Assert.Equal(GuildAppointError, Do(leader, AppointGuildMember, Appoint(elder, (Config.PositionId)7)));
        Assert.Equal(GuildUserIdError, Do(leader, KickUserOut, Kick(applicant)));
        // "sunny side " clashes with the neighbours' Sunny Side although its case and its trailing
        // space differ, so names aren't compared letter by letter.
        Assert.Equal(GuildNameRepeated, Do(leader, RenameGuild, new Network.RenameGuildEvent { Name = "sunny side ", Diamond = 100 }));
        Assert.Equal(DiamondNotMatch, Do(leader, RenameGuild, new Network.RenameGuildEvent { Name = "Cheap" }));
        Assert.Equal(before, Lasting(Own(leader)!));
        Assert.Equal("Owls", Own(leader)!.BaseData.Name);
        // An outsider who finds the guild by search sees no applications, not even his own.
        Assert.Empty(Search(applicant, "Owls").ApplyList);

        // Joins the guild's base data, each member's base data and the number of applications into
        // one array that can be compared byte by byte. The members' PlayerData is left out, so a
        // change there doesn't fail the test.
        static byte[] Lasting(Data.GuildData guild) =>
            [.. guild.BaseData.ToByteArray(), .. guild.PlayerList.SelectMany(member => member.MemberBaseData.ToByteArray()), (byte)guild.ApplyList.Count];
    }

    [Fact]
    public void A_guild_always_has_one_leader_and_ends_with_its_last_member()
    {
        ScriptedPlayer founder = Enter(), second = Enter(), third = Enter();
        string id = Found(founder, second, third);
        // The third player joined after the second, so only the higher position can make him the
        // successor when the founder quits.
        Do(founder, AppointGuildMember, Appoint(third, Elite));
        founder.Ask<Network.QuitGuildResponse>(QuitGuild);
        Assert.Equal(third.UserId, Own(second)!.PlayerList.Single(member => member.MemberBaseData.Position == President).PlayerData.UserId);
        Assert.Equal(founder.UserId, second.Pushed<Network.PushGuildChangeDataResponse>(PushGuildChangeDataResponse)[^1].OperateUserId);
        Assert.Equal(GuildQuitCerror, Knock(founder, id, applies: false).Code);

        // Deleting the leader's player, without any request to quit, must also take him off the
        // member list and pass the lead on.
        home.World.Change(() => home.World.Players.Delete(home.World.Players.Find(third.UserId)!));
        Assert.Equal(President, Own(second)!.PlayerList.Single().MemberBaseData.Position);
        second.Ask<Network.QuitGuildResponse>(QuitGuild);
        // The founder was refused with GuildQuitCerror right after quitting. An hour later the
        // answer is StoneGuildIdError, which shows that the guild itself is gone with its last
        // member.
        Pass(3600);
        Assert.Equal(StoneGuildIdError, Knock(founder, id, applies: false).Code);
        AssertAllAgree();
    }

    [Fact]
    public void Members_and_guilds_agree_whichever_request_was_the_last_before_a_crash()
    {
        ScriptedPlayer leader = Enter(), member = Enter();
        string id = Found(leader);
        // The order matters. The member applies to Merry Mergers and then joins Owls before that
        // application is answered; the 45 seconds after it are long enough for an acceptance,
        // which must not put him into two guilds. The last two steps empty the guild, first by a
        // kick and then by its leader's leaving.
        Action[] steps =
        [
            () => Pass(40),
            () => Knock(member, Search(member, "Merry Mergers").Id, applies: true),
            () => Knock(member, id, applies: false),
            () => Pass(45),
            () => Do(leader, KickUserOut, Kick(member)),
            () => leader.Ask<Network.QuitGuildResponse>(QuitGuild),
        ];
        foreach (Action step in steps)
        {
            step();
            // The files of a running server are what a kill leaves behind.
            using Home crashed = new(options =>
            {
                // Home calls this function after it has made its own folder and before it starts
                // its server, so the copied database is in place when the second server opens it.
                // The -wal file has to come along, since SQLite may keep committed changes there
                // that aren't in world.db yet.
                foreach (string file in Directory.GetFiles(home.Folder, "*", SearchOption.AllDirectories)
                    .Where(file => Path.GetFileName(file) is "world.db" or "world.db-wal"))
                    File.Copy(file, Path.Combine(options.DataFolder, Path.GetRelativePath(home.Folder, file)));
                return options;
            });
            // Both rosters keep the order of guilds and members, so a restart that shuffles them
            // fails as well.
            Assert.Equal(Roster(home.World), Roster(crashed.World));
            AssertAllAgree(crashed.World);
        }

        static string[] Roster(World world) =>
            world.Change(() => Guilds.All(world).Select(guild => $"{guild.Id}: {string.Join(' ', guild.Members.Select(one => one.Id))}").ToArray());
    }

    [Fact]
    public void A_loan_is_capped_counted_and_given_once()
    {
        ScriptedPlayer asker = Enter(), lender = Enter();
        Found(asker, lender);
        // A monster's id is its type times 100 plus its level: an id of 1409 would be type 14 at
        // level 9. The row chosen is thus at level 9, and the type is found again below with
        // strong / 100.
        uint strong = home.Tables.All<MonsterTableData>().Where(row => row.id % 100 == 9).Select(row => (uint)row.id).First();
        home.World.Change(() => home.World.Players.Find(lender.UserId)!.AddMonster(strong, 1));
        Data.DonateSoldiersBroadcastData card = Request(asker).Data;
        Assert.Equal(CdtimeError, Request(asker).Code);

        // The failed attempt comes first and must not use up the request, or the honest loan after
        // it would be refused. Lending to the same record again then gives RecordIdInvalid.
        Assert.Equal(IdError, Lend(onlyId: 2));
        Assert.Equal(Success, Lend());
        Assert.Equal(RecordIdInvalid, Lend());
        // The creature is lent at level 9 but arrives at the level that the card allows.
        Assert.Equal((strong / 100, card.GuildLevel), (Own(asker)!.Donate.Type, Own(asker)!.Donate.Level));
        Assert.Equal((uint)GuildRules.FreeLoans(home.Tables, false) - 1, Own(lender)!.Donate.DonateTimes);

        home.Clock.Ahead += TimeSpan.FromSeconds(home.Tables.Constant(Config.Define.Guild1403));
        // Lend reads this variable when it is called, so the last call answers the new request.
        // Its CdtimeError therefore concerns the lender's own waiting time and not a used record.
        card = Request(asker).Data;
        Assert.Equal(0u, Own(asker)!.Donate.Level);
        Assert.Equal(CdtimeError, Lend());

        Network.Status Lend(uint onlyId = 1) => Do(lender, AgreeDonateSoldier,
            new Network.AgreeDonateSoldierEvent
            {
                RecordId = card.Id,
                Level = 9,
                Monster = new() { MonsterId = strong, Attribute = new() { OnlyId = onlyId } }
            });
    }

    [Fact]
    public void A_day_of_free_loans_begins_no_later_than_in_a_game_that_is_never_closed()
    {
        ScriptedPlayer lender = Enter();
        Found(lender);
        Player own = home.World.Players.Find(lender.UserId)!;
        uint daily = Loans().DonateTimes;
        // His game's day begins when he looks; the server hears of it only with a loan, hours later.
        Pass(30 * 3600);
        // The server's clock starts at noon, so this is 18:00 on the next day, and the check comes
        // at 14:00 on the day after. Only 20 hours lie between them: a day counted from this look
        // would still be running, and the loans would stay at 0.
        home.World.Change(() => HomeServer.Loans.StateOf(own).DonateTimes = 0);
        Pass(20 * 3600);
        Assert.Equal(daily, Loans().DonateTimes);

        // The clone lets the test read the state after Change has returned. The local function
        // hides the class of the same name, hence HomeServer.Loans.
        Data.DonateSoldiersData Loans() => home.World.Change(() => HomeServer.Loans.StateOf(own).Clone());
    }

    [Fact]
    public void A_creature_on_guard_joins_no_attack_and_goes_home_once_it_has_defended()
    {
        ScriptedPlayer player = Enter();
        Knock(player, Search(player, "Sunny Side").Id, applies: false);
        Request(player);
        Pass(45);
        // Puts the id together again from type and level; type 14 at level 3 gives 1403.
        uint creature = Own(player)!.Donate.Type * 100 + Own(player)!.Donate.Level;
        Player own = home.World.Players.Find(player.UserId)!, other = Neighbours.All(home.World)[0];
        Assert.Equal((creature, 0u), Borrowed());
        Assert.Equal(Success, Do(player, DonateSoldierDefend, new Network.DonateSoldierDefendEvent { MonsterId = creature }));
        Assert.Equal((0u, creature), Borrowed());

        // A raid in which the creature never appeared leaves it on guard; only the step that
        // records its joining the defence sends it home.
        Raid();
        Assert.Equal((0u, creature), Borrowed());
        Raid(new Data.PVPItem { Event = Data.PVPEventType.DefenderDonateSoldierJoin });
        Assert.Equal((0u, 0u), Borrowed());

        (uint, uint) Borrowed() =>
            home.World.Change(() => (Matches.Against(own, other).AttackerDonateSoldier, Matches.Against(other, own).DefendDonateSoldier));

        void Raid(params Data.PVPItem[] steps) =>
            home.World.Change(() => Loans.Spend(other, new(BattleType.Match, Matches.Against(other, own), "", null!, new() { Process = { steps } })));
    }

    [Fact]
    public void A_creature_that_has_attacked_goes_home_whatever_it_was_told_meanwhile()
    {
        ScriptedPlayer player = Enter();
        Knock(player, Search(player, "Sunny Side").Id, applies: false);
        Request(player);
        Pass(45);
        Player own = home.World.Players.Find(player.UserId)!;
        // The match is made before the order to stand guard, so it still names the creature as an
        // attacker. Spending it afterwards must end the loan all the same.
        Network.MatchCommonResponse match = home.World.Change(() => Matches.Against(own, Neighbours.All(home.World)[0]));
        Assert.Equal(Success, Do(player, DonateSoldierDefend, new Network.DonateSoldierDefendEvent { MonsterId = match.AttackerDonateSoldier }));
        Data.PVPItem joined = new() { Event = Data.PVPEventType.AttackerDonateSoldierJoin };
        home.World.Change(() => Loans.Spend(own, new(BattleType.Match, match, "", null!, new() { Process = { joined } })));
        Assert.Equal(0u, Own(player)!.Donate.Level);
    }

    [Fact]
    public void Neighbours_knock_at_a_new_guild_and_wait_for_its_leader()
    {
        ScriptedPlayer leader = Enter();
        leader.Ask<Network.GuildDataResponse>(CreateGuild, new Network.CreateGuildEvent { Data = Settings("Owls", approval: true) });
        // Two calls and not one of 90 seconds, because each Pass ticks the world once.
        Pass(45);
        Pass(45);
        Assert.Equal((1, 2), (Own(leader)!.PlayerList.Count, Own(leader)!.ApplyList.Count));
    }

    static Data.GuildBaseData Settings(string name, bool approval = false) =>
        new() { Name = name, Icon = 1, Language = English, Condition = new() { Apply = approval } };

    static Network.AppointGuildMemberEvent Appoint(ScriptedPlayer member, Config.PositionId position) => new() { UserId = member.UserId, Position = position };

    static Network.KickOutGuildEvent Kick(ScriptedPlayer member) => new() { UserId = member.UserId };

    static Network.Status Do(ScriptedPlayer player, Cmd.GuildCmd command, IMessage request) => player.Ask<Network.CommonResponse>(command, request).Code;

    static Data.GuildData? Own(ScriptedPlayer player) => player.Ask<Network.GuildDataResponse>(GetGuildData).Data;

    static Data.GuildData Search(ScriptedPlayer player, string name) =>
        player.Ask<Network.GuildDataListResponse>(SearchGuild, new Network.SearchGuildEvent { Name = name }).List.Single();

    static Network.JoinGuildResponse Knock(ScriptedPlayer player, string id, bool applies) =>
        player.Ask<Network.JoinGuildResponse>(applies ? ApplyJoinGuild : JoinGuild, new Network.JoinGuildEvent { GuildId = id });

    static Network.ApplyDonateSoldierResponse Request(ScriptedPlayer player) =>
        player.Ask<Network.ApplyDonateSoldierResponse>(ApplyDonateSoldier, new Network.ApplyDonateSoldierEvent { Content = "Please" });

    static string Found(ScriptedPlayer leader, params ScriptedPlayer[] members)
    {
        // Settings leaves approval off here, so each member joins at once, in the order of the
        // arguments. The first player leads.
        string id = leader.Ask<Network.GuildDataResponse>(CreateGuild, new Network.CreateGuildEvent { Data = Settings("Owls") }).Data.Id;
        Assert.All(members, member => Assert.Equal(JoinSuccess, Knock(member, id, applies: false).Typ));
        return id;
    }

    ScriptedPlayer Enter()
    {
        // Listed before the login, so that Dispose closes the player even when the login fails.
        players.Add(home.NewPlayer());
        players[^1].Login();
        return players[^1];
    }

    void Pass(int seconds)
    {
        // However long the time, the world ticks once, so anything that needs several ticks needs
        // several calls.
        home.Clock.Ahead += TimeSpan.FromSeconds(seconds);
        home.World.Tick();
    }

    /// <summary>
    /// Builds pairs of player and guild from both sides and sorts them, so order doesn't matter,
    /// but a member listed twice or a card without its guild does.
    /// </summary>
    void AssertAllAgree(World? world = null) => (world ??= home.World).Change(() => Assert.Equal(
        Guilds.All(world).SelectMany(guild => guild.Members.Select(member => (member.Id, guild.Id))).Order(),
        world.Players.Everybody.Where(player => player.Glance.Card.GuildId != "").Select(player => (player.Id, player.Glance.Card.GuildId)).Order()));
}
