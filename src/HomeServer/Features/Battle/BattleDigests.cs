/*
 * Checks each digest in a sample against one worked out from the world's tables, a skill from its
 * row and anything else from a map object built by maker, and reports the first that differs as a
 * fault.
 */
using static Network.ItemCheck.Types.Type;

namespace Ravok.HomeServer;

/// <summary>Compares the digests that a game takes during a battle with the server's own tables. A difference costs the player nothing.</summary>
sealed class BattleDigests : IFeature
{
    readonly BattleVerify verify = new();
    LogicBattleSystem? maker;

    public void Register(CommandTable on) => on.AskNumbered(Cmd.PVPCmd.ProcessCheck, (Player player, Network.ProcessCheckEvent sample, int flow) =>
    {
        GoRandom.Random salts = GoRandom.Random.New(flow);
        if (sample.List.FirstOrDefault(told => !told.Equals(Own(player.World.Tables, told, salts))) is { } wrong)
            player.World.Fault($"the game of {player.Id} fights with other numbers for {wrong.Type} {wrong.Id}.");
        return null;
    });

    Network.ItemCheck? Own(DesignTables tables, Network.ItemCheck told, GoRandom.Random salts)
    {
        // A skill without a row gives null, which equals no digest, so it is reported as well.
        if (told.Type == Skill)
            return tables.Get<SkillTableData>((int)told.Id) is { } row ? verify.GetItemCheck(salts, new LogicSkill_1 { tableData = row }) : null;
        // The maker is tied to one set of tables and is built anew when the world has another.
        if (maker?.Tables != tables) maker = new(tables);
        return verify.GetItemCheck(salts, maker.GetOneLogicMapObject((int)told.Id, attacker: false));
    }
}
