/*
 * Drives dragging, tapping and pulling the map on a board built from strings, then checks where
 * objects and camera end up. A test lays the board with Open, places objects with Put and feeds
 * finger or pointer input in. Input reaches the game either straight through GestureBaseMgr or
 * through the window's next state, which needs a Loop.Step to be read. Settle lets movements run
 * out before the board is read with At, and Sent holds what would have gone to the server. The map
 * camera is shared by the game and the tests, so screen positions are worked out from it at the
 * moment they are needed.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class MoveTests : PlayTest
{
    [Fact]
    public void A_held_object_is_at_the_finger_in_the_same_frame()
    {
        Open("______", "______", "______");
        MapObject wood = Put(Wood, 0, 0);
        PickUp(wood);
        Transform camera = ScreenGestureTool.Instance.MapCamera.Transform;
        // Taken before the carry, because the carry itself may scroll the map. The camera's own
        // shift is subtracted below, or a scroll would look like an object lagging behind the
        // finger.
        Vector3 before = camera.Position;
        Carry(4, 1);
        // At the edge of the screen the map moves along under the finger.
        Vector3 away = wood.Transform.Position - MapMgr.GetWorld(new(4, 1)) - (camera.Position - before);
        // Depth is left out, since a held object need not lie at the same Z as the cell.
        Assert.True(new Vector2(away.X, away.Y).Length() < 0.01f, $"{away}");
    }

    [Fact]
    public void A_held_object_stays_at_the_finger_while_the_view_grows()
    {
        Open("______", "______", "______");
        MapObject wood = Put(Wood, 0, 0);
        NoWindow window = (NoWindow)Devices.Window;
        window.Next.Buttons = 1;
        PickUp(wood);
        Vector2 finger = new(500, 300);
        // The finger is reported again before each update at the same screen point, as a resting
        // finger would be. The object then has to follow the changing view rather than a moving
        // finger.
        Loop.BeforeUpdate += () => GestureBaseMgr.Instance.OnFingerDrag(new() { Position = finger, Phase = GesturePhase.Updated });
        Loop.Step();
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        float size = camera.HalfHeight;
        window.Next.Wheel = -3;
        for (int frame = 0; frame < 30; frame++)
        {
            Loop.Step();
            // The finger holds a point 0.75 above the object's position, so that point is compared
            // and not the position itself. It is checked in all 30 frames, because a lag in the
            // middle of the zoom would be gone by the end.
            Vector3 held = camera.WorldToScreen(wood.Transform.Position + new Vector3(0, 0.75f, 0));
            Assert.Equal(0, Vector2.Distance(finger, new(held.X, held.Y)), 0.1f);
        }

        // Without this the test would also pass if the wheel did nothing.
        Assert.True(camera.HalfHeight > size);
    }

    /// <summary>
    /// The window measures 1334 by 750. The points lie far to the left, far beyond the height, 66
    /// to the right and just 1 beyond the height.
    /// </summary>
    [Theory]
    [InlineData(Wood, -500, 600)]
    [InlineData(Wood, 600, 2000)]
    [InlineData(GreatTree, 1400, 650)]
    [InlineData(GreatTree, 800, 751)]
    public void What_is_let_go_outside_the_window_lands_wholly_in_view(int id, int x, int y)
    {
        Open([.. Enumerable.Repeat(new string('_', 40), 40)]);
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        MapObject held = Put(id, 5, 5);
        PickUp(held);
        foreach (GesturePhase phase in new[] { GesturePhase.Updated, GesturePhase.Ended })
            GestureBaseMgr.Instance.OnFingerDrag(new() { Position = new(x, y), Phase = phase });
        Settle();
        AssertAllInPlace();
        Assert.All(held.StaticMapGridList, cell =>
        {
            Vector3 middle = camera.WorldToScreen(MapMgr.GetGridPostion_Center(cell.Data.Point));
            // The middle of each covered cell must keep 50 from the sides and 25 from top and
            // bottom: 1334 - 50 = 1284 and 750 - 25 = 725.
            Assert.True(middle is { X: > 50 and < 1284, Y: > 25 and < 725 }, $"{middle}");
        });
        Vector3 landed = camera.WorldToScreen(held.Transform.Position);
        // The landing place is measured from the nearest point of the window: (-500, 600) is
        // clamped to (0, 600), and the object may come down at most 250 from there.
        Assert.True(Vector2.Distance(new(landed.X, landed.Y), Vector2.Clamp(new(x, y), default, new(1334, 750))) < 250, $"{landed}");
    }

    [Fact]
    public void A_quick_pull_is_about_what_was_pressed()
    {
        const int Bush = 300201;
        Open("________", "________", "________", "________");
        ScreenGestureTool view = ScreenGestureTool.Instance;
        // Turns the pointer state set on the window into gestures, which the helpers below rely
        // on.
        GestureBaseMgr.Instance.Object.Add<GestureRecognizer>().Camera = view.MapCamera;
        MapObject bush = Put(Bush, 2, 2), log = Put(Wood, 3, 2);
        // A sign keeps its clicks, but what stands behind it can be carried off.
        bush.ShowTip(ObjectTipEnum.TapObjectTip, "");
        WidgetRect sign = bush.ObjectTip.bubble.Rect;
        Vector3 middle = sign.ToWorld(new(sign.LocalRect.Center, 0)), onScreen = view.MapCamera.WorldToScreen(middle);
        Point behind = MapMgr.GetPoint(middle);
        // The cell is worked out from the middle of the sign, so this object stands exactly behind
        // it on the screen.
        MapObject hidden = Put(Wood, behind.x, behind.y);
        Assert.True(PointerRouter.IsOver(new(onScreen.X, onScreen.Y), ~0));
        // False means that the map stayed where it was. The next check shows that the pull took
        // the hidden object along instead.
        Assert.False(PullsAt(new(onScreen.X, onScreen.Y), new(0, 0)));
        Settle();
        Assert.Equal(hidden, At(0, 0));

        // Pulling an empty cell moves the map, and so does pulling the bush, but the log is
        // carried off and the map stays.
        Assert.True(Pulls(new(5, 2), new(3, 2)));
        Assert.True(Pulls(new(2, 2), new(3, 2)));
        Assert.False(Pulls(new(3, 2), new(6, 2)));
        Settle();
        Assert.Equal(log, At(6, 2));

        // What comes out of a merge is not to be seen yet.
        Put(Wood, 4, 0);
        Put(Wood, 5, 0);
        Pulls(new(6, 2), new(5, 0));
        // Long enough for the three logs to have become one object, short enough for that object
        // to be still on its way into view.
        Loop.Advance(0.1f);
        Assert.Equal(1, Count(Wood + 1));
        Assert.False(Pulls(MapMgr.GetMapObjectsById(Wood + 1, false)[0].StaticPos, new(2, 0)));

        bool Pulls(Point from, Point to) => PullsAt(Place(from), to);

        // Press, way and release in two frames; whether the map has followed.
        bool PullsAt(Vector2 press, Point to)
        {
            // The camera position is read before the press, and the target is turned into a screen
            // point after the first frame, so both fit the view of their moment. Any shift at all
            // counts as following.
            NoWindow window = (NoWindow)Devices.Window;
            Vector3 before = view.MapCamera.Transform.Position;
            (window.Next.Pointer, window.Next.Buttons) = (press, 1);
            Loop.Step();
            (window.Next.Pointer, window.Next.Buttons) = (Place(to), 0);
            Loop.Step();
            Vector3 now = view.MapCamera.Transform.Position;
            view.Rest();
            return now != before;
        }

        Vector2 Place(Point cell)
        {
            Vector3 place = view.MapCamera.WorldToScreen(MapMgr.GetGridPostion_Center(cell));
            return new(place.X, place.Y);
        }
    }

    [Fact]
    public void A_turn_of_the_wheel_lets_nothing_fall()
    {
        Open("______", "______", "______");
        MapObject wood = Put(Wood, 0, 0);
        NoWindow window = (NoWindow)Devices.Window;
        // The button stays down during the wheel turn; the drag must survive a frame that brings
        // both.
        window.Next.Buttons = 1;
        PickUp(wood);
        Carry(2, 1);
        window.Next.Wheel = 1;
        Loop.Step();
        Carry(3, 1);
        Assert.Equal(StatusName.Drag, wood.CurrentStatus);
        LetGo(3, 1);
        window.Next.Buttons = 0;
        Settle();
        Assert.Equal(wood, At(3, 1));
        AssertAllInPlace();
    }

    [Fact]
    public void Whoever_stands_there_steps_aside()
    {
        // With two cells the one the wood leaves is the sole place for the pebble, so the two must
        // swap.
        Open("__");
        MapObject wood = Put(Wood, 0, 0), pebble = Put(Pebble, 1, 0);
        Drag(wood, 1, 0);
        Assert.Equal((wood, pebble), (At(1, 0), At(0, 0)));
        AssertAllInPlace();
        var move = Assert.IsType<Network.MoveObjectEvent>(Assert.Single(Sent));
        // Both moves travel in one event, the dragged object first and the displaced one after it.
        Assert.Equal([Wood, Pebble], move.MoveList.Select(one => (int)one.Before.Id));
    }

    [Fact]
    public void Back_on_its_own_cell_nobody_is_told()
    {
        Open("____");
        MapObject wood = Put(Wood, 0, 0);
        PickUp(wood);
        // The object really leaves its cell before it returns, so the missing event is due to the
        // unchanged place and not to a drag that never began.
        Carry(2, 0);
        Carry(0, 0);
        LetGo(0, 0);
        Settle();
        Assert.Equal(wood, At(0, 0));
        AssertAllInPlace();
        Assert.Empty(Sent);
    }

    [Fact]
    public void Over_trees_and_water_it_lands_beside_them()
    {
        Open("__TT", "__..");
        MapObject wood = Put(Wood, 0, 0);
        // The last string is row 0, so (3, 0) is one of the dots, with a T cell behind it in row
        // 1.
        Drag(wood, 3, 0);
        AssertAllInPlace();
        Assert.Equal(MapGridState.Unlocked, wood.StaticMapGridList[0].Data.state);
    }

    [Fact]
    public void A_tap_on_an_empty_cell_sends_the_selected_object_there()
    {
        Open("____");
        MapObject wood = Put(Wood, 0, 0);
        Tap(wood, 0);
        // The finger comes down 0.4 beside the middle of the cell, yet the tip must sit on the
        // middle to within 0.001.
        Tap(null, 3, besideMiddle: 0.4f);
        Vector3 cell = MapMgr.GetGridPostion_Center(3, 0);
        Assert.Equal(0, Vector3.Distance(cell, PoolMgr.PoolRoot.Object.GetBelow<MoveTip>(includeInactive: false)!.Transform.Position), 0.001f);
        Settle();
        Assert.Equal(wood, At(3, 0));
        AssertAllInPlace();
    }

    [Fact]
    public void Only_two_quick_taps_on_the_same_object_are_a_double_tap()
    {
        Open("____");
        MapObject wood = Put(Wood, 0, 0), other = Put(Wood, 1, 0);
        int count = 0;
        DoubleClickMgr.Instance.Event_DoubleClick += (_, _) => count++;
        // No two neighbours in this row are the same object, and a tap on nothing breaks the pair
        // as well. The tap after the half-second pause comes too late to pair with the last one
        // here.
        foreach (MapObject? tapped in new[] { wood, other, wood, null, wood }) Tap(tapped, 0);
        Loop.Advance(0.5f);
        Tap(wood, 0);
        Assert.Equal(0, count);
        // A third tap begins anew.
        Tap(wood, 0);
        // Three taps on the wood have now come in quick succession. The first two make one double
        // tap and the third opens a new pair, so the count is 1 and not 2.
        Tap(wood, 0);
        Assert.Equal(1, count);
    }

    /// <summary>
    /// Sends press and release without a frame between them, always in row 0. Passing null for the
    /// object stands for a finger on bare ground.
    /// </summary>
    static void Tap(MapObject? below, int x, float besideMiddle = 0)
    {
        Vector3 place = ScreenGestureTool.Instance.MapCamera.WorldToScreen(MapMgr.GetGridPostion_Center(x, 0) + new Vector3(besideMiddle, 0, 0));
        GestureEvent touch = new() { Position = new(place.X, place.Y), Selection = below?.Object };
        GestureBaseMgr.Instance.OnFingerDown(touch);
        GestureBaseMgr.Instance.OnFingerUp(touch);
    }
}
