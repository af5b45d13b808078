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

    /// <summary>Since this second nobody was away for a month. A world that is far ahead got there in a leap, so it begins after that.</summary>
    static readonly Kept<Saved.Moment> unbroken = new("unbroken-since");

    /// <summary>The clock with which the world opens. If it cannot be brought back, nothing has changed and it goes on from where it was.</summary>
    public static ClockReading Open(SaveFolder folder, ServerOptions options)
    {
        ClockReading saved = folder.Database.Head.Clock;
        long now = options.Clock.GetUtcNow().ToUnixTimeMilliseconds(), ahead = saved.Milliseconds - now;
        long made = new DateTimeOffset(Wire.UpdateList.Packed(options.ContentFolder), TimeSpan.Zero).ToUnixTimeMilliseconds();
        // A clock that has lost its battery begins long before the program was made, and proves nothing.
        if (now < made) return saved;
        if (ahead <= SteadyClock.LongestWait)
        {
            if (saved.Milliseconds > 0 && ahead < -SteadyClock.LongestWait) Try(() => folder.Database.Write([Leapt(now / 1000)], [], saved));
            // The world was right when it was saved, and the machine's clock far behind.
            return saved.Lead > SteadyClock.LongestWait ? saved with { Lead = Math.Max(0, ahead) } : saved;
        }

        // The machine's clock shows a day on which this world was played already: the clock is behind, and the world is right.
        Saved.Moment since = Saved.Moment.Parser.ParseFrom(folder.Database.Read(0, unbroken.Name, 0) ?? []);
        if (since.Time > 0 && now / 1000 >= since.Time) return saved;

        // What the machine's clock said at the last save tells how long the player was away, unless it was wrong then.
        long then = saved.Milliseconds - saved.Lead, lead = then < made || then > now ? ahead : saved.Lead;
        long days = SteadyClock.WholeDays(lead), back = days * SteadyClock.Day;
        // Without a copy of what it was, the world stays where it is.
        if (folder.Copy()) Try(() =>
        {
            folder.Database.Write(Moved(folder.Database, days, now / 1000), [], new(saved.Milliseconds - back, Math.Max(0, lead - back)));
            options.Log($"The clock was {days} days ahead and is right again: the world has come back with it.");
        });
        return folder.Database.Head.Clock;

        void Try(Action write)
        {
            try
            {
                write();
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                options.Log($"The world's clock stays as it was: {e.Message}");
            }
        }
    }

    /// <summary>At each login: the first one begins the time that is known.</summary>
    public static void NotePlay(World world)
    {
        if (unbroken.Peek(world).Time == 0) unbroken.Of(world).Time = world.Now;
    }

    /// <summary>A game may have written a report before the world came back, and send it only now.</summary>
    public static T Dated<T>(World world, T report) where T : IMessage<T>
    {
        if (broughtBack.Peek(world).Value is var days && days > 0) Times.MoveBack(report, days, world.Now + SteadyClock.LongestWait / 1000);
        return report;
    }

    static Row Leapt(long to) => new(0, unbroken.Name, 0, new Saved.Moment { Time = to }.ToByteArray());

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
