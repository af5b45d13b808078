using System.Numerics;
using static Ravok.Rules.MonsterClassification;

namespace Ravok.Rules;

/// <summary>Attacks as a sensible player would: a mixed army, a weak side, the sturdy ones first. The same seed gives the same raid.</summary>
public sealed class RaidPlanner(DesignTables tables)
{
    /// <summary>Of a player's power so much stands in his army; the rest waits to be merged.</summary>
    public const float ArmyShare = 0.8f;

    const float Cell = LogicBattleSystem.gridWidth;
    const int SmallestArmyForTwoFronts = 8, FrontWidth = 7;

    static readonly MonsterClassification[] Roles = [Fighter, Archer, Tank, Fighter, Caster];

    /// <summary>The cards of a player of this level whose creatures have this power together. At least one.</summary>
    public List<int> Army(int level, int power, long seed)
    {
        Luck luck = new(seed);
        IReadOnlyList<RoleLevelTableData> levels = tables.All<RoleLevelTableData>();
        int places = levels[Math.Clamp(level, 1, levels.Count) - 1].battleField, weakest = tables.All<MonsterTableData>().Min(row => row.monsterPower);
        int left = Math.Max(weakest, (int)(power * ArmyShare));
        List<int> army = [];
        while (army.Count < places && left >= weakest)
        {
            // Whoever is picked has about half of what was allowed: power grows threefold from level to level.
            int allowed = Math.Clamp((int)(left / (places - army.Count) * luck.Between(1.3f, 2.2f)), weakest, left);
            List<MonsterTableData> able = Strength.CreaturesUpTo(tables, allowed);
            List<MonsterTableData> fitting = able.FindAll(row => row.classification == (int)Roles[army.Count % Roles.Length]);
            MonsterTableData creature = luck.Pick(fitting.Count > 0 ? fitting : able);
            army.Add(creature.id);
            left -= creature.monsterPower;
        }

        return army;
    }

    /// <summary>When and where each card is put down, the lent one too.</summary>
    public List<Deployment> Plan(BattleSetup setup, long seed)
    {
        Luck luck = new(seed);
        StoredBase defence = new(tables, setup.Defence);
        List<StoredObject> buildings = [.. defence.Defenders.Where(thing => thing.Kind is not (CombatUnitEnum.Trap or CombatUnitEnum.Wall))];
        List<Vector2> edge = Edge(defence);
        if (edge.Count == 0 || buildings.Count == 0) return [];

        List<MonsterTableData> cards = [.. setup.Cards().Select(card => tables.Need<MonsterTableData>(card.monsterId))];
        List<Vector2> weakFirst = [.. edge.OrderBy(place => (Danger(place, buildings) + 1) * luck.Between(1, 2) * Walk(place, buildings))];
        List<Vector2> fronts = [weakFirst[0]];
        if (cards.Count >= SmallestArmyForTwoFronts && luck.OneIn(2))
            fronts.AddRange(weakFirst.Where(place => BattleMath.Distance(place, fronts[0]) is > 6 * Cell and < 14 * Cell).Take(1).ToList());

        List<Deployment> plan = [];
        int time = 0, wave = 0;
        foreach (int card in Enumerable.Range(0, cards.Count).OrderBy(card => Wave(cards[card])))
        {
            // Those who follow wait until the towers have found the first ones.
            if (plan.Count > 0) time += luck.Whole(200, 500) + (Wave(cards[card]) > wave ? luck.Whole(600, 1400) : 0);
            wave = Wave(cards[card]);
            Vector2 front = fronts[plan.Count % fronts.Count];
            Vector2 aim = NearestWanted(cards[card], front, buildings) ?? front;
            plan.Add(new Deployment(time, card, luck.Pick([.. edge.OrderBy(place => BattleMath.Distance(place, aim)).Take(FrontWidth)])));
        }

        return plan;
    }

    static int Wave(MonsterTableData creature) => (MonsterClassification)creature.classification switch { Tank => 0, Fighter => 1, _ => 2 };

    /// <summary>Who is after gold begins beside a mine.</summary>
    static Vector2? NearestWanted(MonsterTableData creature, Vector2 front, List<StoredObject> buildings) => buildings
        .Where(thing => thing.Kind == CombatUnitEnum.Resource && creature.attackPriority == (int)CombatUnitEnum.Resource)
        .MinBy(mine => BattleMath.Distance(mine.Middle, front))?.Middle;

    static float Walk(Vector2 place, List<StoredObject> buildings) => buildings.Min(thing => BattleMath.Distance(thing.Middle, place));

    /// <summary>The middles of the cells that touch the base from outside.</summary>
    static List<Vector2> Edge(StoredBase defence)
    {
        List<Point> outside = [new(defence.Width - 1, defence.Height - 1)];
        HashSet<Point> seen = [.. outside];
        for (int i = 0; i < outside.Count; i++)
            foreach (Point next in outside[i].Surrounded)
                if (defence.CanDeploy(next) && seen.Add(next)) outside.Add(next);

        return
        [
            .. from cell in outside
            where defence.CanDeploy(cell) && cell.Surrounded.Any(defence.NoDeployCells.Contains)
            select LogicBattleSystem.GetTheCenterPositionByGrid(cell.x, cell.y),
        ];
    }

    /// <summary>How many towers would shoot at somebody who takes a few steps from there.</summary>
    int Danger(Vector2 place, List<StoredObject> buildings) => buildings.Count(thing =>
        thing.Kind == CombatUnitEnum.Tower && BattleMath.Distance(thing.Middle, place) <= (tables.Need<TowerTableData>(thing.Id).attackDistance + 2) * Cell);
}
