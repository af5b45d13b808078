namespace Ravok.Game;

// Monsters walk about: around their nest or tower, or home.
public sealed partial class MapObject
{
    public void DoWander(Transform wanderCenterTf, float radius) { }

    /// <summary>Walks into the nest and is gone.</summary>
    public void MoveToNest(MonsterSource source) { }

    public void StopMove() { }
}
