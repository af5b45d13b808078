namespace Ravok.Game;

/// <summary>One of a creature's numbers, with a bar that tells how far it is from the best.</summary>
public sealed class AttributeBar : Component
{
    [Authored] public Image filledImage = null!;
    [Authored] public Label text = null!;

    public void Init(float progress, int showAmount)
    {
        filledImage.FillAmount = Math.Clamp(progress, 0, 1);
        text.Text = $"{showAmount}";
    }
}
