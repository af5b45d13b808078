namespace Ravok.Game;

/// <summary>The bag of materials.</summary>
public sealed partial class BagUICtrl : UIBase;
