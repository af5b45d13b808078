namespace Ravok.HomeServer;

/// <summary>A neighbour's creatures, army, village and base, as they are at his level.</summary>
public static class NeighbourBoards
{
    /// <summary>The soldiers are numbered apart from the creatures that stay at home.</summary>
    const uint FirstSoldier = Player.FirstMonster + 10_000;

    /// <summary>What he attacks with. Asking makes none of his boards.</summary>
    /// <param name="share">Of his power.</param>
    public static Data.BattleArrayInfo Army(Player neighbour, double share = 1) => new()
    {
        MonsterList =
        {
            new RaidPlanner(neighbour.World.Tables).Army(neighbour.Level, (int)(Strength.AtLevel(neighbour.Level) * share), SeedOf(neighbour))
                .Select((id, place) => new Data.SingleMonster { MonsterId = (uint)id, Attribute = new() { OnlyId = FirstSoldier + (uint)place } }),
        },
    };

    internal static void Fill(Player neighbour)
    {
        World world = neighbour.World;
        int level = neighbour.Level, power = Strength.AtLevel(level);
        Data.BattleArrayInfo army = Army(neighbour);
        world.WithChance(new Random(SeedOf(neighbour)), () =>
        {
            NewVillage.Begin(neighbour);
            foreach (Data.SingleMonster soldier in army.MonsterList) neighbour.AddMonster(soldier.MonsterId, soldier.Attribute.OnlyId);
            PlayedVillage.Hatch(neighbour, level,
                power - army.MonsterList.Sum(soldier => world.Tables.Need<MonsterTableData>((int)soldier.MonsterId).monsterPower));
            new NeighbourVillage(neighbour, level).Build(PlayedVillage.OpenLand(neighbour, level, power));
        });

        neighbour.Defence = new BaseMaker(world.Tables, world.DefenceBase).Make(power, SeedOf(neighbour));
        neighbour.Defence.BattleArray.List.Add(army);
    }

    static int SeedOf(Player neighbour) => Neighbours.Chance(neighbour.World, "boards", neighbour.Id).Next();
}
