namespace Ravok.Game;

/// <summary>The animations that more than one feature plays.</summary>
public sealed partial class AnimMgr : Component
{
    /// <summary>Forgets every running animation.</summary>
    public static void Clear() { }
}
