namespace Ravok.Game;

// Leaves and smoke over the woods of the board. They stay until all are taken back together.
public static partial class VFXMgr
{
    static readonly List<SceneObject> forestEffectsList = [];

    /// <summary>Leaves fall from the crowns.</summary>
    public static SceneObject PlayForestEffects(MapObject mapObject) => PlayOver(mapObject, "Forest", 1.29f, 1.52f);

    /// <summary>Somebody has a fire among the trees.</summary>
    public static SceneObject PlaySmokeEffects(MapObject mapObject) => PlayOver(mapObject, "Smoke", 2.49f, 2.72f);

    public static void RecycleAllForestEffects()
    {
        foreach (SceneObject effect in forestEffectsList) RecycleVFXInstance(effect);
        forestEffectsList.Clear();
    }

    static SceneObject PlayOver(MapObject mapObject, string vfxName, float lowest, float highest)
    {
        SceneObject effect = PlayOn(mapObject.Transform, vfxName, false, new(0, Chance.Range(lowest, highest), 0));
        foreach (ParticleEffect particle in effect.AllBelow<ParticleEffect>())
            (particle.SortingLayerName, particle.SortingOrder) = mapObject.GetSortingLayer();
        forestEffectsList.Add(effect);
        return effect;
    }
}
