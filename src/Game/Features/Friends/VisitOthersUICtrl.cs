namespace Ravok.Game;

/// <summary>The main screen of a visit.</summary>
public sealed partial class VisitOthersUICtrl : UIBase;
