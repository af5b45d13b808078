/*
 * Lists what is handed out for progress and for contests. Most of these ways need nothing and cost
 * nothing, so their rewards count as within everyone's reach. The others hang on something that
 * another way has to give first, such as a miracle, crown experience or points. Both groups are
 * part of WithoutLuck.
 */
using static Data.Variable;

namespace Ravok.Content;

sealed partial class WaysOfPlay
{
    /// <summary>What is given for tasks, trips, levels and days.</summary>
    IEnumerable<Way> Rewards()
    {
        foreach (MainTaskTableData row in tables.All<MainTaskTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        foreach (DailyTaskTableData row in tables.All<DailyTaskTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        foreach (NoviceTaskTableData row in tables.All<NoviceTaskTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        foreach (NoviceTaskRewardTableData row in tables.All<NoviceTaskRewardTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        // The id divided by 10000 selects the miracle that must be there: 30201 asks for the first
        // one of 3. The extra reward is a bare id and counts only above 0.
        foreach (ExploreTaskTableData row in tables.All<ExploreTaskTableData>())
            yield return new(row, "id", [.. Ids(row.baseReward), .. row.extraReward > 0 ? [row.extraReward] : (int[])[]])
            {
                Needs = [objects.FirstMiracle(row.id / 10000)],
            };

        // Stamina comes back with time, experience with every merge, and levels give nothing but currencies.
        foreach (RoleLevelTableData row in tables.All<RoleLevelTableData>())
            yield return new(row, nameof(row.reward), [(int)Ap, (int)Exp, .. Ids(row.reward).Where(id => id < FirstLoot)]);
        // The free reward is a single article that may be absent, the recharge reward a list; both
        // are put into one way.
        foreach (LevelGloryRewardTableData row in tables.All<LevelGloryRewardTableData>())
            yield return new(row, nameof(row.freeReward), Ids(row.freeReward is { } free ? [free, .. row.rechargeReward] : row.rechargeReward));
        // A row that asks for 0 crown experience pays nothing, because Price leaves out a currency
        // without an amount.
        foreach (CrownTableData row in tables.All<CrownTableData>())
            yield return new(row, nameof(row.freeReward), Ids(row.freeReward)) { Pays = Price((int)CrownExp, row.needcrownExp) };
        foreach (HotSignInTableData row in tables.All<HotSignInTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        foreach (RechargeSignInRewardTableData row in tables.All<RechargeSignInRewardTableData>()) yield return new(row, nameof(row.reward), Ids(row.reward));
        // The same rows also give a way in Lands. The reward for comments is kept apart and
        // doesn't wait for the block to be open.
        foreach (MapUnlockTableData row in tables.All<MapUnlockTableData>()) yield return new(row, nameof(row.commentReward), Ids(row.commentReward));
    }

    /// <summary>Battles, ranks and the contest.</summary>
    IEnumerable<Way> Battles()
    {
        // Each rank gives points and money besides its own rewards, and a fight always costs a
        // ticket, even if the replacement cost is empty.
        foreach (RankTableData row in tables.All<RankTableData>())
            yield return new(row, nameof(row.starAward), [(int)Pvppoints, (int)Money, .. Ids(row.starAward), .. Ids(row.seasonReward)])
            {
                Pays = [(int)FightTicket, .. Price(row.replacementCost)],
            };
        foreach (RankingRewardsTableData row in tables.All<RankingRewardsTableData>()) yield return new(row, "seasonReward", Ids(row.seasonReward));
        // Besides the named object, a box gives three ids built from its number: box 12 gives
        // 1201, 1202 and 1203. It needs the points that the ranks give.
        foreach (BlindBoxTableData row in tables.All<BlindBoxTableData>())
            yield return new(row, nameof(row.objectId), [row.objectId, .. Enumerable.Range(row.blindBoxId * 100 + 1, 3)]) { Needs = [(int)Pvppoints] };
        // These rows also give the contest points, which the stage rewards below need.
        foreach (MergeCompetitionRewardTableData row in tables.All<MergeCompetitionRewardTableData>())
            yield return new(row, nameof(row.reward), [(int)MergeCompetitionPoints, .. Ids(row.reward)]);
        foreach (MergeCompetitionStageRewardTableData row in tables.All<MergeCompetitionStageRewardTableData>())
            yield return new(row, nameof(row.reward), Ids(row.reward)) { Needs = [(int)MergeCompetitionPoints] };
    }
}
