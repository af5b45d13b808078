/*
 * Sends a villager with a fixed seed through play, restarts, orders, raids and contests against
 * game and server. Each test creates its own villager, lets him act and then requires that his
 * list of faults is empty. Some also compare what his methods return, such as gains or contest
 * points.
 */
using System.Runtime.CompilerServices;

namespace Ravok.GameTests;

public sealed class RandomVillageTests
{
    /// <summary>Longer lives: <c>dotnet run --project bench -- life</c>.</summary>
    [Theory]
    [InlineData(7, false)]
    [InlineData(11, true)]
    public void Whatever_a_player_does_the_village_survives_a_power_cut(int seed, bool grown)
    {
        using RandomVillager villager = new(seed, grown, Content());
        // The first restart is a plain one, the second comes with a raid.
        for (int i = 0; i < 2; i++)
        {
            villager.Play(150);
            villager.Restart(isRaided: i == 1);
        }

        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults.Take(5)));
        // Done has one key for each kind of deed, so a villager who hardly manages anything fails
        // even without faults.
        Assert.True(villager.Done.Count > 8, string.Join(", ", villager.Done.Keys));
    }

    /// <summary>A frame after the click the receipt leaves, one later the reward is there, and after the third the host has forgotten the order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_order_delivers_exactly_once_wherever_the_player_is_cut_off(bool powerCut)
    {
        using RandomVillager villager = new(3, false, Content());
        // The frames are -1, 0, 1, 2 and 3. Only the first leaves him without a gain; from 0 on he
        // must have 60, where a double delivery would show as 120.
        int[] gains = [.. Enumerable.Range(-1, 5).Select(frames => villager.OrderAndBeCutOff(frames, powerCut))];
        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults.Take(5)));
        Assert.Equal([0, 60, 60, 60, 60], gains);
    }

    [Fact]
    public void The_shop_counts_what_was_free_and_replaces_what_is_sold()
    {
        using RandomVillager villager = new(4, false, Content(), level: 8);
        Assert.Equal(201u, villager.TakeFreePack());
        Assert.InRange(villager.FindTreasuresAfterTheLast(), 1, 6);
        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults.Take(5)));
    }

    /// <summary>The server has yet to hear of something, or the base is still being loaded.</summary>
    [Fact]
    public void A_raid_at_a_bad_moment_takes_what_its_record_says()
    {
        using RandomVillager villager = new(6, false, Content(), level: 12);
        villager.TradeWhileRaided(earned: 70);
        // The same villager goes on, so this trade starts from what the first has left.
        villager.TradeWhileRaided(earned: 0);
        for (int i = 0; i < 4; i++) villager.Restart(isRaided: true);
        Assert.Empty(villager.Faults);
    }

    [Theory]
    [InlineData(200, false)]
    [InlineData(3, true)]
    public void Game_and_server_count_the_same_contest_points(int merges, bool whileAsking)
    {
        using RandomVillager villager = new(5, false, Content(), level: 12);
        (int game, int server) = villager.MergeForTheContest(merges, whileAsking);
        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults.Take(5)));
        Assert.Equal(game, server);
    }

    /// <summary>
    /// The compiler fills in the path of this source file when the argument is left out. Three
    /// folders up from Village is the root that holds content, so moving the file breaks the path.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content");
}
