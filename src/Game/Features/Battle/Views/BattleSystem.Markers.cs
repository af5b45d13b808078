/*
 * Shows what surrounds the units in a battle: rings for the two sides, target marks, flags, flying
 * stars, the key, rubble and the destruction of the base camp. The views come from template pools
 * and go back one by one through the Recycle methods or together through ClearMarkers. The key and
 * the base camp's view are taken once, on first use, and kept in static fields. ClearMarkers
 * returns or hides views, while ResetMarkers only drops the references to them.
 */
using System.Numerics;

namespace Ravok.Game;

// What helps to read a battle: sides, targets, rubble, stars, loot, and the fall of the camp.
public sealed partial class BattleSystem
{
    /// <summary>Seconds between two marks on targets, and between two stars of one blow.</summary>
    const float LockPause = 1, StarPause = 0.5f;
    const string GoldLostEffect = "GoldMineEffect_Less";

    /// <summary>
    /// The parent is passed as a function, so PoolRoot is read when a pool asks for it and not
    /// while the static fields are being set up.
    /// </summary>
    static readonly TemplatePool<BattleComponent_Star> starPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleComponent_Key> keyPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleComponent_Flag> battleFlagPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleComponent_Locking> battleLockPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleComponent_Feedback> battleFeedbookPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BasecampDestroyed> basecampPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleSideRing> ringPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<BattleRubble> rubblePool = new(() => PoolMgr.PoolRoot);
    static readonly Dictionary<MapObject, BattleSideRing> rings = [];
    static BattleComponent_Key? key;
    static BasecampDestroyed? basecampDestroyed;
    /// <summary>
    /// Gate for target marks: MoveToAttackStatusEnter shows a mark only while this is true, and
    /// closes it with each mark shown.
    /// </summary>
    static bool canLocking = true;
    static float lockingTiemr;

    public static BattleComponent_Locking GetOneBattleLocking() => battleLockPool.Get();

    public static BattleComponent_Flag GetOneBattleFlag() => battleFlagPool.Get();

    public static BattleComponent_Feedback GetOneBattleFeedbook() => battleFeedbookPool.Get();

    public static void RecycleBattleLocking(BattleComponent_Locking marker) => battleLockPool.Recycle(marker);

    public static void RecycleBattleFlag(BattleComponent_Flag flag) => battleFlagPool.Recycle(flag);

    public static void RecycleBattleFeed(BattleComponent_Feedback marker) => battleFeedbookPool.Recycle(marker);

    public static void RecycleBattleStar(BattleComponent_Star star)
    {
        // The settlement is tried only when the pool accepts the star. ClearBattleStar goes
        // straight to the pool, so clearing the field doesn't ask for the settlement.
        if (starPool.Recycle(star)) TryShowSettlement();
    }

    static void HandleCombatUnitAttacked(LogicMapObject unit) => battleUI?.OnResourcesDropChanged();

    static void HandleCombatUnitGoldChanged(LogicMapObject unit, int goldCount)
    {
        // A unit whose view is already struck from the lists gives null here and shows nothing, as
        // does a count of zero.
        if (goldCount > 0 && GetMapObjectByIndex(unit.index) is { } view) VFXMgr.PlayBeAttackEffect(GoldLostEffect, MuzzleOf(view));
    }

    /// <summary>
    /// Sends one star per newly won slot, each StarPause after the one before. Going from 1 to 3
    /// stars fills slots 1 and 2, with delays of 0 and 0.5 seconds. Without an open battle window
    /// nothing flies.
    /// </summary>
    static void HandleGenerateStar(int oldStar, int newStar)
    {
        if (battleUI is not { } window) return;
        for (int i = oldStar; i < newStar; i++)
        {
            // The callback runs later and would see the loop variable's final value, so each star
            // captures its own copy.
            int slot = i;
            GetOneBattleStar(window)
                .Show(window.Transform.Position, window.GetStarPosition(slot), (slot - oldStar) * StarPause, () => window.OnStarChanged(slot));
        }
    }

    static BattleComponent_Star GetOneBattleStar(BattleUICtrl window)
    {
        BattleComponent_Star star = starPool.Get();
        // Scale and place are set again after the change of parent, so a reused star doesn't keep
        // those of its last flight.
        star.Transform.SetParent(window.Transform, keepWorld: false);
        (star.Transform.LocalScale, star.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
        return star;
    }

    static void ClearBattleStar() => starPool.RecycleAll();

    static void ClearBaseCampDestroyedAnimation() => basecampDestroyed?.Clear();

    static void PlayKeyAnimation(Vector3 position) => (key ??= keyPool.Get()).Show(position);

    static void PlayBasecampDestroyedAnimation(MapObject view) => (basecampDestroyed ??= basecampPool.Get()).Play(view);

    static void ShowSide(MapObject creature, bool attacker)
    {
        // A creature has at most one ring: a second call, as after a change of sides, shows the
        // same ring anew.
        if (!rings.TryGetValue(creature, out BattleSideRing? ring)) rings[creature] = ring = ringPool.Get();
        ring.Show(creature, attacker);
    }

    static void HideSide(MapObject creature)
    {
        // Buildings die through here too and have no entry, so for them this does nothing.
        if (rings.Remove(creature, out BattleSideRing? ring)) ringPool.Recycle(ring);
    }

    static void LeaveRubble(MapObject building) => rubblePool.Get().Show(building);

    static void ClearMarkers()
    {
        // The map must be emptied along with the pool, or ShowSide would find a ring that has
        // already gone back.
        rings.Clear();
        ringPool.RecycleAll();
        rubblePool.RecycleAll();
        FallingBuildings.Clear();
        ClearBattleStar();
        battleFlagPool.RecycleAll();
        battleLockPool.RecycleAll();
        battleFeedbookPool.RecycleAll();
        // The key is only hidden and stays in its field, so PlayKeyAnimation shows the same one
        // next time.
        key?.Object.Active = false;
        ClearBaseCampDestroyedAnimation();
    }

    static void ResetMarkers()
    {
        rings.Clear();
        (key, basecampDestroyed, lockingTiemr) = (null, null, 0);
    }
}
