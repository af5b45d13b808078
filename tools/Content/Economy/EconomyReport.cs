/*
 * Runs one SimulatedPlayer on one SimulatedVillage day by day and prints what the two have
 * recorded: a table by day, the times at which levels were reached, and the income and spending of
 * stamina and gold by reason. What stands below the day table is read from records kept during
 * play, so it has to follow the loop. The result is 0 when the player is happy, else 1.
 */
namespace Ravok.Content;

/// <summary>Plays the design tables for some weeks and prints how a player gets on; fails where nothing new comes for too long.</summary>
static class EconomyReport
{
    public static int Print(ContentFolder content, int days)
    {
        var village = new SimulatedVillage(content);
        var player = new SimulatedPlayer(village);

        Console.WriteLine(" day  level  land   power  camp  stamina    gold");
        for (int day = 1; day <= days; day++)
        {
            player.PlayDay(day);
            // The first seven days are all printed, later ones only at full weeks: 14, 21, 28.
            if (day > 7 && day % 7 != 0) continue;
            Console.WriteLine(
                $"{day,4} {village.Level,6} {village.Land,5} {village.CreaturePower,7} {village.CampLevel,5} {village.Have((int)Data.Variable.Ap),8} "
                + $"{village.Have((int)Data.Variable.Money),7}");
        }

        Console.WriteLine("\nlevel  at the game  since the start");
        foreach ((int level, double played, double since) in player.Levels.Where(reached => reached.Level <= SimulatedPlayer.GoalLevel))
            Console.WriteLine($"{level,5} {Time(played),12} {Time(since),16}");

        foreach (Data.Variable currency in new[] { Data.Variable.Ap, Data.Variable.Money })
        {
            Console.WriteLine($"\n{village.Tables.Need<VariableTableData>((int)currency).variableName}");
            // Largest income first; spending is negative and so comes last.
            foreach (((int _, string reason), long sum) in village.Ledger.Where(entry => entry.Key.Currency == (int)currency)
                .OrderByDescending(entry => entry.Value))
                Console.WriteLine($"{sum,10}  {reason}");
        }

        Console.WriteLine(
            $"\nLongest time without anything new: {Time(player.LongestWait.Seconds)}, until {player.LongestWait.Until} at level {player.LongestWait.Level}");
        Console.WriteLine(player.IsHappy ? $"Level {SimulatedPlayer.GoalLevel} is reached without a dead end." : "A dead end: see above.");
        return player.IsHappy ? 0 : 1;
    }

    /// <summary>
    /// 5400 seconds give 1.5 h, 129600 give 1.5 d.
    /// </summary>
    static string Time(double seconds) => seconds < 3600 ? $"{seconds / 60:0} min" : seconds < 86400 ? $"{seconds / 3600:0.0} h" : $"{seconds / 86400:0.0} d";
}
