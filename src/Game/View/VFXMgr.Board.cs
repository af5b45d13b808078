namespace Ravok.Game;

// Effects on the board.
public static partial class VFXMgr
{
    const float MiddleOfCell = 0.75f, BurstTime = 2;

    public static void ClearAllAutoRecycleVFX() { }

    public static void PlayAppearLighting(MapObject mapObject) { }

    /// <summary>A merge bursts over the land of its result.</summary>
    public static void PlaySynthesis(Transform transform) => Burst("Synthesis", transform);

    /// <summary>The same for a merge of five.</summary>
    public static void PlayFiveMergeEffects(Transform transform) => Burst("FiveMergeEffects", transform);

    public static void PlayGetMergeContestScoreEffect(Transform icon, Vector3 endPosition) { }

    public static void PlaytreasureChestOpenEffects(Vector3 position) { }

    public static Sequence? PlayBuyTreasureChestEffects(MapObject mapObject, Transform parent) => null;

    static void Burst(string effect, Transform land)
    {
        if (Play(effect, land) is not { } burst) return;
        burst.Transform.LocalPosition = new(0, MiddleOfCell, 0);
        Scenes.Destroy(burst, BurstTime);
    }
}
