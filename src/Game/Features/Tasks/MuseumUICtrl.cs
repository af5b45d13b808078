namespace Ravok.Game;

/// <summary>The handbook; opened with category, item type and index.</summary>
public sealed partial class MuseumUICtrl : UIBase;
