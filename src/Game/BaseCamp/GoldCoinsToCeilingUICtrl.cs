namespace Ravok.Game;

/// <summary>The player's gold store is full: a better camp would hold more.</summary>
public sealed partial class GoldCoinsToCeilingUICtrl : UIBase
{
    public static void ShowGoldCoinsToCeilingUI() => UIMgr.ShowUI<GoldCoinsToCeilingUICtrl>();
}
