/*
 * Checks that a map object hidden during an animation is shown and Idle again afterwards, whether
 * the animation runs out, is cleared or loses its board. Each test starts with a wood in flight,
 * because the constructor places it and starts the animation. The tests then move time on and read
 * Active together with CurrentStatus: hidden goes with Lock, shown with Idle.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Objects that are shown elsewhere for a while must come back, whatever happens meanwhile.</summary>
public sealed class ThrowTests : BoardTest
{
    readonly MapObject wood;
    readonly int before;

    public ThrowTests()
    {
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        Open("_____", "_____", "_____", "_____");
        wood = MapMgr.AddEntity(1, 1, Wood)!;
        // Counted before the flight starts, so the error checks pass over what the set-up has
        // logged but see what the flight logs.
        before = Console.Count;
        AnimMgr.PlayTipFlyAnimation(wood, new Vector3(10, 0, 0), wood.Transform.Position);
    }

    [Fact]
    public void It_waits_hidden_until_its_picture_has_landed()
    {
        // The picture is still under way at 0.25 s and has landed by 1.05 s in all.
        Loop.Advance(0.25f);
        Assert.Equal((false, StatusName.Lock), (wood.Object.Active, wood.CurrentStatus));
        Loop.Advance(0.8f);
        Assert.Equal((true, StatusName.Idle), (wood.Object.Active, wood.CurrentStatus));
    }

    [Fact]
    public void Clearing_brings_it_back_at_once()
    {
        Loop.Advance(0.1f);
        AnimMgr.Clear();
        Assert.Equal((true, StatusName.Idle), (wood.Object.Active, wood.CurrentStatus));
        // This runs past the time of the landing, so a step left over from the cleared flight
        // would have its chance to log an error.
        Loop.Advance(1);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    [Fact]
    public void Leaving_the_board_brings_it_back_at_once()
    {
        Loop.Advance(0.1f);
        Loader.UnbindFromMapMgr();
        Assert.Equal((true, StatusName.Idle), (wood.Object.Active, wood.CurrentStatus));
        Loop.Advance(1);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    /// <summary>
    /// Without clearing, 2 s let the animation finish by itself; with clearing, no time passes and
    /// Clear alone must bring the building back.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void However_it_comes_it_is_there_afterwards(bool clears, float seconds)
    {
        MapObject falling = MapMgr.AddEntity(2, 2, Wood)!, built = MapMgr.AddEntity(3, 3, Wood)!;
        new AnimMgrClass().PlayComeDownAnimation(falling, _ => { });
        AnimMgr.PlayBuildFromDieAnimation(0.3f, [built]);
        List<AnimMgrDwvClass> told = [];
        AnimMgr.Event_AnimationCompleted += told.Add;
        Loop.Advance(0.4f);
        // Still hidden at 0.4 s, which is past the 0.3 given to the animation.
        Assert.Equal((false, StatusName.Lock), (built.Object.Active, built.CurrentStatus));
        if (clears) AnimMgr.Clear();
        Loop.Advance(seconds);
        Assert.Equal((true, StatusName.Idle), (built.Object.Active, built.CurrentStatus));
        // One report is due in both cases, although the wood's flight and the fall run alongside.
        Assert.Single(told);
        Loop.Advance(1);
        Assert.Equal((true, StatusName.Idle), (falling.Object.Active, falling.CurrentStatus));
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    [Fact]
    public void One_that_has_grown_may_hide_again()
    {
        MapObject grown = MapMgr.AddEntity(2, 2, Wood)!;
        AnimMgr.PlayUpgradeAnimation([CopyMapObjectPropertiesModel.CopyMapObject(grown), CopyMapObjectPropertiesModel.CopyMapObject(grown), grown]);
        Assert.False(grown.Object.Active);
        Loop.Advance(3);
        Assert.True(grown.Object.Active);
        // The growth is over, so Clear must not touch the object again. Were it still held as
        // pending, Clear would show what has been hidden here on purpose.
        grown.Object.Active = false;
        AnimMgr.Clear();
        Assert.False(grown.Object.Active);
    }

    [Fact]
    public void A_feeding_whose_flight_the_caller_shows_ends_later()
    {
        MapObject grown = MapMgr.AddEntity(2, 2, Wood)!;
        MapObject item = CopyMapObjectPropertiesModel.CopyMapObject(grown), fed = CopyMapObjectPropertiesModel.CopyMapObject(grown);
        AnimMgr.PlayUpgradeAnimation([item, fed, grown], showFly: true);
        // With showFly the object is still hidden after 1.9 s and is back by 3.9 s.
        Loop.Advance(1.9f);
        Assert.False(grown.Object.Active);
        Loop.Advance(2);
        Assert.Equal((true, StatusName.Idle), (grown.Object.Active, grown.CurrentStatus));
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    [Fact]
    public void One_that_left_the_board_meanwhile_does_not_come_back()
    {
        Loop.Advance(0.1f);
        MapMgr.RemoveEntity(wood);
        // Longer than the rest of the flight, whose landing must neither show the removed wood nor
        // log an error.
        Loop.Advance(1);
        Assert.False(wood.Object.ActiveInHierarchy);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }
}
