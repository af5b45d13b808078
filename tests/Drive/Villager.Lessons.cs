using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// He knows nothing of the lessons but what they show: hands, arrows, and a guide who waits for a tap.
sealed partial class Villager
{
    /// <summary>Pixels from and to; the same one twice for a tap. Null when nothing points anywhere.</summary>
    public static (Vector2 From, Vector2 To)? Pointed()
    {
        // Looking through all that is shown is dear, and on a visit nothing else that points concerns him.
        if (isVisiting && !NoviceGuideMgr.FindHaveGuideOnCurrentTime()) return null;
        Camera map = ScreenGestureTool.Instance.MapCamera, windows = ScreenGestureTool.Instance.UICamera;
        foreach (NoviceGuideUI piece in Scenes.FindComponents<NoviceGuideUI>().Where(piece => piece.IsSeen))
        {
            Vector3 place = piece.Transform.Position;
            if (piece is NoviceGuideUI_Hand or NoviceGuideUI_Mask) return Tap(windows, place);
            if (piece is NoviceGuideUI_Arrow2) return Tap(windows, piece.Transform.ToWorld(new(0, -50, 0)));
        }

        if (!GuideOverlay.IsBoardInFront()) return null;
        if (Scenes.FindComponent<NoviceGuide_Arrow>() is { } arrow) return Tap(map, arrow.Transform.ToWorld(new(0, -1, 0)));
        if (Scenes.FindComponents<NoviceGuide_Hand>().Find(hand => hand.skeletonAnimation.Enabled) is not { } shown) return null;
        if (shown.ShowsDrag) return (Pixel(map, new(shown.dragStartPosition, 0)), Pixel(map, new(shown.dragEndPosition, 0)));
        if (map.WorldToViewport(shown.Transform.Position) is not { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f }) GameDoor.LookAt(shown.Transform.Position);
        return Tap(map, shown.Transform.Position);

        static (Vector2, Vector2) Tap(Camera camera, Vector3 place) => (Pixel(camera, place), Pixel(camera, place));
    }

    /// <summary>One deed with the hand in view, or a moment's wait; without a lesson he minds his own business.</summary>
    public void Obey()
    {
        if (Act() is null) Pass(Breather);
        else Pass(0.5f);
    }

    static Vector2 Pixel(Camera camera, Vector3 place) => camera.WorldToScreen(place) is var screen ? new(screen.X, screen.Y) : default;

    string? FollowGuide()
    {
        if (Pointed() is (var from, var to))
        {
            Play(from == to ? hands.ClickAt(from) : hands.Drag(from, to));
            return "follow the hand";
        }

        // Whoever has lost his line in a battle or two has no free one left for the lesson.
        if (UIMgr.CurrentUI is BattleTicketCostConfirmUICtrl && Press("BattleTicketCostConfirmUI/btnConfirm")) return "use a ticket";

        bool busy = UIMgr.CurrentUI is BattleUICtrl or GameSceneLoadingUI or LinkServerUICtrl || MapMgr.IsBoardLeft;
        bool led = GuideOverlay.IsBoardInFront() && NoviceGuideMgr.FindHaveGuideOnCurrentTime();
        if (!busy && !led) return null;
        Pass(0.5f);
        return "wait for the guide";
    }
}
