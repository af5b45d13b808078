namespace Ravok.HomeServer;

/// <summary>The neighbours attack those who are away: in the real simulation, and booked like anybody's battle.</summary>
public sealed class Raids : IBattleSettler
{
    const int Hour = 3600, FirstLevel = 5;

    /// <summary>The raider is one of so many who are nearest to the player.</summary>
    const int Choice = 10;

    /// <summary>A raider brings between these shares of his power: most raids are chancers whom a tended base throws back, a few are in earnest.</summary>
    const double LeastShare = 0.15, MostShare = 0.7;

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
        double share = LeastShare * Math.Pow(MostShare / LeastShare, new Random(seed).NextDouble());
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
