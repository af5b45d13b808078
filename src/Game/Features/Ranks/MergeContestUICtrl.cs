namespace Ravok.Game;

/// <summary>The merge contest.</summary>
public sealed partial class MergeContestUICtrl : UIBase;
