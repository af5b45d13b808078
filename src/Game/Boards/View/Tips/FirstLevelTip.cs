namespace Ravok.Game;

/// <summary>Bare words that rise from an object of the board.</summary>
public sealed class FirstLevelTip : Component
{
    [Authored] public Label content = null!;

    public void ShowText(string content, int size, Color color)
    {
        this.content.Text = content;
        this.content.FontSize = size;
        this.content.Color = color;
    }
}
