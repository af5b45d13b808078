namespace Ravok.HomeServer;

public sealed partial class Player
{
    const uint FirstServerMonster = 25_000_000;

    /// <summary>A creature of the server's giving. Its number lies above all others, because the game counts on from the highest that it has seen.</summary>
    /// <param name="capped">The stamina that it brings stops at the player's limit.</param>
    public Data.AddSingleMonster GrantMonster(MonsterTableData creature, bool capped = false)
    {
        uint number = Math.Max(FirstServerMonster, Monsters.Values.SelectMany(kind => kind.List.Keys).DefaultIfEmpty().Max()) + 1;
        AddMonster((uint)creature.id, number);
        Change(Data.Variable.Ap, creature.giftStrength, capped);
        return new() { Monster = new() { MonsterId = (uint)creature.id, Attribute = new() { OnlyId = number } }, AddAp = (uint)creature.giftStrength };
    }
}
