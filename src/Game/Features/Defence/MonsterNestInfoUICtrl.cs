namespace Ravok.Game;

/// <summary>Tells about a nest; opened with it.</summary>
public sealed partial class MonsterNestInfoUICtrl : UIBase;
