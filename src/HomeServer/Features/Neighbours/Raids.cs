namespace Ravok.HomeServer;

/// <summary>The neighbours attack those who are away: in the real simulation, and booked like anybody's battle.</summary>
public sealed class Raids : IBattleSettler
{
    const int Hour = 3600, FirstLevel = 5;

    /// <summary>The raider is one of so many who are nearest to the player.</summary>
    const int Choice = 10;

    /// <summary>A raider judges the towers before he comes, and is wrong by up to this factor either way: a tended base holds about every other time.</summary>
    const double Misjudgement = 4;

    /// <summary>He reckons with towers that withstand at least this part of his power, so those that are far behind their owner's level fall.</summary>
    const double LeastShare = 0.15;

    /// <summary>Hours before each raid of one absence; there are no more, however long it lasts.</summary>
    static readonly (int Least, int Most)[] Pauses = [(3, 9), (6, 16), (12, 36)];

    /// <summary>No raid ends before this second. It is 0 until the player has attacked somebody himself, and knows what a base is for.</summary>
    static readonly Kept<Saved.Moment> peace = new("raids-done");

    /// <summary>One raid, fought and booked.</summary>
    /// <param name="second">When it has ended.</param>
    public static void Suffer(Player defender, long second)
    {
        World world = defender.World;
        Random chance = Neighbours.Chance(world, "raid", defender.Id, second);
        Player raider = RaiderOf(defender, chance);
        world.WithChance(chance, () => Settlements.Book(raider, Fight(raider, Matches.Against(raider, defender), chance.Next()), second));
    }

    /// <summary>A base can be no better than the power of its owner's creatures allows, so whoever is behind his level gets lower raiders.</summary>
    public static Player RaiderOf(Player defender, Random chance) =>
        Neighbours.Near(defender.World, Math.Min(defender.Level, Strength.LevelOf(defender.Power)), defender.Trophies).ElementAt(chance.Next(Choice));

    /// <summary>A neighbour's attack on the base of a match. Its playback is stored, and nothing is booked yet.</summary>
    public static FoughtBattle Fight(Player raider, Network.MatchCommonResponse match, int seed)
    {
        DesignTables tables = raider.World.Tables;
        double guess = Math.Pow(Misjudgement, 2 * new Random(seed).NextDouble() - 1);
        double share = Math.Max(LeastShare, Withstood(tables, match.Defensive) / Strength.AtLevel(raider.Level)) * guess;
        Data.BattlePlayback playback = Playbacks.Begin(raider, match,
            new() { List = { NeighbourBoards.Army(raider, share) }, MonsterId = match.AttackerDonateSoldier });
        BattleSetup setup = BattleSetup.Of(playback);
        BattleResult result = new OffstageBattle(tables).Play(setup, new RaidPlanner(tables).Plan(setup, seed));
        playback.Process.Add(result.Process);
        Playbacks.Keep(raider.World, playback);
        return new(BattleType.Match, match, "", result, playback);
    }

    public void Register(Moments on) => on.Every(60, world =>
    {
        foreach (Player player in world.Players.Accounts) CatchUp(player);
    });

    public void Settled(Player attacker, FoughtBattle battle, Network.RequestEndFightResponse reply) => peace.Of(attacker).Time = attacker.World.Now;

    /// <summary>The power of the army that has an even chance against such towers, as <c>bench -- neighbours raids</c> has found it.</summary>
    static double Withstood(DesignTables tables, Data.DefensiveData defence)
    {
        const double factor = 0.0026, exponent = 0.82;
        double damage = 0, hitPoints = 0;
        foreach (StoredObject thing in new StoredBase(tables, defence).Defenders.Where(thing => thing.Kind == CombatUnitEnum.Tower))
        {
            TowerTableData tower = tables.Need<TowerTableData>(thing.Id);
            // Some only draw fire.
            if (tower.basicAttackPower is [var blow, ..]) damage += blow / tower.bulletCd;
            hitPoints += tower.bloodVolume;
        }

        return factor * Math.Pow(damage * hitPoints, exponent);
    }

    static void CatchUp(Player player)
    {
        if (player.IsOnline || player.Level < FirstLevel || peace.Peek(player).Time == 0) return;
        long second = player.LastSeen;
        Random chance = Neighbours.Chance(player.World, "absence", player.Id, second);
        foreach ((int least, int most) in Pauses)
        {
            second += chance.Next(least * Hour, most * Hour);
            if (second > player.World.Now) return;
            if (second > peace.Peek(player).Time) Suffer(player, peace.Of(player).Time = second);
        }
    }
}
