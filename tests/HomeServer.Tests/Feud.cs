using System.Globalization;
using System.Net.Http;
using System.Net.Sockets;
using Google.Protobuf;
using Ravok.Rules;
using static Cmd.GameSerCmd;
using static Cmd.PVPCmd;
using static Data.Variable;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>
/// Two players raid each other, at home or away, while lines and servers break: before an answer, during a fight, between its end and the
/// receipt. After each login a player must have what the records of his battles say, and each of them once.
/// </summary>
sealed class Feud : ISoak
{
    const int Champion = 550604, ArmySize = 6, Poor = 10_000, MostForAnother = 1000, MostRefusals = 1000;

    readonly DesignTables tables;
    readonly Action breakServer;
    readonly Random chance;
    readonly Raider[] raiders;
    readonly Dictionary<string, Data.BattleRecord> records = [];
    int faults;

    /// <param name="first">Somebody new with a base, on a server for developers with <see cref="Windfall"/>.</param>
    /// <param name="second">Likewise.</param>
    /// <param name="breakServer">Ends the server and returns when another runs.</param>
    /// <param name="seed">For the same choices. How far a server gets before it ends is the machine's affair.</param>
    public Feud(DesignTables tables, ScriptedPlayer first, ScriptedPlayer second, Action breakServer, int seed)
    {
        (this.tables, this.breakServer, chance) = (tables, breakServer, new Random(seed));
        raiders = [new(first), new(second)];
        foreach (Raider one in raiders) Arm(one);
    }

    public List<string> Differences { get; } = [];

    public string Tally => $"{records.Count} battles, {records.Values.Count(record => record.Stars > 0)} of them won";

    string Version => tables.Need<VersionTableData>(1).version.ToString(CultureInfo.InvariantCulture);

    /// <summary>Both play until a line or the server breaks.</summary>
    public void Fault()
    {
        for (int before = faults; faults == before && Differences.Count == 0;)
        {
            Raider one = raiders[chance.Next(2)], other = raiders[0] == one ? raiders[1] : raiders[0];
            if (one.IsOnline) Play(one, other);
            else if (chance.Next(3) == 0) Return(one, other);
        }
    }

    void Arm(Raider one)
    {
        Network.AddMonsterEvent champions = new();
        Data.BattleArrayInfo army = new();
        for (uint i = 1; i <= ArmySize; i++)
        {
            Data.SingleMonster champion = new() { MonsterId = Champion, Attribute = new() { OnlyId = i } };
            champions.Add.Add(new Data.AddSingleMonster { Monster = champion });
            army.MonsterList.Add(champion);
        }

        one.Line.Login();
        one.Line.Report(AddMonster, champions);
        one.Line.Settle();
        one.Line.Ask<Network.ServerTimeResponse>(Cmd.DefensiveCmd.UpdateBattleArray, new Network.UpdateBattleArrayEvent { Data = new() { List = { army } } });
        one.Village = one.Line.Login();
        (one.IsOnline, one.Gold, one.Trophies) = (true, GoldOf(one.Village), (int)one.Village.Trophy);
    }

    void Play(Raider one, Raider other)
    {
        int whim = chance.Next(16);
        if (whim == 0) Ask<Network.CollectGoldResponse>(one, Cmd.DefensiveCmd.CollectGold, new Network.CollectGoldEvent());
        else if (whim == 1) Trade(one, other);
        else if (one.Match is null) Match(one, other);
        else if (one.Told == 0 && whim < 5 && !one.IsRevenge) PassOver(one);
        else if (one.Told < one.Process.Count) Fight(one);
        else End(one);
    }

    /// <summary>He spends what he has, or finds something. Only while nobody can raid him in between.</summary>
    void Trade(Raider one, Raider other)
    {
        if (!other.IsOnline) return;
        one.Line.Settle();
        Data.LimitData store = one.Line.Ask<Network.GetMaterialResponse>(GetMaterial).Material.Money;
        if (one.Gold > Poor)
        {
            one.Line.Report(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Deduct = Of(Money, (int)store.Count) });
            one.Gold -= store.Count;
        }
        else
        {
            one.Line.Report(Windfall.Command.Find, new Network.UpdateTaskEvent { AddCount = Poor });
            one.Gold += Poor;
        }

