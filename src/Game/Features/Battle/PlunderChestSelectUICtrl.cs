namespace Ravok.Game;

/// <summary>Offers the contents of a plundered chest to choose from; opened with the object that holds them.</summary>
public sealed partial class PlunderChestSelectUICtrl : UIBase;
