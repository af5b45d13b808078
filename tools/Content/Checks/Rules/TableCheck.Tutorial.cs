/*
 * Checks the table of lesson steps: the steps the code knows, the order within each section and
 * the links between steps. TutorialRules first goes through the sections, where it compares
 * neighbouring rows and the last one, and then through all rows singly, where it follows the links
 * and holds certain ids to fixed values. The list in steps and the ids in the second loop mirror
 * the game code and have to change with it.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    const string steps =
        "20000 20010 20020 20030 20040 20050 30000 30010 30020 30030 30040 30050 30060 40000 40010 40020 40030 50000 130000 230000 230010 "
        + "240000 240010 240030 240040 240050 240060 240070 240080 240085 240088 250000 250010 250020 250030 250050 250060 250065 250070 250080 250090 "
        + "300010 310000 310010 310020 310030 310040 310050 400010 400020 400030 400040 400050 400060 400070 410010 410020 410030 410040 410050 410060 "
        + "100010 100020 100030 100040 100050 100060";

    /// <summary>The lessons: their steps lead somewhere and end.</summary>
    void TutorialRules()
    {
        Fixed<TutorialTableData>(steps, "the code knows this step");
        foreach (NoviceGuideSection section in Enum.GetValues<NoviceGuideSection>())
        {
            // The rows stay in table order and are not sorted, so the comparison below sees a step
            // that stands in the wrong place.
            TutorialTableData[] rows = [.. All<TutorialTableData>().Where(row => row.section == (int)section)];
            if (rows.Length == 0) Fault<TutorialTableData>($"section {(int)section} has no step: buttons wait for it even with lessons off");
            for (int i = 1; i < rows.Length; i++)
                if (rows[i].id <= rows[i - 1].id) Fault(rows[i], "id", "the steps of a section ascend");
            // Only the last row of a section must hold -1. A section without rows was reported
            // above and is skipped.
            if (rows.Length > 0 && rows[^1].nextStepId != -1) Fault(rows[^1], "nextStepId", "-1 ends the section");
        }

        foreach (TutorialTableData row in All<TutorialTableData>())
        {
            // A step that doesn't exist gives null, which differs from any section, so a dead link
            // is reported like one into another section.
            if (row.correctId != -1 && Tables.Get<TutorialTableData>(row.correctId)?.section != row.section)
                Fault(row, "correctId", "is a step of the same section or -1");
            // 0 and -1 are no step ids and need no row.
            if (row.nextStepId is not (0 or -1) && !Has<TutorialTableData>(row.nextStepId)) Fault(row, "nextStepId", $"there is no step {row.nextStepId}");
            if (row.nextStepUnlockType is < 1 or > 4) Fault(row, "nextStepUnlockType", "is 1 to 4");
            if (row.id is 20030 or 20050 or 300010 && row.nextStepUnlockType != 4) Fault(row, "nextStepUnlockType", "this step ends by a game action: 4");
            if (row.id == 20050 && row.nextSectionId != 23) Fault(row, "nextSectionId", "23 waits for this step");
            if (row.id == 240085 && row.nextStepId != 240088) Fault(row, "nextStepId", "leads to 240088");
            // The range covers the seven steps 400010 to 400070. Their extraData is text and must
            // be a number that is an object's id; an empty or unreadable value is reported as
            // well.
            if (row.id is >= 400010 and <= 400070 && !(int.TryParse(row.extraData, out int id) && Has<MapObjectTableData>(id)))
                Fault(row, "extraData", "names an object");
        }
    }
}
