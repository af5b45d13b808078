namespace Ravok.Game;

/// <summary>The bar of holy water, of which the player has none to count yet.</summary>
public sealed class WaterBarComponent : BindableComponent
{
    [Authored] public Label waterCountText = null!;
    [Authored] public APSlider progress = null!;

    public bool changed;

    public void HolyWaterChangedHandler(int count) { }

    public void HolyWaterCeilingChangedHandler(int ceiling) => changed = true;

    public void Refresh() { }

    protected override void OnCreated() => ComUtil.CurrentWaterBar = this;
}
