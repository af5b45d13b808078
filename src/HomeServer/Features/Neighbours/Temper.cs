namespace Ravok.HomeServer;

/// <summary>Who a neighbour is and how he gets on. Everything follows from the world's seed, his number and the time; nothing is saved.</summary>
public sealed class Temper
{
    const int Hour = 3600, Day = 24 * Hour;
    const int LowestLevel = 3, HighestAtFirst = 42, HighestEver = 60;

    /// <summary>After so many days one of the usual pace has come two thirds of his way.</summary>
    const double DaysToSettle = 70;

    const int TrophiesPerLevel = 62, TrophySwing = 45;
    const int SittingsADay = 4;

    /// <summary>Shares no factor with their count, so that each place from the weakest to the strongest is taken once.</summary>
    const int Stride = 77;

    readonly int seed;
    readonly uint id;
    readonly long founded;
    readonly double firstLevel, lastLevel;

    internal Temper(Saved.Neighbourhood hood, uint id)
    {
        (seed, founded, this.id) = (hood.Seed, hood.Founded, id);
        double place = (id + (long)(uint)seed) * Stride % Neighbours.Count / (Neighbours.Count - 1.0);
        Pace = 0.3 + 1.7 * Math.Pow(Trait("pace"), 1.4);
        // Each settles at a level of his own, so that there are opponents for a beginner in any year.
        firstLevel = LowestLevel + (HighestAtFirst - LowestLevel) * Math.Pow(place, 1.5);
        lastLevel = Math.Max(firstLevel, LowestLevel + (HighestEver + 1.9 - LowestLevel) * Math.Pow(place, 1.15));
    }

    /// <summary>How much he plays: from 0.3 to 2, and 1 for the usual player.</summary>
    public double Pace { get; }

    /// <summary>From 0 to 1: how readily he talks, gives and helps.</summary>
    public double Warmth => Trait("warmth");

    /// <summary>What a player of this level usually has.</summary>
    public static int UsualTrophies(double level) => (int)(Math.Max(0, level - LowestLevel) * TrophiesPerLevel);

    /// <summary>From 0 up to 1, and always the same for the same words and numbers: for whatever else a feature wants to tell them apart by.</summary>
    public double Trait(string name, long number = 0) => Dice.Share(seed, name, id, number);

    /// <summary>
    /// How much he has played between two seconds, in days of the usual player. It grows in a few sittings a day and never falls:
    /// multiply it by what a day brings, and a score needs no record.
    /// </summary>
    public double Effort(long from, long to)
    {
        double played = 0;
        for (long day = from / Day; day <= to / Day; day++)
            for (int i = 0; i < SittingsADay; i++)
            {
                (long begin, long end) = Sitting(day, i);
                played += Math.Max(0, Math.Min(end, to) - Math.Max(begin, from));
            }

        return played / (SittingsADay * Hour);
    }

    /// <summary>The last second up to now in which he was at the game.</summary>
    public long LastSeen(long now)
    {
        for (long sitting = now / Day * SittingsADay + SittingsADay - 1; ; sitting--)
            if (Sitting(sitting / SittingsADay, (int)(sitting % SittingsADay)) is var (begin, end) && begin <= now) return Math.Min(end, now);
    }

    public int LevelAt(long second) => Math.Min(HighestEver, (int)Progress(second));

    /// <summary>They follow the level, with good and bad weeks.</summary>
    public int TrophiesAt(long second)
    {
        double luck = Math.Sin(Math.Tau * (Days(second) / (3 + 8 * Trait("streak")) + Trait("mood")));
        return Math.Max(0, (int)(UsualTrophies(Progress(second)) * (0.7 + 0.6 * Trait("skill")) + TrophySwing * (1 + luck)));
    }

    double Days(long second) => Math.Max(0, second - founded) / (double)Day;

    double Progress(long second) => lastLevel - (lastLevel - firstLevel) * Math.Exp(-Days(second) * Pace / DaysToSettle);

    /// <summary>One in each quarter of the day, of an hour for the usual player.</summary>
    (long Begin, long End) Sitting(long day, int index)
    {
        const int Quarter = Day / SittingsADay;
        long number = day * SittingsADay + index, length = (long)(Hour * Pace * (0.4 + 1.2 * Trait("stay", number)));
        long begin = number * Quarter + (long)((Quarter - length) * Trait("come", number));
        return (begin, begin + length);
    }
}
