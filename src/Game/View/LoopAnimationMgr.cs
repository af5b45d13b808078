namespace Ravok.Game;

/// <summary>Lets eggs wobble from time to time.</summary>
public static partial class LoopAnimationMgr
{
    public static void Add(MapObject mapObject, int animationIndex) { }

    public static void Remove(MapObject mapObject) { }

    public static void Clear() { }
}
