using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>
/// Brings a world back that was played while the machine's clock was far ahead. All its times move by the same whole days, so every wait
/// lasts as long as it did, and midnight stays midnight.
/// </summary>
static class Homecoming
{
    /// <summary>By how many days the world has come back last; 0 for one that never was ahead.</summary>
    static readonly Kept<Saved.Number> broughtBack = new("brought-back");

    /// <summary>The clock with which the world opens. If it cannot be brought back, nothing has changed and it goes on from where it was.</summary>
    public static ClockReading Open(SaveFolder folder, ServerOptions options)
    {
        ClockReading saved = folder.Database.Head.Clock;
        long now = options.Clock.GetUtcNow().ToUnixTimeMilliseconds(), ahead = saved.Milliseconds - now;
        long made = new DateTimeOffset(Wire.UpdateList.Packed(options.ContentFolder), TimeSpan.Zero).ToUnixTimeMilliseconds();
        // A clock that has lost its battery begins long before the program was made, and proves nothing.
        if (now < made) return saved;
        // The world was right when it was saved, and the machine's clock far behind.
        if (ahead <= SteadyClock.LongestWait) return saved.Lead > SteadyClock.LongestWait ? saved with { Lead = Math.Max(0, ahead) } : saved;

        // What the machine's clock said at the last save tells how long the player was away, unless it was wrong then.
        long then = saved.Milliseconds - saved.Lead, lead = then < made || then > now ? ahead : saved.Lead;
        long days = (lead + SteadyClock.Day - SteadyClock.Unnoticed) / SteadyClock.Day, back = days * SteadyClock.Day;
        try
        {
            folder.Copy();
            folder.Database.Write(Moved(folder.Database, days, now / 1000), [], new(saved.Milliseconds - back, Math.Max(0, lead - back)));
            options.Log($"The clock was {days} days ahead and is right again: the world has come back with it.");
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            options.Log($"The world stays {days} days ahead: {e.Message}");
        }

        return folder.Database.Head.Clock;
    }

    /// <summary>A game may have written a report before the world came back, and send it only now.</summary>
    public static T Dated<T>(World world, T report) where T : IMessage<T>
    {
        if (broughtBack.Peek(world).Value is var days && days > 0) Times.MoveBack(report, days, world.Now + SteadyClock.LongestWait / 1000);
        return report;
    }

    static IEnumerable<Row> Moved(Database save, long days, long now)
    {
        Dictionary<string, Kept> kinds = Kept.All();
        foreach (Row row in save.All())
        {
            if (row.Name == Errands.Name)
            {
                yield return row with { Bytes = null };
                yield return row with { Key = Errands.Earlier(row.Key, days) };
            }
            else if (kinds.TryGetValue(row.Name, out Kept? kind) && row.Name != broughtBack.Name)
            {
                IMessage record = kind.Empty();
                record.MergeFrom(row.Bytes);
                Times.MoveBack(record, days, now);
                byte[] moved = record.ToByteArray();
                if (!moved.AsSpan().SequenceEqual(row.Bytes)) yield return row with { Bytes = moved };
            }
        }

        yield return new(0, broughtBack.Name, 0, new Saved.Number { Value = days }.ToByteArray());
    }
}
