namespace Ravok.HomeServer;

/// <summary>A neighbour's village, creatures, army and base, as they are at his level.</summary>
static class NeighbourBoards
{
    public static void Fill(Player neighbour)
    {
        World world = neighbour.World;
        int level = neighbour.Level, power = Strength.AtLevel(level);
        long seed = Neighbours.Chance(world, "boards", neighbour.Id).Next();
        NewVillage.Begin(neighbour);
        PlayedVillage.Fill(neighbour, level);
        neighbour.Defence = new BaseMaker(world.Tables, world.DefenceBase).Make(power, seed);
    }
}
