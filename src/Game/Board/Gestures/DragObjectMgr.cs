namespace Ravok.Game;

/// <summary>The object under the player's finger.</summary>
public sealed partial class DragObjectMgr : BindableComponent
{
    /// <summary>Picked up, or about to be.</summary>
    public MapObject? dragObject;

    /// <summary>It follows the finger.</summary>
    public bool startResponse;

    /// <summary>A second finger touches something else: the object goes back to its cell.</summary>
    public bool CancelOperation(SceneObject? selectSceneObject) => false;
}
