namespace Ravok.Game;

/// <summary>How much of the base has fallen, and the stars earned so far.</summary>
public sealed class BattleComponent_DestructionRate : BindableComponent
{
    [Authored] public List<Image> starList = [];
    [Authored] public Label destructionProgress = null!;
    [Authored] public Image fill = null!;

    public void ShowReconnoiter() => Object.Active = false;

    public void ShowProcess()
    {
        Object.Active = true;
        RefreshDestruction();
        BattleLooks.LightStars(starList, BattleLooks.Score.StarRating);
    }

    public void RefreshDestruction() => (destructionProgress.Text, fill.FillAmount) = (BattleLooks.Destroyed, BattleLooks.Score.destructRate);

    /// <summary>When the flying star has arrived.</summary>
    public void RefreshStar(int index) => starList[index].Sprite = BattleLooks.Star(true);
}
