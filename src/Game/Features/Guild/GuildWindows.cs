namespace Ravok.Game;

/// <summary>The player's guild at a glance; opened with its data.</summary>
public sealed partial class UnionInfoPreviewCtrl : UIBase;

/// <summary>Founds a guild or finds one.</summary>
public sealed partial class UnionCreateCtrl : UIBase;

/// <summary>Tells about the guild's post in the base.</summary>
public sealed partial class UnionSceneDetailCtrl : UIBase;
