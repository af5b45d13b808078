/*
 * Plays days 1 to 14 in order with one simulated player per luck value, and on failure reports the
 * level reached and the longest wait in minutes.
 */
namespace Ravok.Content.Tests;

public class EconomyTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NobodyIsStuckInTheFirstTwentyLevels(int luck)
    {
        var player = new SimulatedPlayer(new SimulatedVillage(ContentFolder.Find(), luck));

        for (int day = 1; day <= 14; day++) player.PlayDay(day);

        Assert.True(player.IsHappy,
            $"level {player.Levels[^1].Level}; nothing new for {player.LongestWait.Seconds / 60:0} min until {player.LongestWait.Until}");
    }
}