        one.Line.Settle();
    }

    void Match(Raider one, Raider other)
    {
        if (chance.Next(4) == 0 && one.Raids.Count > 0)
        {
            if (Begin(one, Revenge, new Network.RevengeEvent { Id = one.Raids[^1] })) one.Raids.RemoveAt(one.Raids.Count - 1);
        }
        else if (chance.Next(4) == 0)
        {
            one.Line.Report(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Add = Of(FightTicket, 1) });
            Begin(one, Cmd.PVPCmd.Match, new Network.PVPMatchEvent { Version = Version, Spend = Of(FightTicket, 1) });
        }
        else
        {
            Begin(one, OrientationMatch, new Network.OrientationMatchEvent { DefenderId = other.Line.UserId });
        }
    }

    /// <summary>Another opponent costs gold. Without a receipt it isn't known whether that was paid.</summary>
    void PassOver(Raider one)
    {
        if (one.Line.Ask<Network.GetMaterialResponse>(GetMaterial).Material.Money.Count < MostForAnother) return;
        one.Offered = MostForAnother;
        Network.PVPMatchEvent wish = new() { Version = Version, Type = Network.PVPMatchType.Refresh, Spend = Of(Money, MostForAnother) };
        if (!Begin(one, Cmd.PVPCmd.Match, wish)) return;
        one.Gold -= MostForAnother;
        one.Offered = 0;
    }

    /// <summary>Looks at the opponent, and plans how the battle is to go: with the whole army or a part of it.</summary>
    bool Begin(Raider one, Enum command, IMessage request)
    {
        if (Ask<Network.MatchCommonResponse>(one, command, request) is not { } match) return false;
        if (match.Code != Network.MatchCommonResponse.Types.Code.Success)
        {
            // The server may take a moment to notice that the other has gone, but nobody stays busy.
            if (++one.Refusals > MostRefusals) Differences.Add($"{command} of {one.Line.UserId} is still refused with {match.Code}: {request}");
            Thread.Sleep(20);
            return false;
        }

        one.Refusals = 0;
        BattleSetup setup = new(match.Defensive, [.. Enumerable.Repeat(Champion, ArmySize)])
        {
            Gold = match.PlunderableMap,
            LotteryBuild = (int)match.LotteryBuild,
        };
        BattleResult planned = new OffstageBattle(tables).Play(setup, new RaidPlanner(tables).Plan(setup, chance.Next()).Take(chance.Next(1, ArmySize + 1)));
        (one.Match, one.IsRevenge, one.Process, one.Time, one.Told) = (match, Equals(command, Revenge), planned.Process, planned.Time, 0);
        return true;
    }

    /// <summary>A few more reports, and sometimes all the old ones again.</summary>
    void Fight(Raider one)
    {
        int told = Math.Min(one.Process.Count, one.Told + chance.Next(1, 40));
        Network.ReportFightProcessEvent reports = new() { List = { one.Process.Take(told).Skip(chance.Next(2) * one.Told) } };
        one.MayFight = true;
        if (Ask<Network.ServerTimeResponse>(one, ReportFightProcess, reports) is not null) one.Told = told;
    }

    void End(Raider one)
    {
        if (Ask<Network.RequestEndFightResponse>(one, RequestEndFight, new Network.RequestEndFightEvent { Time = (uint)one.Time }) is not { } receipt) return;
        one.Receipts.Add(receipt);
        (one.Match, one.Told, one.MayFight) = (null, 0, false);
    }

    /// <summary>Null when the line or the server broke before the answer was there: nobody knows then whether the request got through.</summary>
    T? Ask<T>(Raider one, Enum command, IMessage request) where T : class, IMessage<T>, new()
    {
        int fate = chance.Next(60);
        if (fate > 5) return one.Line.Ask<T>(command, request);
        if (fate == 0) return DuringABreak(() => one.Line.Ask<T>(command, request));
        byte[] frame = one.Line.FrameOf(command, request, 1_000_001);
        one.Line.Send(frame.AsSpan(0, fate < 3 ? chance.Next(frame.Length) : frame.Length));
        Lose(one);
        return null;
    }

    /// <summary>The server ends somewhere in this, and everybody's line with it.</summary>
    T? DuringABreak<T>(Func<T> act) where T : class
    {
        Task breaking = Task.Run(breakServer);
        try
        {
            return act();
        }
        catch (Exception e) when (e is SocketException or HttpRequestException or AggregateException or ObjectDisposedException)
        {
            return null;
        }
        finally
        {
            breaking.Wait();
            foreach (Raider cut in raiders) Lose(cut);
        }
    }

    void Lose(Raider one)
    {
        one.Line.Hang();
        one.IsOnline = false;
        faults++;
    }

    void Return(Raider one, Raider other)
    {
        if (chance.Next(8) == 0) DuringABreak(one.Line.Login);
        one.Line.Login();
        Compare(one);
        (one.IsOnline, one.Match, one.Told, one.MayFight, one.Offered) = (true, null, 0, false, 0);
        if (!other.IsOnline) return;

        // So few that the next defeats may cost more than he has left by then.
        one.Line.Report(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Deduct = Of(Pvppoints, int.MaxValue) });
        one.Line.Settle();
        one.Trophies = 0;
    }

    void Compare(Raider one)
    {
        Network.GetLoginDataResponse village;
        List<Data.BattleRecord> news;
        do
        {
            // The last request on the other's lost line may be under way yet.
            news = News(one);
            village = one.Line.Ask<Network.GetLoginDataResponse>(GetGameInfo);
        }
        while (News(one).Count != news.Count);

        List<Data.BattleRecord> attacks = news.FindAll(record => record.Attacker.UserId == one.Line.UserId);
        int least = one.Receipts.Count + (one.Told > 0 ? 1 : 0), most = one.Receipts.Count + (one.MayFight ? 1 : 0);
        Expect(attacks.Count >= least && attacks.Count <= most, $"has fought {least} to {most} battles and finds {attacks.Count}");
        foreach ((Network.RequestEndFightResponse receipt, Data.BattleRecord record) in one.Receipts.Zip(attacks))
        {
            var told = (receipt.Stars, receipt.UpdateTrophy, (uint)receipt.RewardData.MaterialMap.GetValueOrDefault((uint)Money));
            Expect(told.Equals((record.Stars, record.UpdateTrophy, record.Plunder.Plunder)), $"was told {told} of {record}");
        }

        int chests = village.Game.Camp.PlunderWarehouse.Warehouse.Count, revengeChests = RevengeChestsLeft(one.Village) - RevengeChestsLeft(village);
        int won = attacks.Count(record => record is { Stars: > 0, Revenge: false }) + revengeChests;
        Expect(chests == one.Village.Game.Camp.PlunderWarehouse.Warehouse.Count + won, $"has {chests} chests after {won} more");

        foreach (Data.BattleRecord record in news)
        {
            bool isAttack = attacks.Contains(record);
            one.Gold += isAttack ? record.Plunder.Plunder : -record.Plunder.Plundered;
            one.Trophies += isAttack ? record.UpdateTrophy.AttackerUpdateTrophy : record.UpdateTrophy.DefenderUpdateTrophy;
            if (!isAttack && !record.Revenge) one.Raids.Add(record.Id);
            Expect(one.Line.Ask<Network.GetFightHistoryResponse>(GetFightHistory, new Network.GetFightHistoryEvent { HistoryId = record.Id })
                .History.UpdateTrophy.Equals(record.UpdateTrophy), $"sees another battle than {record}");
            Data.BattleRecord both = record.Clone();
            both.Revenge = false;
            Expect(records.TryAdd(record.Id, both) || records[record.Id].Equals(both), $"reads {record} where the other reads {records[record.Id]}");
        }

        long gold = GoldOf(village);
        Expect(gold == one.Gold || gold == one.Gold - one.Offered, $"should have {one.Gold} gold and has {gold}");
        Expect(village.Trophy == one.Trophies, $"should have {one.Trophies} trophies and has {village.Trophy}");
        Expect(village.Game.Camp.GridData.Equals(one.Village.Game.Camp.GridData), "finds another village");
        Expect(village.Game.Monster.Equals(one.Village.Game.Monster), "finds other creatures");
        (one.Village, one.Gold, one.LastRecord) = (village, gold, news.Select(Number).Append(one.LastRecord).Max());
        one.Receipts.Clear();

        void Expect(bool isSo, string otherwise)
        {
            if (!isSo) Differences.Add($"After {faults} faults {one.Line.UserId} {otherwise}");
        }
    }

    static List<Data.BattleRecord> News(Raider one) =>
    [
        .. one.Line.Ask<Network.ExhibitFightHistoryResponse>(ExhibitFightHistory, new Network.ExhibitFightHistoryEvent()).Histories
            .Where(record => Number(record) > one.LastRecord).OrderBy(Number),
    ];

    static long Number(Data.BattleRecord record) => long.Parse(record.Id, CultureInfo.InvariantCulture);

    static int RevengeChestsLeft(Network.GetLoginDataResponse village) => (int)village.PvpData.DailyRefresh.BattleBoxCount;

    /// <summary>In the store and in the mines.</summary>
    long GoldOf(Network.GetLoginDataResponse village) =>
        village.Gold() + village.Defensive.BuildingData.BuildingMap.Values.Sum(building => Windfall.StockOf(tables, building));

    /// <summary>What a player knows, and what he must find at his next login.</summary>
    sealed class Raider(ScriptedPlayer line)
    {
        public ScriptedPlayer Line => line;

        public bool IsOnline { get; set; }

        public Network.GetLoginDataResponse Village { get; set; } = new();

        public long Gold { get; set; }

        /// <summary>A price that has perhaps been paid.</summary>
        public long Offered { get; set; }

        public int Trophies { get; set; }

        public long LastRecord { get; set; }

        /// <summary>Those that he can still avenge.</summary>
        public List<string> Raids { get; } = [];

        public Network.MatchCommonResponse? Match { get; set; }

        public bool IsRevenge { get; set; }

        public int Refusals { get; set; }

        public IReadOnlyList<Data.PVPItem> Process { get; set; } = [];

        public int Time { get; set; }

        /// <summary>How many reports of the battle have their receipt.</summary>
        public int Told { get; set; }

        /// <summary>Some report has left, so perhaps the battle counts.</summary>
        public bool MayFight { get; set; }

        /// <summary>Of the battles since his last login.</summary>
        public List<Network.RequestEndFightResponse> Receipts { get; } = [];
    }
}
