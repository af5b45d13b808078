namespace Ravok.Game;

/// <summary>What an object is fed with; opened with it.</summary>
public sealed partial class BranchMiracleFeedDetailsUICtrl : UIBase;
