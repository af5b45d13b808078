/*
 * Turns a join condition into a row of the limits table and back. OnShow finds the row for the
 * condition, the inherited picker tracks the choice, and confirming writes the chosen row into the
 * caller's own record before reporting its words.
 */
namespace Ravok.Game;

/// <summary>Who may join; opened with (the condition, who is told its new words). Only confirming writes into the condition.</summary>
public sealed class UnionJoinConditionCtrl : UnionListPicker
{
    const int EveryoneRow = 0, ClosedRow = 1, FirstLevelRow = 2, FirstLevel = 10, LevelStep = 5;

    Data.GuildJoinCondition m_GuildJoinCondition = new();
    Action<string>? m_ConfirmHandler;

    protected override int Count => Limits.Count;

    static IReadOnlyList<GuildLimitTableData> Limits => TableDataMgr.Tables.All<GuildLimitTableData>();

    public override void OnShow(object? param1)
    {
        (m_GuildJoinCondition, m_ConfirmHandler) = ((Data.GuildJoinCondition, Action<string>))param1!;
        ShowWith(GetShowItemIndex(m_GuildJoinCondition));
    }

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("ConfirmBtn", () =>
        {
            m_ConfirmHandler?.Invoke(GuildTexts.WhoMayJoin(UpdateConditionData(m_GuildJoinCondition, SelectIndex)));
            OnCloseBtnClick();
        });
    }

    protected override void ShowRow(SceneObject row, int index, bool chosen)
    {
        GuildWidgets.PaintChoice(row, chosen);
        // A fresh record is filled for each row, so drawing leaves the caller's condition alone.
        row.Part<Label>("Text").Text = GuildTexts.WhoMayJoin(UpdateConditionData(new(), index));
    }

    /// <summary>
    /// Refuse is tested first because a closed condition keeps its old Join. Level 20 gives (20 -
    /// 10) / 5 + 2, row 4; the division drops remainders, so 22 lands there too.
    /// </summary>
    static int GetShowItemIndex(Data.GuildJoinCondition condition) =>
        condition.Refuse ? ClosedRow : condition.Join == Data.GuildJoin.Nil ? EveryoneRow : ((int)condition.Level - FirstLevel) / LevelStep + FirstLevelRow;

    static Data.GuildJoinCondition UpdateConditionData(Data.GuildJoinCondition condition, int row)
    {
        // Apply is not touched, and the closed row leaves Join and Level as they were.
        condition.Refuse = row == ClosedRow;
        if (row == EveryoneRow) condition.Join = Data.GuildJoin.Nil;
        else if (row != ClosedRow) (condition.Join, condition.Level) = (Data.GuildJoin.Level, (uint)Limits[row].condition);
        return condition;
    }
}
