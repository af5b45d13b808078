namespace Ravok.Game;

/// <summary>The bag of materials is full.</summary>
public sealed partial class BagNotEnoughUICtrl : UIBase;
