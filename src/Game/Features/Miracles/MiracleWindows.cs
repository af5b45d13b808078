namespace Ravok.Game;

/// <summary>Sends monsters out from a main miracle; opened with it.</summary>
public sealed partial class MiracleExploreUICtrl : UIBase;

/// <summary>Merges the parts of a miracle; opened with their table id.</summary>
public sealed partial class MergeOneMiracleUICtrl : UIBase;

/// <summary>A ruin that a miracle will grow from; opened with it.</summary>
public sealed partial class RuinMiracleMsgUICtrl : UIBase;
