namespace Ravok.Game;

/// <summary>A choice in the pack that is sold once.</summary>
public sealed class DPAMonsterItem : CreatureChoiceItem
{
    [Authored] public Label countText = null!;

    public void RefreshItem(int index, Article choice)
    {
        Show(index, choice.id, index == CustomizeActivityModel.DPA_SelectIndex);
        countText.ShowCount(choice.count);
    }
}
