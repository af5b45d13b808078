namespace Ravok.Game;

/// <summary>The orders of a branch miracle.</summary>
public sealed partial class BranchMiracleUICtrl : UIBase;

/// <summary>What a branch miracle gives by itself.</summary>
public sealed partial class BranchMiracleDetailUICtrl : UIBase;
