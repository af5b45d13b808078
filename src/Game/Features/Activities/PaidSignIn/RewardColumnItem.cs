/*
 * Fills one day's column: the heading, then a RewardColumnCell for each row. The row number picks
 * the cell and the gift and is cast to SignRewardLevel, so all three must keep the same order.
 */
namespace Ravok.Game;

/// <summary>One day of the paid sign-in.</summary>
public sealed class RewardColumnItem : BindableComponent
{
    const int TextDay = 274000008;

    [Authored] public Label textColumnName = null!;

    /// <summary>In the order of <see cref="SignRewardLevel"/>.</summary>
    [Authored] public RewardColumnCell[] cells = [];

    public void Refresh(int idx, Article?[] rewards, bool isLastItem)
    {
        // Indices start at 0 and days at 1, so index 6 is day 7.
        int day = idx + 1, today = CustomizeActivityModel.PaidSigninActivityData?.GetDay() ?? 0;
        textColumnName.SetText(TextDay, day);
        textColumnName.Color = ColorUtil.ParseHexString(isLastItem ? "FFFFFF" : day == today ? "FFE229" : "A9613E");
        textColumnName.Style.OutlineWidth = isLastItem || day == today ? 3 : 0;
        // The last day is neither darkened nor veiled, even while it is still to come.
        for (int row = 0; row < cells.Length; row++)
            cells[row].Show(rewards[row], (SignRewardLevel)row, day, dark: day % 2 == 0 && !isLastItem, veiled: day > today && !isLastItem);
    }
}
