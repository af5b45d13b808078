namespace Ravok.Game;

/// <summary>The lock over an advanced land.</summary>
public sealed partial class AdvancedlandTipComponent : BindableComponent;
