namespace Ravok.Game;

public enum BattleInfoAndMailEnum
{
    Defense = 0,
    Attack = 1,
    Mail = 2,
}

/// <summary>Battles and mail; opened with the page to show.</summary>
public sealed partial class BattleInfoAndMailUICtrl : UIBase;
