namespace Ravok.Game;

// Effects on the board.
public static partial class VFXMgr
{
    public static void ClearAllAutoRecycleVFX() { }

    public static void PlayAppearLighting(MapObject mapObject) { }

    public static void PlaySynthesis(Transform transform) { }

    public static void PlayGetMergeContestScoreEffect(Transform icon, Vector3 endPosition) { }

    public static void PlaytreasureChestOpenEffects(Vector3 position) { }

    public static Sequence? PlayBuyTreasureChestEffects(MapObject mapObject, Transform parent) => null;
}
