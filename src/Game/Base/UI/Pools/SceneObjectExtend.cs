/*
 * Hands a layer, given by number or by a name that ObjectLayer.Find looks up, to SetLayer.
 */
namespace Ravok.Game;

public static class SceneObjectExtend
{
    /// <summary>The object and everything below it.</summary>
    public static void SetLayerRecursively(this SceneObject obj, int layer) => obj.SetLayer(layer);

    public static void SetLayerRecursively(this SceneObject obj, string layerName) => obj.SetLayer(ObjectLayer.Find(layerName));
}
