namespace Ravok.Game;

// Escape takes away what is nearest to the player, and asks whether he wants to leave only when nothing is left.
public sealed partial class GameMgr
{
    /// <summary>Closes what stands over the board in view: a bubble, a land's panel, the menu of a building, the marks of a selected object.</summary>
    /// <returns>False when there is nothing.</returns>
    static bool CloseNearest()
    {
        if (UIMgr.CurrentUI is not (BaseCampUICtrl or DefensiveSceneUICtrl)) return false;
        if (MapMgr.ForestTip?.HideCondition() == true || MapMgr.defendForestSeallockTipComponent?.HideCondition() == true) return true;
        SemicircleComponentUI? menu = UIMgr.GetUI<DefensiveSceneUICtrl>(true)?.view.semicircleComponentUI;
        if (PoolMgr_BuyResourceConfirmCtrl.Last is { } offer) offer.RecyclySecondaryConfirmCtrl();
        else if (PoolMgr_FreeResourceConfirmCtrl.Last is { } question) question.RecyclySecondaryConfirmCtrl();
        else if (menu is not { Object.Active: true } && !ClickObjectMgr.Instance.HasSelection) return false;
        menu?.Hide();
        ClickObjectMgr.Instance.ExitClickObject();
        return true;
    }
}
