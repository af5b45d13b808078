namespace Ravok.HomeServer;

/// <summary>Makes the neighbours and lets them get on, hour by hour. What others have changed of them fades or is mended.</summary>
sealed class NeighbourLife : IFeature
{
    const int Step = 3600, Day = 24 * Step;

    /// <summary>So much of the trophies that were won from a neighbour, or lost to him, still shows a day later.</summary>
    const double Lasting = 0.85;

    public void Register(Moments on)
    {
        on.Seeded(new Seed((_, id) => Neighbours.Has(id), NeighbourCard.Fill, NeighbourBoards.Fill));
        on.Every(60, Live);
    }

    static void Live(World world)
    {
        long before = Neighbours.Of(world).Lived, now = world.Now;
        if (before / Step == now / Step) return;
        Neighbours.Hood.Of(world).Lived = now;
        foreach (Player neighbour in Changed(world, Player.CardName)) neighbour.Card.Level = (uint)neighbour.Temper!.LevelAt(now);
        foreach (Player neighbour in Changed(world, Player.BattlesName))
        {
            Temper temper = neighbour.Temper!;
            double lead = (neighbour.Trophies - temper.TrophiesAt(before)) * Math.Pow(Lasting, (now - before) / (double)Day);
            neighbour.Battles.Trophy = (uint)Math.Max(0, temper.TrophiesAt(now) + (int)Math.Round(lead));
        }

        if (world.Day(before) != world.Day(now))
            foreach (Player neighbour in Player.BelongingsNames.SelectMany(name => Changed(world, name)).Distinct()) neighbour.RenewBelongings();
        foreach (Player neighbour in Neighbours.All(world)) neighbour.Reseed();
    }

    static IEnumerable<Player> Changed(World world, string record) => world.Ledger.Owners(record).Where(Neighbours.Has).Select(id => world.Players.Find(id)!);
}
