namespace Ravok.Game;

// What a tap on an object does.
public sealed partial class MapMgr
{
    /// <summary>The bubbles that ask before something is bought or used.</summary>
    public static BuyResourceConfirmCtrl? buyResourceInGameCtrl;

    /// <inheritdoc cref="buyResourceInGameCtrl"/>
    public static FreeResourceConfirmCtrl? freeResourceConfirmCtrl;

    static void ResetClicks()
    {
        buyResourceInGameCtrl = null;
        freeResourceConfirmCtrl = null;
    }

    public static void ClickInPeriodTimeLiftUp(MapObject mapObject) { }

    public static void InterruptMergeOperationTipOnClickObj(MapObject mapObject) { }

    public static void ClickMergeScenceObject(MapObject mapObject) { }

    public static void ClickDefenceSceneObject(MapObject mapObject) { }

    // Each of these answers whether the tap was meant for it.

    public static bool ClickInLockObject(MapObject mapObject) => true;

    public static void ClickFlyingObject(MapObject mapObject) { }

    public static bool ClickBehaviorHandle(MapObject mapObject) => false;

    public static bool ClickStoreObject(MapObject mapObject) => false;

    public static void ClickMergeSceneGuildObject() { }

    public static bool ClickInSpecificObject(MapObject mapObject) => false;

    public static bool ClickSecondaryMiracle(MapObject mapObject) => false;

    public static void ClickFixedOutPutObject(MapObject mapObject) { }

    /// <summary>A bought object may be used from now on.</summary>
    public static void UnlockSpecialOver(MapObject mapObject) { }

    public static void RefreshShowMainMiracleExploreFinishTip(MapObject mainMiracle) => PoolMgr_ObjectTip.RefreshShowMainMiracleExploreFinishTip(mainMiracle);

    public static void Event_ConfirmUIResponseHandler(bool confirmed, MapObject mapObject) { }

    public static void Event_ConfirmUIWoodTypeResponseHandler(bool confirmed, MapObject mapObject) { }
}
