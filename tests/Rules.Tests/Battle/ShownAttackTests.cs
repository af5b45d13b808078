using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Rules.Tests;

/// <summary>The windows show a number from the tables as "Attack": here it meets what the battle does.</summary>
public sealed class ShownAttackTests
{
    const int ShownAttack = 5, Creature = 520102, GuardingTrap = 4210, Summoner = 11, EndlessHealth = 1_000_000_000;

    /// <summary>Whole rounds for those whose every fourth strike is a charged one, and about as long as rapid fire stays on a target.</summary>
    const int Strikes = 24;

    [Fact]
    public void Creatures_and_towers_do_their_attack_each_second_and_traps_in_all()
    {
        List<(int Id, List<int>? Attack, double Done)> rows =
        [
            .. Tables.All<MonsterTableData>().Select(row => (row.id, row.attackPower, DoneByCreature(row))),
            .. Tables.All<TowerTableData>().Where(row => row.bulletCd > 0).Select(row => (row.id, row.attackPower, DoneByDefender(row.id, 25, row.bulletCd))),
            .. Tables.All<TrapTableData>().Where(row => row.attackPower is { Count: > 0 } && row.id / 100 != GuardingTrap)
                .Select(row => (row.id, row.attackPower, DoneByDefender(row.id, 20, null))),
        ];
        Assert.Empty(rows.Where(row => Math.Abs(row.Attack![ShownAttack] / row.Done - 1) > 0.05)
            .Select(row => $"{row.Id} shows {row.Attack![ShownAttack]} and does {row.Done:0.#}"));
    }

    static double DoneByCreature(MonsterTableData row)
    {
        Field field = new(Tables);
        LogicMapObject camp = field.Defender(Field.Camp, 20, 20);
        BattleUnitStaticData creature = field.Attacker(row.id, 22, 20).staticData;

        // Helpers have an attack of their own.
        creature.skillList = [.. (creature.skillList ?? []).Where(id => Tables.Need<SkillTableData>(id).skillEffect != Summoner)];
        return Done(field, camp, row.bulletCd);
    }

    static double DoneByDefender(int id, int distance, double? pause)
    {
        Field field = new(Tables);
        field.Defender(id, 20, 20);
        field.Defender(Field.Camp, 40, 40);
        return Done(field, field.Dummy(distance, 20, Creature), pause);
    }

    /// <summary>The victim's loss each second or, without a pause between the strikes, in all.</summary>
    static double Done(Field field, LogicMapObject victim, double? pause)
    {
        victim.staticData.maxHP = victim.runtimeData.hp = EndlessHealth;
        List<(long Time, int Lost)> blows = field.BlowsOn(victim);
        int time = pause is { } between ? (int)Math.Round(Strikes * between * 1000) : 10_000;
        field.Run(time + 5000);
        int lost = blows.Last(blow => blow.Time < blows[0].Time + time).Lost;
        return pause is null ? lost : lost * 1000.0 / time;
    }
}
