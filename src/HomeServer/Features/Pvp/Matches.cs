using static Cmd.PVPCmd;
using static Network.MatchCommonResponse.Types;

namespace Ravok.HomeServer;

/// <summary>Finds a player somebody to attack, and says what is at stake.</summary>
public sealed class Matches : IFeature
{
    /// <summary>Nobody is attacked before he has got to know his base.</summary>
    const int FirstTargetLevel = 5;

    /// <summary>The opponent is one of the few who are nearest to his fighting level, and then in trophies.</summary>
    const int Choice = 6;

    /// <summary>So many opponents come between two meetings with the same.</summary>
    const int Remembered = 5;

    const int BasesPerTicket = 3;

    /// <summary>The owner of the practice base. Games offer no visit or friendship to numbers this low.</summary>
    const uint Scarecrow = 1;

    static readonly Kept<Saved.Opponents> met = new("opponents-met");

    /// <summary>The defender's base as it stands now.</summary>
    public static Network.MatchCommonResponse Against(Player attacker, Player defender)
    {
        Network.MatchCommonResponse match = Against(attacker, defender.Introduce(), defender.Base.WithOpenCells(), defender.Gold);
        match.IsAi = defender.IsSeeded;
        match.DefendDonateSoldier = Loans.Guard(defender);
        return match;
    }

    public void Register(CommandTable on)
    {
        on.Ask(Match, (Player player, Network.PVPMatchEvent asked) =>
            Buy(player, asked.Version, asked.Spend, asked.Exchange, asked.Type == Network.PVPMatchType.Refresh, () => Find(player)));
        on.Ask(GuideMatch, (Player player, Network.GuideMatchEvent asked) =>
            Buy(player, asked.Version, asked.Spend, asked.Exchange, false,
                () => Lessons.IsOver(player, NoviceGuideSection.MathFighting) ? Find(player) : Practice(player)));
        on.Ask<Network.RevengeEvent>(Revenge, Avenge);
        on.Ask(OrientationMatch, (Player player, Network.OrientationMatchEvent asked) =>
            player.World.Options.ForDevelopers && player.World.Players.Find(asked.DefenderId) is { } defender && defender != player
                ? Attack(player, defender, BattleType.Match)
                : Busy);
    }

    static Network.MatchCommonResponse Busy => new() { Code = Code.RevengeUserBusy };

    /// <param name="isNext">He has seen one opponent and wants another: that is never free.</param>
    static Network.MatchCommonResponse Buy(Player player, string version, Data.Material? spend, uint diamonds, bool isNext,
        Func<Network.MatchCommonResponse> find)
    {
        if (version != BattleRecords.Version(player.World)) return new() { Code = Code.MatchVersionInvalid };
        int? passedOver = isNext ? RunningBattles.PassedOver(player) : 0;
        if (passedOver is null || RunningBattles.IsFighting(player)) return Busy;
        bool isFree = spend is not { Count: > 0 } && diamonds == 0;
        bool isHeld = player.Held(Data.Variable.Diamond) >= diamonds && (spend is null || player.Held(spend.Variable) >= spend.Count);
        bool isEnough = isNext ? PaysForNext(player, passedOver.Value, spend, diamonds)
            : isFree ? BattleAllowances.TakeFreeMatch(player)
            : spend is { Variable: Data.Variable.FightTicket, Count: > 0 } || diamonds >= player.World.Tables.Constant(Config.Define.Pvp1140);
        if (!isHeld || !isEnough) return Busy;
        player.Pay(spend);
        player.PayDiamonds(diamonds);
        return Begin(player, BattleType.Match, find(), passedOver: isNext ? passedOver.Value + 1 : 0);
    }

    /// <summary>Diamonds may make up for gold that he lacks.</summary>
    static bool PaysForNext(Player player, int passedOver, Data.Material? spend, uint diamonds)
    {
        DesignTables tables = player.World.Tables;
        Article price = Prices.ChangeOpponent(tables, tables.RankOf(player.Trophies)!, passedOver);
        return (int?)spend?.Variable == price.id
            && (spend.Count >= price.count || diamonds > 0 && diamonds >= Prices.Supplies(tables, price.id, price.count - (int)spend.Count));
    }

