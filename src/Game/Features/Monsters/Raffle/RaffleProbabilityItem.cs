namespace Ravok.Game;

/// <summary>A creature and the chance of winning it.</summary>
public sealed class RaffleProbabilityItem : MonsterCard
{
    [Authored] public Label textPercent = null!;

    public void Init(int heroId, float prob)
    {
        Show(heroId);
        textPercent.Text = $"{prob * 100:0.00}%";
    }
}
