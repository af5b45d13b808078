/*
 * Checks the tables for guilds, trophy ranks, ranking and merge contest rewards, emojis, blocked
 * words, sounds and analytics events. SocialRules is one flat list of rules, each reading its own
 * table, so most of them can be moved or changed alone. Many tie a table to numbers or name
 * patterns fixed in the game code; changing such a number there means changing it here.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Guild, ranks, contest, chat, sounds and analytics.</summary>
    void SocialRules()
    {
        Fixed<GuildPositionTableData>("3 4", "the caps of elders and elites");
        // The pattern matches only a row that exists and has another position, so a missing row 3
        // is left to the check above. The same holds for row 4.
        if (Tables.Get<GuildPositionTableData>(3) is { positionId: not 103 } elder) Fault(elder, "positionId", "is 103, the elder");
        if (Tables.Get<GuildPositionTableData>(4) is { positionId: not 104 } elite) Fault(elite, "positionId", "is 104, the elite");
        // Starts at index 2, because the first two rows stand for anyone and nobody. Index 2 must
        // hold 10 and index 3 must hold 15. A table with fewer than three rows never enters the
        // loop, hence the count below.
        for (int i = 2; i < All<GuildLimitTableData>().Count; i++)
            if (All<GuildLimitTableData>()[i].condition != i * 5)
                Fault(All<GuildLimitTableData>()[i], "condition", $"is level {i * 5}: from the third row on 10, 15, 20, ...");
        if (All<GuildLimitTableData>().Count < 3) Fault<GuildLimitTableData>("has a row for anyone, one for nobody, then levels");

        Bands<RankTableData>("needTrophy", row => row.needTrophy, 0);
        Rising<RankTableData>("id", row => row.id);
        Rising<RankTableData>("rankRange", row => row.rankRange, mayStay: true);
        Each<RankTableData>("rankRange", row => row.rankRange is >= 1 and <= 7, "is 1 to 7");
        // The division drops the remainder: a maximum of 499 gives 0 + 1, stage 1, and 2999 gives
        // 5 + 1, stage 6. A maximum of 500 would already count as stage 2. Stage 7 is exempt.
        Each<RankTableData>("needTrophy", row => row.rankRange == 7 || (int)row.needTrophy.max / 500 + 1 == row.rankRange, "a stage ends every 500 trophies");
        Each<RankTableData>("replacementCost", row => row.replacementCost.count > 0, "has a price");
        Each<RankTableData>("starAward", row => row.starAward.Length > 0, "needs a reward");
        Bands<RankingRewardsTableData>("rankingRange", row => row.rankingRange, 1);

        Bands<MergeCompetitionRewardTableData>("rankingRange", row => row.rankingRange, 1);
        if (All<MergeCompetitionRewardTableData>().Count < 6) Fault<MergeCompetitionRewardTableData>("has six bands at least");
        Rising<MergeCompetitionStageRewardTableData>("needPoints", row => row.needPoints);
        Each<MergeCompetitionStageRewardTableData>("needPoints", row => row.needPoints > 0, "is above 0");
        Each<MergeCompetitionStageRewardTableData>("reward", row => row.reward.Count > 0, "needs a reward");

        // The part after the first underscore must begin with two digits, and more parts may
        // follow: "emoji_07_smile" passes, "emoji_7" does not, nor does a name without an
        // underscore.
        Each<ChatEmojiTableData>(
            "emojiAnimationName",
            row => row.emojiAnimationName.Split('_') is [_, { Length: >= 2 } place, ..] && char.IsAsciiDigit(place[0]) && char.IsAsciiDigit(place[1]),
            "has two digits after its first underscore");
        // Looks only at the rows before this one, so order counts: "badly" after "bad" is
        // reported, "bad" after "badly" is not. A repeated word is caught too. Empty rows are left
        // out, because every text contains the empty string.
        Each<WordBlockListTableData>(
            "content", row => !All<WordBlockListTableData>().TakeWhile(other => other != row)
                .Any(other => other.content != "" && row.content.Contains(other.content)),
            "stands after a shorter word that it contains and never matches");

        // The number of each enum member is a row id. Unlike in the check of constants, a member
        // with value 0 would need a row too.
        foreach (int sound in Enum.GetValues<SoundDataEnum>())
            if (!Has<SoundTableData>(sound)) Fault<SoundTableData>($"row {sound} is missing: the code plays {(SoundDataEnum)sound}");
        Each<SoundTableData>("maxCount", row => row.maxCount >= 1, "a sound with 0 never plays");
        Each<SoundTableData>("bgm", row => row.id > 3 || row.bgm && row.loop, "rows 1 to 3 are music: bgm and loop");

        // Each piece of the list ends in a space; without it the last id of one piece and the
        // first of the next would run together into one number.
        Fixed<GameAnlysisTableData>(
            "0-17 18-26 27 28 29 30 31 4001 4002 4006-4009 10102 10103 10105 10106 10107 10108 10109 10112-10114 10117 10119-10124 "
            + "10126-10131 10301 10302 10303 10401-10405 10501-10505 10601 10602 10701 10702 10704-10706 10708-10710 10712 "
            + "10714-10716 10801-10805 10904 10905 11302-11308 11402 11403 11501-11506 11601 11603 11604 11606-11608 11701-11704 "
            + "11712 11806-11814 11816 11817 11819 11901 11905 12001 12002 12103-12105 12107 12112-12115 12117 12119-12121 12203 "
            + "12301-12311 12313-12315 12321 12322 12501-12504 12601-12604 12701 13001 13002 13301-13303 13401 13501 13502 13705 "
            + "13901 13902 13906 14002 14003 14201 14202 14301-14310 20000 20001 20006 20059 20079 20138 20139",
            "the code reports this event");
    }
}
