using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The stamina shop has a gift that costs nothing.
public sealed partial class NoviceGuideMgr
{
    const int FreeGift = 300010;

    /// <summary>The stamina bar's button has opened the shop.</summary>
    public static void CheckClickAPShopOperation()
    {
        if (!Guide.IsAsked(FreeGift)) CheckCollectOperateTriggerApGuide();
    }

    /// <summary>The stamina shop has opened; true when the lesson is shown.</summary>
    public static bool CheckCollectOperateTriggerApGuide()
    {
        if (GetSectionData(ReceiveFreeAPGift) is null or { state: NoviceGuideState.Completed } || FreeGiftButton() is null) return false;
        Begin(ReceiveFreeAPGift);
        return true;
    }

    public static void FinishReceiveFreeAPGiftGuide() => Done(FreeGift);

    static void UnlockReceiveFreeAPGift(int step) => Overlay(step)?.PointAt(FreeGiftButton);

    static Button? FreeGiftButton() => UIMgr.GetUI<MergeAPShopUICtrl>(true)?.Object.AllBelow<MergeAPShopItem>()
        .Find(gift => gift.freeButton.Object.ActiveInHierarchy)?.freeButton;
}
