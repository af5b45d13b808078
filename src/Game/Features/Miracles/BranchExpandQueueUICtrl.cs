namespace Ravok.Game;

/// <summary>Buys one more place in the queue of a miracle.</summary>
public sealed partial class BranchExpandQueueUICtrl : UIBase;
