namespace Ravok.Game;

/// <summary>Where pooled objects stand, by what they are for.</summary>
public sealed partial class PoolMgr : Component
{
    [Authored] public Transform poolRoot = null!;

    static PoolMgr() => StaticState.OnReset(() => Instance = null!);

    /// <summary>Stands in the main scene from its start.</summary>
    public static PoolMgr Instance { get; private set; } = null!;

    public static Transform PoolRoot => Instance.poolRoot;

    protected override void OnCreated() => Instance = this;
}
