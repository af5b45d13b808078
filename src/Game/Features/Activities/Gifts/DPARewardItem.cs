namespace Ravok.Game;

/// <summary>An extra in the pack that is sold once; its picture stands in the template.</summary>
public sealed class DPARewardItem : BindableComponent
{
    [Authored] public Label messageText = null!;

    public void RefreshItem(string message) => messageText.Text = message;
}
