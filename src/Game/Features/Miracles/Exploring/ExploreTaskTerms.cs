namespace Ravok.Game;

/// <summary>How long an exploration takes and what earns its bonus, on its card and over the choice of creatures.</summary>
public sealed class ExploreTaskTerms : BindableComponent
{
    const int TextDuration = 243000012;

    [Authored] public Label timeLabel = null!, timeText = null!, reductionText = null!;
    [Authored] public SceneObject reduction = null!, conditionBlock = null!;
    [Authored] public List<ExtraConditionItem> conditionItems = [];

    public void Refresh(ExploreTaskGameData task)
    {
        timeLabel.Text = L10Mgr.GetText(TextDuration) + L10Mgr.Signs(":");
        timeText.Text = TimeUtil.InRoundWords(task.ExploreTime);
        reduction.Active = task.TimeProportion < 1;
        reductionText.Text = $"{(int)MathF.Round((1 - task.TimeProportion) * 100)}%";
        conditionBlock.Active = task.ExtraTableData is not null;
        if (task.ExtraTableData is not { } condition) return;
        foreach (ExtraConditionItem item in conditionItems) item.RefreshExtraConditionItem(condition);
    }
}
