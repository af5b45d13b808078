/*
 * Derives a neighbour's card, trophies and gold from his temper at the time up to which the
 * neighbourhood has lived.
 */
namespace Ravok.HomeServer;

/// <summary>What lists show of a neighbour, and the gold in his camp.</summary>
static class NeighbourCard
{
    const int FirstCamp = 400101, LevelOfRarePictures = 15;

    public static void Fill(Player neighbour)
    {
        World world = neighbour.World;
        Saved.Neighbourhood hood = Neighbours.Of(world);
        Temper temper = neighbour.Temper!;
        int level = temper.LevelAt(hood.Lived);
        NewVillage.FillCard(neighbour);

        // Judged by his level at the founding, so his picture doesn't change as he grows.
        bool hasRarePictures = temper.LevelAt(hood.Founded) >= LevelOfRarePictures;
        List<HeadIconTableData> pictures = [.. world.Tables.All<HeadIconTableData>().Where(icon => icon.unlockType == 1 || hasRarePictures)];
        neighbour.Card.CurrentAvatar = (uint)pictures[(int)(temper.Trait("picture") * pictures.Count)].id;
        neighbour.Card.Level = (uint)level;
        neighbour.Battles.Trophy = (uint)temper.TrophiesAt(hood.Lived);

        neighbour.Material.Money.Limit = (uint)world.Tables.Need<HouseTableData>(Camp(world.Tables, Strength.AtLevel(level))).goldLimit;
        // Between 15 and 40 percent of the limit, by a trait that depends on the day: a limit of
        // 1000 and a trait of 0.5 give 275.
        neighbour.Gold = (int)(neighbour.Material.Money.Limit * (0.15 + 0.25 * temper.Trait("gold", world.Day(hood.Lived))));
    }

    static int Camp(DesignTables tables, int power)
    {
        // Climbs the upgrades until one needs more power than he has or leads no further.
        int camp = FirstCamp;
        while (tables.Get<DefendItemUpgradeTableData>(camp) is { targetItem: > 0 } step && step.monsterPower <= power) camp = step.targetItem;
        return camp;
    }
}
