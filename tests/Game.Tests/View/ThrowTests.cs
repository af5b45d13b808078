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
        before = Console.Count;
        AnimMgr.PlayTipFlyAnimation(wood, new Vector3(10, 0, 0), wood.Transform.Position);
    }

    [Fact]
    public void It_waits_hidden_until_its_picture_has_landed()
    {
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
        Loop.Advance(1);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }

    [Fact]
    public void One_that_left_the_board_meanwhile_does_not_come_back()
    {
        Loop.Advance(0.1f);
        MapMgr.RemoveEntity(wood);
        Loop.Advance(1);
        Assert.False(wood.Object.ActiveInHierarchy);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error") || line.StartsWith("Exception"));
    }
}
