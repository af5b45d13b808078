/*
 * Keeps one chosen index over a scroll list, while subclasses supply the count and draw the rows.
 * They open through ShowWith, and each choice redraws the list so that the old mark goes.
 */
namespace Ravok.Game;

/// <summary>A list of which one entry is chosen.</summary>
public abstract class UnionListPicker : UnionCommonFrameUIBase
{
    APScrollView m_APScrollView = null!;

    protected int SelectIndex { get; private set; }

    protected abstract int Count { get; }

    protected override void BindUI()
    {
        base.BindUI();
        // The index is asked for at the click, since a row may show another entry by then.
        m_APScrollView = Object.Part<APScrollView>("APScrollView").Rows(
            (row, index) => row.GetBelow<Button>()!.Clicked += () => Select(index()), (row, index) => ShowRow(row, index, index == SelectIndex));
    }

    protected abstract void ShowRow(SceneObject row, int index, bool chosen);

    protected void ShowWith(int index)
    {
        // Count must be at least 1, or Clamp throws.
        Select(Math.Clamp(index, 0, Count - 1));
        m_APScrollView.MoveToTargetPosition(SelectIndex, true);
        ShowContent();
    }

    void Select(int index)
    {
        SelectIndex = index;
        m_APScrollView.Refresh(Count);
    }
}
