/*
 * Holds a table of named movements in neutral form and turns them into tracks for a clip.
 * PuppetData.ReadClip checks a name against Names and then calls Make, which stretches the keys
 * over the wanted seconds, repeats them, scales them by the amount and shifts them to the
 * channel's rest value. The table itself is only read, so all clips can draw on the same keys.
 */
namespace Ravok.Engine;

/// <summary>
/// Ready-made movements that clip files are put together from. Times run from 0 to 1 over the move; positions are shares of the puppet's
/// height, turns are degrees, scales and alpha are what is added to 1. Creatures look to the left: forward is -x.
/// </summary>
static class PuppetMoves
{
    /// <summary>
    /// Each channel's keys must ascend in time, starting at 0 and ending at 1, because Make joins
    /// rounds at those ends. An ease belongs to the key where a stretch begins. Outside the move a
    /// track holds its first or last value, so "fall" stays at -86 degrees for the rest of the
    /// clip, while "fadeIn" keeps a part unseen before its start.
    /// </summary>
    static readonly Dictionary<string, (PuppetChannel Channel, PuppetKey[] Keys)[]> moves = new()
    {
        ["breathe"] =
        [
            (PuppetChannel.ScaleY, [new(0, 0), new(0.5f, 0.035f), new(1, 0)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.5f, -0.02f), new(1, 0)]),
        ],
        ["float"] = [(PuppetChannel.Y, [new(0, 0), new(0.5f, 0.06f), new(1, 0)])],
        ["sway"] = [(PuppetChannel.Turn, [new(0, 0, KeyEase.Out), new(0.25f, 4), new(0.75f, -4, KeyEase.In), new(1, 0)])],
        ["hop"] =
        [
            (PuppetChannel.Y, [new(0, 0), new(0.2f, 0, KeyEase.Out), new(0.48f, 0.17f, KeyEase.In), new(0.76f, 0), new(1, 0)]),
            (PuppetChannel.ScaleY, [new(0, 0), new(0.17f, -0.14f), new(0.32f, 0.09f), new(0.5f, 0.02f), new(0.74f, 0.07f), new(0.84f, -0.12f), new(1, 0)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.17f, 0.1f), new(0.32f, -0.06f), new(0.5f, 0), new(0.74f, -0.05f), new(0.84f, 0.09f), new(1, 0)]),
        ],
        ["walk"] =
        [
            (PuppetChannel.Y, [new(0, 0, KeyEase.Out), new(0.25f, 0.05f, KeyEase.In), new(0.5f, 0, KeyEase.Out), new(0.75f, 0.05f, KeyEase.In), new(1, 0)]),
            (PuppetChannel.Turn, [new(0, 0, KeyEase.Out), new(0.25f, 4), new(0.75f, -4, KeyEase.In), new(1, 0)]),
        ],
        ["lunge"] =
        [
            (PuppetChannel.X, [new(0, 0), new(0.3f, 0.1f, KeyEase.In), new(0.45f, -0.28f), new(0.58f, -0.25f), new(1, 0)]),
            (PuppetChannel.Turn, [new(0, 0), new(0.3f, -9, KeyEase.In), new(0.45f, 13), new(0.58f, 9), new(1, 0)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.3f, -0.08f, KeyEase.In), new(0.45f, 0.12f), new(0.7f, 0), new(1, 0)]),
        ],
        ["cast"] =
        [
            (PuppetChannel.ScaleY, [new(0, 0), new(0.35f, -0.16f, KeyEase.In), new(0.5f, 0.18f), new(0.7f, 0.1f), new(1, 0)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.35f, 0.12f, KeyEase.In), new(0.5f, -0.1f), new(0.7f, -0.05f), new(1, 0)]),
            (PuppetChannel.Y, [new(0, 0), new(0.35f, 0, KeyEase.Out), new(0.5f, 0.08f), new(0.7f, 0.06f), new(1, 0)]),
        ],
        ["shake"] =
        [
            (PuppetChannel.X, [new(0, 0), new(0.12f, 0.04f), new(0.3f, -0.04f), new(0.5f, 0.03f), new(0.7f, -0.02f), new(0.85f, 0.01f), new(1, 0)]),
            (PuppetChannel.Turn, [new(0, 0), new(0.12f, -3), new(0.3f, 3), new(0.5f, -2), new(0.7f, 1.5f), new(1, 0)]),
        ],
        ["wobble"] = [(PuppetChannel.Turn, [new(0, 0), new(0.15f, 9), new(0.35f, -8), new(0.55f, 5), new(0.75f, -3), new(1, 0)])],
        ["squash"] =
        [
            (PuppetChannel.ScaleY, [new(0, 0), new(0.25f, -0.18f), new(0.55f, 0.1f), new(0.8f, -0.03f), new(1, 0)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.25f, 0.12f), new(0.55f, -0.07f), new(0.8f, 0.02f), new(1, 0)]),
        ],
        ["pulse"] =
        [
            (PuppetChannel.ScaleX, [new(0, 0), new(0.5f, 0.12f), new(1, 0)]),
            (PuppetChannel.ScaleY, [new(0, 0), new(0.5f, 0.12f), new(1, 0)]),
        ],
        ["spin"] = [(PuppetChannel.Turn, [new(0, 0, KeyEase.Linear), new(1, -360)])],
        ["press"] =
        [
            (PuppetChannel.X, [new(0, 0.12f), new(0.4f, 0), new(0.6f, 0), new(1, 0.12f)]),
            (PuppetChannel.Y, [new(0, -0.12f), new(0.4f, 0), new(0.6f, 0), new(1, -0.12f)]),
            (PuppetChannel.ScaleX, [new(0, 0), new(0.4f, -0.1f), new(0.6f, -0.1f), new(1, 0)]),
            (PuppetChannel.ScaleY, [new(0, 0), new(0.4f, -0.1f), new(0.6f, -0.1f), new(1, 0)]),
        ],
        ["point"] = [(PuppetChannel.Y, [new(0, 0), new(0.5f, 0.15f), new(1, 0)])],
        ["slide"] = [(PuppetChannel.X, [new(0, 0), new(1, -1)])],
        ["rise"] = [(PuppetChannel.Y, [new(0, 0, KeyEase.Out), new(1, 1)])],
        ["pop"] =
        [
            (PuppetChannel.ScaleX, [new(0, -1, KeyEase.Out), new(0.5f, 0.14f), new(0.75f, -0.05f), new(1, 0)]),
            (PuppetChannel.ScaleY, [new(0, -1, KeyEase.Out), new(0.55f, 0.18f), new(0.8f, -0.05f), new(1, 0)]),
        ],
        ["vanish"] =
        [
            (PuppetChannel.ScaleX, [new(0, 0), new(0.3f, 0.12f, KeyEase.In), new(1, -1)]),
            (PuppetChannel.ScaleY, [new(0, 0), new(0.3f, 0.12f, KeyEase.In), new(1, -1)]),
        ],
        ["fall"] =
        [
            (PuppetChannel.Turn, [new(0, 0), new(0.15f, 6, KeyEase.In), new(0.55f, -86), new(0.65f, -80), new(0.75f, -86), new(1, -86)]),
            (PuppetChannel.X, [new(0, 0, KeyEase.In), new(0.55f, 0.2f), new(1, 0.2f)]),
        ],
        ["fadeIn"] = [(PuppetChannel.Alpha, [new(0, -1), new(1, 0)])],
        ["fadeOut"] = [(PuppetChannel.Alpha, [new(0, 0), new(1, -1)])],
    };

    public static IReadOnlyCollection<string> Names => moves.Keys;

    /// <summary>The tracks of a move between two moments of a clip, repeated and exaggerated as asked; none for an unknown name.</summary>
    public static IEnumerable<PuppetTrack> Make(string move, string part, float from, float to, int count, float amount)
    {
        // This is an iterator, so nothing here runs until the result is enumerated; AddRange in
        // ReadClip does that at once.
        if (!moves.TryGetValue(move, out (PuppetChannel Channel, PuppetKey[] Keys)[]? tracks)) yield break;
        // A count below 1 is taken as one round, which also avoids a division by zero.
        float round = (to - from) / Math.Max(1, count);
        foreach ((PuppetChannel channel, PuppetKey[] keys) in tracks)
        {
            List<PuppetKey> all = [];
            // Relies on the order of PuppetChannel: X, Y and Turn are added and rest at 0, while
            // those from ScaleX on multiply and rest at 1. With an amount of 2, a ScaleY of -0.14
            // becomes 1 - 0.28 = 0.72, but a -1 stays -1 and gives exactly 0; doubled it would
            // give a scale of -1 and mirror the part.
            float neutral = channel >= PuppetChannel.ScaleX ? 1 : 0;
            // Things that appear or vanish do so whole, however strong the rest of their movement is.
            float strength(float value) => neutral == 1 && value <= -1 ? value : value * amount;
            // Later rounds leave out their first key, because the last key of the round before
            // already stands at that moment. "breathe" from 1 to 3 with a count of 2 has rounds of
            // 1 second, and its ScaleY keys fall at 1, 1.5, 2, 2.5 and 3 with the values 1, 1.035,
            // 1, 1.035 and 1.
            for (int i = 0; i < Math.Max(1, count); i++)
                foreach (PuppetKey key in i == 0 ? keys : keys.AsEnumerable().Skip(1))
                    all.Add(key with { Time = from + (i + key.Time) * round, Value = neutral + strength(key.Value) });
            // X and Y come first in the enum, so this marks just the positions as shares.
            // BoundClip gives such tracks the puppet's height as their factor: a hop of 0.17 means
            // 17 units for a height of 100.
            yield return new(part, channel, [.. all], IsShare: channel <= PuppetChannel.Y);
        }
    }
}
