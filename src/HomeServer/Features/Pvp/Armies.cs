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
        IEnumerable<Data.SingleMonster> strongest =
            from kind in player.Monsters
            orderby player.World.Tables.Need<MonsterTableData>((int)kind.Key).combatPower descending, kind.Key
            from one in kind.Value.List
            select new Data.SingleMonster { MonsterId = kind.Key };
        player.Defence.BattleArray = new() { List = { ArmyOf(player, strongest) } };
    });

    static IMessage? Store(Player player, Network.UpdateBattleArrayEvent update)
    {
        player.Defence.BattleArray = new() { List = { (update.Data?.List ?? []).Take(Count).Select(army => ArmyOf(player, army.MonsterList)) } };
        return null;
    }

    static Data.BattleArrayInfo ArmyOf(Player player, IEnumerable<Data.SingleMonster> creatures)
    {
        DesignTables tables = player.World.Tables;
        int size = tables.Need<RoleLevelTableData>(player.Level).battleField;
        return new() { MonsterList = { creatures.Where(one => tables.Get<MonsterTableData>((int)one.MonsterId) is not null).Take(size) } };
    }
}
