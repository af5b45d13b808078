namespace Ravok.Game;

/// <summary>The four places under which pooled objects stand. The main scene wires them before the first pool is made.</summary>
public sealed class PoolMgr : Component
{
    [Authored] public Transform poolRoot = null!;
    [Authored] public Transform objectCanvas = null!;
    [Authored] public Transform floatingCanvas = null!;
    [Authored] public Transform tipCanvas = null!;

    static PoolMgr() => StaticState.OnReset(() => Instance = null!);

    public static PoolMgr Instance { get; private set; } = null!;

    /// <summary>In the world.</summary>
    public static Transform PoolRoot => Instance.poolRoot;

    /// <summary>For widgets that follow board objects.</summary>
    public static Transform ObjectCanvas
    {
        get
        {
            Instance.objectCanvas.LocalPosition = Vector3.Zero;
            Instance.objectCanvas.LocalScale = Vector3.One;
            return Instance.objectCanvas;
        }
    }

    /// <summary>For tips that float over the board.</summary>
    public static Transform FloatingCanvas => Instance.floatingCanvas;

    /// <summary>For tips, labels and speech bubbles over every window.</summary>
    public static Transform TipCanvas => Instance.tipCanvas;

    protected override void OnCreated() => Instance = this;
}
