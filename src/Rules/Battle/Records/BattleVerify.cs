using static Network.ItemCheck.Types.Type;

namespace Ravok.Rules;

/// <summary>Digests of what the tables give units and skills, by which a server can tell that a game plays by its numbers.</summary>
public sealed class BattleVerify
{
    const int LargestSalt = 100;

    public Network.ItemCheck GetItemCheck(GoRandom.Random goRandom, LogicMapObject mapObject)
    {
        int salt = goRandom.RandRange(0, LargestSalt);
        return new Network.ItemCheck
        {
            Id = (uint)mapObject.id,
            Value = mapObject.CalculateKey(salt, salt % 2),
            Type = mapObject.Kind switch { CombatUnitEnum.Hero => Monster, CombatUnitEnum.Trap => Trap, _ => Tower },
        };
    }

    public Network.ItemCheck GetItemCheck(GoRandom.Random goRandom, LogicSkillBase skill)
    {
        int salt = goRandom.RandRange(0, LargestSalt);
        return new Network.ItemCheck { Id = (uint)skill.tableData.id, Value = skill.CalculateKey(salt, salt % 2), Type = Skill };
    }
}
