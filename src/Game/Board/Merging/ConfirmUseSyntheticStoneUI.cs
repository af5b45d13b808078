namespace Ravok.Game;

/// <summary>Asks before a merge stone is used up.</summary>
public sealed partial class ConfirmUseSyntheticStoneUI : UIBase;
