namespace Ravok.Game;

/// <summary>The two cameras and how the map's one moves.</summary>
public sealed partial class ScreenGestureTool : Component
{
    [Authored] public Camera UICamera = null!;
    [Authored] public Camera MapCamera = null!;

    int movedInFrame;

    static ScreenGestureTool() => StaticState.OnReset(() =>
    {
        Event_CameraMove = null;
        Event_DragNoJuge = Event_OnPinch = null;
        Instance = null!;
    });

    /// <summary>Stands in the main scene from its start.</summary>
    public static ScreenGestureTool Instance { get; private set; } = null!;

    public static Vector2 MapCameraPos => new(Instance.MapCamera.Transform.Position.X, Instance.MapCamera.Transform.Position.Y);

    public Rect ViewRange => viewRange;

    public float CameraOrthoHalfHeight => MapCamera.HalfHeight;

    public float CameraOrthoHalfWidth => MapCamera.HalfHeight * MapCamera.Aspect;

    /// <summary>World units of a screen pixel.</summary>
    public float PixelToOrthographicSizeRatio => 2 * MapCamera.HalfHeight / MapCamera.PixelHeight;

    protected override void OnCreated() => Instance = this;

    protected override void LateUpdate() => MoveOn();

    /// <summary>What moves by itself makes its next step, once a frame. Whoever has to follow the view asks for it first.</summary>
    public void MoveOn()
    {
        if (movedInFrame == Clock.FrameCount) return;
        movedInFrame = Clock.FrameCount;
        Glide();
        TurnWheel();
        Settle();
    }
}
