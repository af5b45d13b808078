namespace Ravok.Game;

/// <summary>How a forest's cell was lost to its group: deleted, or painted over.</summary>
public enum EditSeallockType
{
    Move = 0,
    Change = 1,
}

/// <summary>A cell that its group has lost.</summary>
public readonly record struct EditSeallock(Point point, EditSeallockType editType);

// A note of the cells that forest groups have lost, and of where to take new ones from.
public sealed partial class OperationTerrainEditorUI
{
    [Authored] public SceneObject seallockEditHelper = null!;
    [Authored] public Toggle seallockEditHelperToggle = null!;
    [Authored] public Label editProgressTipText = null!, waitingHandleText = null!;
    [Authored] public Button continueEditSeallockButton = null!;

    /// <summary>By group.</summary>
    public readonly Dictionary<int, Queue<EditSeallock>> waitingHandleSeallock = [];

    public void ClearSeallockEditHelperData()
    {
        waitingHandleSeallock.Clear();
        RefreshWaitingHandleText();
        seallockEditHelperToggle.IsOn = false;
    }

    /// <summary>A forest goes: its group wants for as many cells.</summary>
    void NoteForestLost(MapObject forest)
    {
        if (!seallockEditHelperToggle.IsOn || forest.Data.gridGroupId is not (> 0 and var group)) return;
        if (!waitingHandleSeallock.TryGetValue(group, out Queue<EditSeallock>? lost)) waitingHandleSeallock[group] = lost = [];
        foreach (MapGrid grid in forest.StaticMapGridList) lost.Enqueue(new(grid.Data.Point, EditSeallockType.Move));
        ShowNotes();
    }

    /// <summary>Cells join a group. It has as many back, and who stood there before knows to whom they went.</summary>
    void NoteForestGained(List<Point> cells, int group)
    {
        if (!seallockEditHelperToggle.IsOn) return;
        foreach ((int other, Queue<EditSeallock> lost) in waitingHandleSeallock.ToArray())
        {
            IEnumerable<EditSeallock> left = other == group ? lost.Skip(cells.Count)
                : lost.Select(cell => cells.Contains(cell.point) ? cell with { editType = EditSeallockType.Change } : cell);
            waitingHandleSeallock[other] = new(left);
            if (waitingHandleSeallock[other].Count == 0) waitingHandleSeallock.Remove(other);
        }

        ShowNotes();
    }

    void ShowNotes()
    {
        RefreshWaitingHandleText();
        // The chosen group stays as it is: the designer may be in the middle of a stroke.
        if (!continueEditSeallockButton.Object.Active) TellNextStep();
    }

    void CreateSeallockHelper()
    {
        seallockEditHelperToggle.Changed += OnSeallockEditHelperToggleChanged;
        continueEditSeallockButton.Clicked += () =>
        {
            continueEditSeallockButton.Object.Active = false;
            RefreshEditProgressTipText();
        };
        seallockEditHelper.Active = false;
    }

    void OnSeallockEditHelperToggleChanged(bool toggleValue)
    {
        seallockEditHelper.Active = toggleValue;
        if (toggleValue) editProgressTipText.Text = Literal.Of("现在，请进行删除或添加操作，操作完成后，点击“继续”");
        else waitingHandleSeallock.Clear();
        RefreshWaitingHandleText();
    }

    void RefreshEditProgressTipText()
    {
        if (TellNextStep() is { } giver && groupChoceList.IndexOf(giver) is >= 0 and var next) groupDropDown.Value = next;
    }

    /// <summary>The lowest group is filled up first, from the one after it. Answers that one.</summary>
    int? TellNextStep()
    {
        if (waitingHandleSeallock.Count == 0) return null;
        int group = waitingHandleSeallock.Keys.Min();
        editProgressTipText.Text = Literal.Of("现在，从{0}中选择{1}个地块来补到{2}中", group + 1, waitingHandleSeallock[group].Count, group);
        return group + 1;
    }

    void RefreshWaitingHandleText()
    {
        waitingHandleText.Text = Literal.Of("剩余待处理单元格") + "\n"
            + string.Concat(waitingHandleSeallock.Select(group => $"{group.Key} : {string.Join(',', group.Value.Select(Told))}\n"));

        static string Told(EditSeallock lost) => lost.point + (lost.editType == EditSeallockType.Change ? Literal.Of("被覆盖") : Literal.Of("被删除"));
    }
}
