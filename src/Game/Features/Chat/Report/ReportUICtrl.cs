namespace Ravok.Game;

/// <summary>Reports another player; opened with his card.</summary>
public sealed class ReportUICtrl : UIBase;
