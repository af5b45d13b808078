/*
 * Brings the player's creatures into line with what the game reports: merges, breakthroughs,
 * additions and removals. A single merge and a merge of everything both end in Merge, which
 * removes the consumed creatures and adds the new ones under the numbers in the report. Their
 * kinds come from repeating the roll with the player's saved index.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Creatures that merge, break through or come and go.</summary>
sealed class Creatures : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(SynthesisMonster, (Player player, Network.SynthesisMonsterEvent merge) => Merge(player, [merge.Merge], merge.Extra));
        on.Report(SynthesisAllMonster, (Player player, Network.SynthesisAllMonsterEvent merge) => Merge(player, merge.List, merge.Extra));
        on.Report(MonsterBreakthrough, (Player player, Network.MonsterBreakthroughEvent change) =>
        {
            foreach (Data.SingleMonster one in change.RemoveList) player.RemoveMonster(one.MonsterId, one.Attribute.OnlyId);
            foreach (Data.AddSingleMonster one in change.TargetMonster) player.AddMonster(one.Monster.MonsterId, one.Monster.Attribute.OnlyId);
            // Stamina is worked out from the first creature given up and the number of results.
            // With an empty RemoveList none is added, though the targets and the price still
            // count.
            if (change.RemoveList is [var given, ..])
                player.Change(Data.Variable.Ap, MergeRules.BreakthroughStamina(player.World.Tables, (int)given.MonsterId, change.TargetMonster.Count));
            player.Pay(change.SpendList);
        });
        on.Report(AddMonster, (Player player, Network.AddMonsterEvent added) =>
        {
            // Additions of type Debug count only where the server runs with ForDevelopers.
            if (added.Type != Network.AddMonsterType.Debug || player.World.Options.ForDevelopers) player.Add(added.Add);
        });
        on.Report(DebugRemoveMonster, (Player player, Network.DebugRemoveMonsterEvent removed) =>
        {
            foreach (Data.SingleMonster one in removed.Remove) player.RemoveMonster(one.MonsterId, one.Attribute.OnlyId);
        });
    }

    /// <summary>The report gives new creatures their numbers but not their kinds: those come out of the same roll.</summary>
    static void Merge(Player player, IReadOnlyList<Network.MonsterMergeData> merges, Network.MonsterMergeExtraData? extra)
    {
        DesignTables tables = player.World.Tables;
        // One roller serves all merges in their order. A roll fits when each merge yields as many
        // creatures as the report has numbers for it; without a fitting roll this is null.
        List<uint>[]? kinds = player.RepeatUntil(player.SaveIndex + 2, Roll,
            rolled => rolled.Zip(merges).All(pair => pair.First.Count == pair.Second.TargetList.Count));
        for (int i = 0; i < merges.Count; i++)
        {
            Network.MonsterMergeData merge = merges[i];
            foreach (uint consumed in merge.RemoveList) player.RemoveMonster(merge.MonsterId, consumed);
            uint next = (uint)(tables.Get<MergeEventTableData>((int)merge.MonsterId)?.targetId ?? 0);
            // Without a fitting roll, each new creature gets the table's targetId for the consumed
            // kind, or 0 if there is no row.
            for (int n = 0; n < merge.TargetList.Count; n++) player.AddMonster(kinds?[i][n] ?? next, merge.TargetList[n]);
            player.Change(Data.Variable.Ap, (int)Math.Min(merge.TotalAddAp, int.MaxValue));
        }

        if (extra is null) return;
        player.Place(extra.AddObject);
        player.Change(Data.Variable.Exp, (int)Math.Min(extra.AddExp, int.MaxValue));

        // One list per merge, so that index i means the same in both. An output with count 3
        // becomes its id three times; ids that are not in the monster table are left out, as
        // TargetList numbers only creatures.
        List<uint>[] Roll(LootRoller roller) =>
        [
            .. merges.Select(merge => roller.MergeOutput((int)merge.MonsterId, MergeRules.Outputs(merge.RemoveList.Count))
                .SelectMany(output => Enumerable.Repeat((uint)output.id, output.count))
                .Where(id => tables.Get<MonsterTableData>((int)id) is not null).ToList()),
        ];
    }
}
