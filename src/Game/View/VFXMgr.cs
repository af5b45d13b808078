namespace Ravok.Game;

/// <summary>Plays the visual effects.</summary>
public static partial class VFXMgr
{
    static Transform? parent;

    static VFXMgr() => StaticState.OnReset(() => parent = null);

    /// <summary>Effects can be played from now on; they stand under this object.</summary>
    public static void Initialize(Transform parent) => VFXMgr.parent = parent;
}
