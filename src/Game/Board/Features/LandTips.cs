namespace Ravok.Game;

/// <summary>The sign over the next block of land: what opens it and what lies there.</summary>
public sealed partial class ForestTipComponent : BindableComponent;

/// <summary>The lock over an advanced land.</summary>
public sealed partial class AdvancedlandTipComponent : BindableComponent;
