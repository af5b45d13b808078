/*
 * Holds the tables that grow with the player to what the game code relies on: constants,
 * currencies, role levels, crowns, pictures and names. PlayerRules goes through them one after
 * another and returns nothing; a breach goes to Fault directly, or through helpers such as Each
 * and Rising, which take a column, a test or value per row and mostly the wording of the
 * complaint. The role levels depend on their order, because the top level is read off the last
 * row.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Constants, currencies and everything that grows with the player.</summary>
    void PlayerRules()
    {
        // The number of each enum member is the id of its row, so a new member needs a row as
        // well. The member with value 0 stands for no row and is passed over.
        foreach (Config.Define define in Enum.GetValues<Config.Define>())
            if (define != 0 && !Has<ConstValueTableData>((int)define)) Fault<ConstValueTableData>($"row {(int)define} is missing: {define}");
        if (Constant(Config.Define.Pvp1120) * Constant(Config.Define.Pvp1121) != 6)
            Fault<ConstValueTableData>("constants 1120 and 1121 multiply to 6, the star slots of the attack window");
        if (Constant(Config.Define.Market2501) < 1) Fault<ConstValueTableData>("constant 2501 is 1 at least");
        // Groups the five constants by the level they hold and keeps the levels held more than
        // once. If two of them hold 8 and the others differ, one group with key 8 is left and is
        // reported once, naming both.
        IGrouping<int, Config.Define>[] gates = [.. new[]
            {
                Config.Define.Level519, Config.Define.Recruit1601, Config.Define.Task706, Config.Define.MergeCompetition3104, Config.Define.Lottery1706,
            }.GroupBy(Constant).Where(same => same.Count() > 1)];
        foreach (IGrouping<int, Config.Define> same in gates)
            Fault<ConstValueTableData>($"{string.Join(" and ", same)} share level {same.Key}: only the last of them is announced");

        const string currencies = "1 3-15 21-23 51-58";
        Fixed<VariableTableData>(currencies, "the code counts this currency");
        // The other direction: an id outside the list, such as 16 or 24, is refused. A new
        // currency therefore has to be added to the string too.
        Each<VariableTableData>("id", row => Numbers(currencies).Contains(row.id), "is no currency that the code counts");
        foreach (VariableTableData row in All<VariableTableData>())
        {
            // "and" binds tighter than "or" in a pattern, so this reads as two ranges, 21 to 23
            // and 51 to 58.
            bool isMaterial = row.id is >= 21 and <= 23 or >= 51 and <= 58;
            if (row.backpackReveal && !isMaterial) Fault(row, "backpackReveal", "the bag holds materials 21 to 23 and 51 to 58 only");
            if (isMaterial && row.diamondPrice <= 0) Fault(row, "diamondPrice", "missing materials are paid in diamonds");
            // Compares two yes-or-no answers, so both mistakes show: row 52 without the supply
            // type, and row 53 with it.
            if (row.id is 52 or 54 or 56 or 58 != (row.supplyType == (int)Config.SupplyType.TrapMaterial))
                Fault(row, "supplyType", "3 marks the trap materials 52, 54, 56 and 58");
        }

        Fixed<VersionTableData>("1", "the version of the tables");

        Consecutive<RoleLevelTableData>("id", row => row.id, 1);
        // The last row counts as the top level, which is right only while the ids ascend, as
        // checked just before. The table needs at least one row here.
        int topLevel = All<RoleLevelTableData>()[^1].id;
        // Both comparisons come before the ==. With 50 levels, row 49 must ask for experience and
        // row 50 must not.
        Each<RoleLevelTableData>("needExp", row => row.needExp > 0 == row.id < topLevel, "is above 0, but 0 at the top level, which leads nowhere");
        Each<RoleLevelTableData>("strengthRecoveryTime", row => row.strengthRecoveryTime > 0, "is above 0");
        Rising<RoleLevelTableData>("battleField", row => row.battleField, mayStay: true);
        Rising<RoleLevelTableData>("maxStrength", row => row.maxStrength, mayStay: true);
        Rising<RoleLevelTableData>("strengthReceiveTimes", row => row.strengthReceiveTimes, mayStay: true);

        Consecutive<CrownTableData>("id", row => row.id, 0);
        Each<CrownTableData>("freeReward", row => row.id == 0 || row.freeReward is { Count: > 0 }, "every level from 1 on has a reward");
        Each<HeadIconTableData>("id", row => row.id > 0, "is above 0");
        Each<HeadIconTableData>("unlockNumber", row => row.unlockType != 2 || row.unlockNumber != 0, "type 2 needs an object");
        if (!All<HeadIconTableData>().Any(row => row.unlockType == 1)) Fault<HeadIconTableData>("no picture is free from the start");
        Each<RandomNameTableData>("firstName", row => (row.firstName + row.lastName).Length > 0, "needs a name");
        foreach (LanguageTableData language in All<LanguageTableData>())
        {
            // A row without a language suits everybody.
            if (!All<RandomNameTableData>().Any(row => row.type == 0 || row.type == language.id))
                Fault<RandomNameTableData>($"no row of type {language.id}: {language.name}");
            // Starting with the empty string makes a missing name count as taken, so it is
            // reported just like a duplicate. The set is new for each language: two languages may
            // share a name, two neighbours in one language may not. The test changes the set, so
            // it must run once per row.
            HashSet<string> taken = [""];
            Each<NeighbourNameTableData>(
                "name", row => taken.Add(row.name.GetValueOrDefault(language.name, "")), $"needs a name of its own in {language.name}");
        }
    }
}
