namespace Ravok.Game;

/// <summary>The two cameras and how the map's one moves.</summary>
public sealed partial class ScreenGestureTool : Component
{
    [Authored] public Camera UICamera = null!;
    [Authored] public Camera MapCamera = null!;

    static ScreenGestureTool() => StaticState.OnReset(() => Instance = null!);

    /// <summary>Stands in the main scene from its start.</summary>
    public static ScreenGestureTool Instance { get; private set; } = null!;

    public Vector2 MapCameraPos => new(MapCamera.Transform.Position.X, MapCamera.Transform.Position.Y);

    protected override void OnCreated() => Instance = this;
}