    /// <summary>It can't wait until the raider is away: whose program runs the server is there whenever anybody plays.</summary>
    static Network.MatchCommonResponse Avenge(Player player, Network.RevengeEvent asked) =>
        BattleRecords.Find(player, asked.Id) is { Revenge: false } raid && raid.Attacker.UserId != player.Id && !RunningBattles.IsFighting(player)
        && player.World.Players.Find(raid.Attacker.UserId) is { } raider
            ? Attack(player, raider, BattleType.Revenge, raid.Id)
            : Busy;

    /// <summary>An attack on somebody who may be at the game: he is told when it begins, and at its end what it has cost him.</summary>
    static Network.MatchCommonResponse Attack(Player player, Player defender, BattleType type, string avenged = "")
    {
        defender.Push(PushFightingResponse, player.Introduce());
        return Begin(player, type, Against(player, defender), avenged);
    }

    static Network.MatchCommonResponse Begin(Player player, BattleType type, Network.MatchCommonResponse match, string avenged = "", int passedOver = 0)
    {
        RunningBattles.Begin(player, type, match, avenged, passedOver);
        return match;
    }

    /// <summary>Who is playing is left in peace: his base and his gold change under his hands.</summary>
    static Network.MatchCommonResponse Find(Player player)
    {
        IList<uint> lately = met.Of(player).Ids;
        int level = FightingLevel(player);
        List<Player> nearest =
        [
            .. (from other in player.World.Players.Everybody
                where other != player && !other.IsOnline && (other.IsSeeded || other.Level >= FirstTargetLevel) && !lately.Contains(other.Id)
                orderby Math.Abs(other.Level - level), Math.Abs(other.Trophies - player.Trophies), other.Id
                select other).Take(Choice),
        ];
        Player defender = nearest[player.World.Random.Next(nearest.Count)];
        lately.Add(defender.Id);
        if (lately.Count > Remembered) lately.RemoveAt(0);
        return Against(player, defender);
    }

    /// <summary>
    /// His level, or the lower one whose usual army his best one equals. A village's power is spread over many small creatures, of which only a
    /// few can march: by level alone a newcomer would lose nearly every battle.
    /// </summary>
    static int FightingLevel(Player player)
    {
        int power = player.Defence.BattleArray?.List.Select(PowerOf).DefaultIfEmpty().Max() ?? 0, level = player.Level;
        while (power > 0 && level > 1 && Strength.AtLevel(level) * RaidPlanner.ArmyShare > power) level--;
        return level;

        int PowerOf(Data.BattleArrayInfo army) =>
            army.MonsterList.Sum(creature => player.World.Tables.Get<MonsterTableData>((int)creature.MonsterId)?.monsterPower ?? 0);
    }

    /// <summary>The weakest of bases, for the first lesson. It belongs to nobody.</summary>
    static Network.MatchCommonResponse Practice(Player player)
    {
        World world = player.World;
        string name = player.Language.id == LanguageTableData.Chinese ? "稻草人" : nameof(Scarecrow);
        Data.PlayerData owner = new() { UserId = Scarecrow, Nickname = name, Level = (uint)player.Level, Trophy = player.Battles.Trophy };
        int store = world.Draw(world.Tables.RankOf((int)owner.Trophy)?.AIHouseCoinCount) * Plunder.Percent / world.Tables.Constant(Plunder.CampShare);
        Network.MatchCommonResponse match = Against(player, owner, new BaseMaker(world.Tables, world.DefenceBase).Make(power: 0, world.Random.Next()), store);
        match.IsAi = true;
        return match;
    }

    static Network.MatchCommonResponse Against(Player attacker, Data.PlayerData defender, Data.DefensiveData defence, int gold)
    {
        World world = attacker.World;
        // The defender's armies and purchases are nobody's business.
        (defence.BattleArray, defence.Shop) = (new(), new());
        StoredBase stored = new(world.Tables, defence);
        Network.MatchCommonResponse match = new()
        {
            Defender = defender,
            Defensive = defence,
            Time = world.Now,
            PlunderableMap = { Plunder.AtStake(world, stored, gold) },
        };
        match.AttackerDonateSoldier = Loans.Attacker(attacker);
        (match.WinTrophy, match.LoseTrophy) = Trophies.AtStake(world.Tables, attacker.Trophies, (int)defender.Trophy);
        List<StoredObject> buildings = [.. stored.Defenders.Where(thing => thing.Kind is not (CombatUnitEnum.Wall or CombatUnitEnum.Trap))];
        if (buildings.Count > 0 && world.Random.Next(BasesPerTicket) == 0) match.LotteryBuild = (uint)buildings[world.Random.Next(buildings.Count)].OnlyId;
        return match;
    }
}
