/*
 * Keeps a player's armies within what he owns. Owned cuts a list of armies down through ArmyOf,
 * both when the game stores a choice and when Ready fetches it for a battle, because creatures may
 * have gone in between. Players who are grown to a level get one army of their strongest instead.
 */
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>The three armies with which a player attacks.</summary>
sealed class Armies : IFeature
{
    const int Count = 3, FirstBattleLevel = 5;

    public void Register(CommandTable on) => on.Ask<Network.UpdateBattleArrayEvent>(Cmd.DefensiveCmd.UpdateBattleArray, Store);

    public void Register(Moments on) => on.Grow((player, level) =>
    {
        if (level < FirstBattleLevel) return;
        player.Battles.Trophy = (uint)Temper.UsualTrophies(level);
        // One entry for each creature, not for each kind; equal power is settled by id, so the
        // order is the same each time.
        IEnumerable<Data.SingleMonster> strongest =
            from kind in player.Monsters
            orderby player.World.Tables.Need<MonsterTableData>((int)kind.Key).combatPower descending, kind.Key
            from one in kind.Value.List
            select new Data.SingleMonster { MonsterId = kind.Key };
        player.Defence.BattleArray = new() { List = { ArmyOf(player, strongest) } };
    });

    /// <summary>What has left the player since he chose his armies stays out of the battle.</summary>
    public static Data.BattleArrayData Ready(Player player) => Owned(player, player.Defence.BattleArray);

    static IMessage? Store(Player player, Network.UpdateBattleArrayEvent update)
    {
        player.Defence.BattleArray = Owned(player, update.Data);
        // The shortened armies are already stored; a difference is only reported, and the request
        // doesn't fail.
        if (!player.Defence.BattleArray.List.SequenceEqual(update.Data?.List ?? []))
            player.World.Fault($"Player {player.Id} has not got all the creatures of his armies.");
        return null;
    }

    /// <summary>
    /// Each army is counted afresh, so one creature may serve in all of them. No armies at all give
    /// an empty list.
    /// </summary>
    static Data.BattleArrayData Owned(Player player, Data.BattleArrayData? armies) =>
        new() { List = { (armies?.List ?? []).Take(Count).Select(army => ArmyOf(player, army.MonsterList)) } };

    /// <summary>Each creature as often as the player has it, in the order of the cards.</summary>
    static Data.BattleArrayInfo ArmyOf(Player player, IEnumerable<Data.SingleMonster> creatures)
    {
        int size = player.World.Tables.Need<RoleLevelTableData>(player.Level).battleField;
        Dictionary<uint, int> left = player.Monsters.ToDictionary(kind => kind.Key, kind => kind.Value.List.Count);
        return new() { MonsterList = { creatures.Where(IsLeft).Take(size) } };

        // Counts down as it is asked, so the query may run only once. Of three cards of a kind
        // that he has twice, the counts 1 and 0 pass and -1 drops the third.
        bool IsLeft(Data.SingleMonster one) => left.TryGetValue(one.MonsterId, out int count) && (left[one.MonsterId] = count - 1) >= 0;
    }
}
