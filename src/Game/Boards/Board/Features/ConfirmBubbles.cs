namespace Ravok.Game;

/// <summary>What the bubbles over objects have in common: they stand over the board and close as soon as the player touches anything else.</summary>
static class ConfirmBubbles
{
    const int BubbleOrder = 1000;
    const float ToBubble = 0.2f;

    /// <summary>From a bubble's tip to its middle: the camera looks there, or the buttons at the top would hide its words.</summary>
    static readonly Vector3 middle = new(0, 1.1f, 0);

    public static void PutOverBoard(Component bubble)
    {
        Canvas canvas = bubble.Object.Get<Canvas>()!;
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        canvas.SortingLayerName = "FloatingCanvas";
        canvas.SortingOrder = BubbleOrder;
        bubble.Transform.LocalEuler = default;
    }

    public static void LookAt(Component bubble) => ScreenGestureTool.Instance.MoveCamera(bubble.Transform.Position + middle, ToBubble);

    /// <summary>For the whole run: a bubble that is closed has nothing to close.</summary>
    public static void CloseOnTouch(Component bubble, Action touched, Action left)
    {
        if (GestureMgr.Instance is { } gestures)
        {
            gestures.Event_FingerDown += (operation, _) =>
            {
                if (operation is FingerMgrOperation.OperationObject or FingerMgrOperation.OperationMap or FingerMgrOperation.OperationTerrain) IfOpen(touched);
            };
            gestures.Event_Drag += (_, _) => IfOpen(touched);
            gestures.Event_LongPress += (_, _) => IfOpen(touched);
        }

        GameMgr.Event_OnGameStateLeave += (_, _) => IfOpen(left);

        void IfOpen(Action close)
        {
            if (bubble.Alive() && bubble.Object.Active) close();
        }
    }
}
