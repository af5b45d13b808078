/*
 * Sends reward icons across the screen and counts their arrivals in landed, which the callback
 * given by Fly raises. The first test checks how many icons stand for an amount, the second that
 * cleared icons still report and do not disturb a flight started after them.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>Icons that fly to where something is counted.</summary>
public sealed class FlightTests : UITest
{
    int landed;

    Vector3 Middle => ScreenGestureTool.Instance.UICamera.Transform.Position;

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(10, 10)]
    [InlineData(11, 12)]
    [InlineData(1000, 34)]
    public void Large_amounts_fly_as_few_icons_and_each_calls_back_once(int amount, int icons)
    {
        Fly(amount);
        Loop.Advance(6);
        Assert.Equal(icons, landed);
    }

    [Fact]
    public void Icons_that_are_taken_away_still_report_their_arrival_and_leave_the_next_flight_alone()
    {
        Fly(2);
        Loop.Advance(0.2f);
        Fly(1);
        TipFlyMgr.ClearAllTipFly();
        Assert.Equal(0, landed);

        (TipFly reused, TipFlyMessage message) = TipFlyMgr.Instance.PlayFlyAnimationBackTipFly((int)Diamond,
            1, Middle - new Vector3(3, 0, 0), Middle + new Vector3(3, 0, 0), TipFlyType.UIToUI, null);
        // The end moves out of reach, so this icon must still be flying after four seconds. It has
        // no callback, so the three arrivals are those of the cleared icons.
        message.endPos = new(100_000, 0, 0);
        Loop.Advance(4);
        Assert.Equal(3, landed);
        Assert.True(reused.Object.Active);
    }

    void Fly(int amount) => TipFlyMgr.Instance.PlayFlyAnimations(new((int)Money, amount), Middle, Middle + new Vector3(2, 1, 0), TipFlyType.UIToUI, message =>
    {
        landed++;
        Assert.Equal((int)Money, message.iconId);
    }, 0.85f);
}
