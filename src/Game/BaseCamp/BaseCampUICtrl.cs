namespace Ravok.Game;

/// <summary>The main screen of the village.</summary>
public sealed partial class BaseCampUICtrl : UIBase;
