/*
 * Checks a unit outside any battle: that Clear leaves no trace of earlier use, and how its attack
 * times come from its table row. The first test goes over the public fields by reflection, with
 * Fill to dirty them and StateOf to compare them as text, so a new public field is covered without
 * a change here.
 */
using System.Collections;
using System.Reflection;

namespace Ravok.Rules.Tests;

/// <summary>What units bring into battle.</summary>
public sealed class BattleUnitTests
{
    [Fact]
    public void Nothing_of_a_unit_is_left_for_the_next_one()
    {
        LogicMapObject used = new(), fresh = new();
        // Taken before Clear, so Clear has to reset these very objects; swapping in new ones would
        // leave the old values to be found.
        object[] records = [used, used.staticData, used.runtimeData];
        foreach (object record in records) Fill(record);
        Assert.True(used.IsAttack);
        used.Clear();
        Assert.Equal(StateOf(fresh, fresh.staticData, fresh.runtimeData), StateOf(records));
    }

    /// <summary>
    /// The animation is cut to the period when it is longer: 1 s in a period of 0.8 s gives 800 ms
    /// of attack and no pause. Otherwise the rest is pause: 1.5 − 1 = 0.5 s.
    /// </summary>
    [Theory]
    [InlineData(1.5, 1, 1000, 500)]
    [InlineData(0.8, 1, 800, 0)]
    public void An_attack_and_its_pause_fill_the_time_between_two_strikes(double period, double animation, long attack, long pause)
    {
        LogicMapObject unit = new();
        unit.SetLogicMapObjectData(new MonsterTableData { bulletCd = period, originalAttackAnimationDuration = animation });
        unit.CalculateAttackTime();
        Assert.Equal((attack, pause), (unit.staticData.attackTime, unit.staticData.attackWaitTime));
    }

    /// <summary>Every field gets a value that a new record doesn't have.</summary>
    static void Fill(object record)
    {
        // Lists come before the read-only test, since a read-only list can still be filled in
        // place. Other read-only fields are skipped; the two nested records are filled by calls of
        // their own.
        foreach (FieldInfo field in record.GetType().GetFields())
        {
            // A type without a branch ends up at the Vector2 and makes SetValue throw, so a field
            // of a new kind needs a branch here. The number 1,000,001 likewise overflows in
            // anything smaller than an int.
            Type type = field.FieldType;
            if (field.GetValue(record) is IList list) list.Add(new LogicSkill_10());
            else if (field.IsInitOnly) continue;
            else if (type == typeof(string)) field.SetValue(record, "used");
            else if (type == typeof(bool)) field.SetValue(record, true);
            else if (type.IsEnum) field.SetValue(record, Enum.ToObject(type, 1));
            else if (type.IsPrimitive) field.SetValue(record, Convert.ChangeType(1_000_001, type));
            else if (type == typeof(IReadOnlyList<int>)) field.SetValue(record, new[] { 1 });
            else if (type == typeof(Point)) field.SetValue(record, Point.one);
            else field.SetValue(record, System.Numerics.Vector2.One);
        }
    }

    /// <summary>
    /// A list's text is only its type name, so its count stands for it.
    /// </summary>
    static IEnumerable<string> StateOf(params object[] records) =>
        from record in records
        from field in record.GetType().GetFields()
        select $"{field.Name} = {(field.GetValue(record) is IList list ? list.Count : field.GetValue(record))}";
}
