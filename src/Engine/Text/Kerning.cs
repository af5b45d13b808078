/*
 * Turns the pair adjustments of a font's GPOS table into one number for two glyph ids. The
 * constructor walks scripts, features and lookups once and keeps only the positions of pair
 * subtables; Between searches these through Find, Coverage and Class and remembers the sums.
 * Positions are absolute offsets into the byte array, which stays in use after construction and
 * must not change.
 */
using System.Buffers.Binary;

namespace Ravok.Engine;

/// <summary>
/// Reads from a font how much closer or further apart two letters stand ("AV", "To"). The rasteriser knows only the old table for this, which
/// today's fonts no longer have.
/// </summary>
sealed class Kerning
{
    const int PairAdjustment = 2, Extension = 9, Advance = 4;

    readonly byte[] table;
    readonly List<List<int>> lookups = [];
    readonly Dictionary<(ushort, ushort), int> known = [];

    /// <param name="table">The font's GPOS table, or nothing.</param>
    public Kerning(byte[] table)
    {
        this.table = table;
        // Too short for the header: no lookups are kept, and Between answers 0 for every pair.
        if (table.Length < 10) return;
        int features = At(6), list = At(8);
        // A set, because two features may name the same lookup, whose value would otherwise be
        // added twice.
        HashSet<int> wanted = [];
        foreach (int index in FeaturesOf(At(4)))
        {
            int record = features + 2 + index * 6, feature = features + At(record + 4);
            if (!table.AsSpan(record, 4).SequenceEqual("kern"u8)) continue;
            for (int k = 0; k < At(feature + 2); k++) wanted.Add(At(feature + 4 + k * 2));
        }
        foreach (int index in wanted.Order())
        {
            int lookup = list + At(list + 2 + index * 2);
            List<int> subtables = [];
            for (int i = 0; i < At(lookup + 4); i++)
            {
                int subtable = lookup + At(lookup + 6 + i * 2), type = At(lookup);
                // An extension only wraps another subtable: its real type and a 32-bit offset,
                // counted from the wrapper itself, replace both values.
                if (type == Extension)
                {
                    type = At(subtable + 2);
                    subtable += (int)BinaryPrimitives.ReadUInt32BigEndian(table.AsSpan(subtable + 4));
                }
                if (type == PairAdjustment) subtables.Add(subtable);
            }
            lookups.Add(subtables);
        }
    }

    /// <summary>In units of the font.</summary>
    public int Between(ushort first, ushort second)
    {
        if (lookups.Count == 0) return 0;
        // A miss leaves value at 0, where the sum below starts; pairs without kerning are
        // remembered too.
        if (known.TryGetValue((first, second), out int value)) return value;
        // Lookups add up; inside one the first subtable that knows the pair decides.
        foreach (List<int> subtables in lookups)
            foreach (int subtable in subtables)
                if (Find(subtable, first, second) is { } found)
                {
                    value += found;
                    break;
                }
        return known[(first, second)] = value;
    }

    /// <summary>What the font offers for Latin letters.</summary>
    IEnumerable<int> FeaturesOf(int scripts)
    {
        int script = 0;
        // "latn" wins wherever it stands in the list; "DFLT" is taken only while no script has
        // been found.
        for (int i = 0, record = scripts + 2; i < At(scripts); i++, record += 6)
            if (table.AsSpan(record, 4).SequenceEqual("latn"u8) || script == 0 && table.AsSpan(record, 4).SequenceEqual("DFLT"u8))
                script = scripts + At(record + 4);
        int language = script == 0 ? 0 : At(script);
        return language == 0 ? [] : Enumerable.Range(0, At(script + language + 4)).Select(i => (int)At(script + language + 6 + i * 2));
    }

    /// <summary>
    /// Null lets the next subtable of the lookup try; a found 0 ends the search there.
    /// </summary>
    short? Find(int subtable, ushort first, ushort second)
    {
        int covered = Coverage(subtable + At(subtable + 2), first), format = At(subtable + 4), length = 2 * (Count(format) + Count(At(subtable + 6)));
        if (covered < 0) return null;
        // Each set bit of the format is a two-byte field, stored in bit order. With format 5 one
        // field precedes the advance, so it lies 2 bytes in; with format 4 it lies at 0.
        int advance = 2 * Count(format & (Advance - 1));
        if (At(subtable) == 2)
        {
            int row = Class(subtable + At(subtable + 8), first), column = Class(subtable + At(subtable + 10), second);
            // With 3 columns and 2-byte records, row 1 and column 2 give (1 * 3 + 2) * 2 = 10
            // bytes past the matrix start.
            return Value(subtable + 16 + (row * At(subtable + 14) + column) * length);
        }
        int pairs = subtable + At(subtable + 10 + covered * 2);
        for (int i = 0, pair = pairs + 2; i < At(pairs); i++, pair += 2 + length)
            if (At(pair) == second) return Value(pair + 2);
        return null;

        // The cast restores the sign: 0xFFCE becomes -50, which pulls the letters together.
        short Value(int record) => (format & Advance) == 0 ? (short)0 : (short)At(record + advance);
    }

    int Coverage(int at, ushort glyph)
    {
        int count = At(at + 2);
        if (At(at) == 1)
        {
            for (int i = 0; i < count; i++)
                if (At(at + 4 + i * 2) == glyph) return i;
            return -1;
        }
        // A range from glyph 10 to 20 that starts at index 5 gives glyph 12 the index 7.
        for (int i = 0, range = at + 4; i < count; i++, range += 6)
            if (glyph >= At(range) && glyph <= At(range + 2)) return At(range + 4) + glyph - At(range);
        return -1;
    }

    /// <summary>
    /// Glyphs that are not listed belong to class 0, which has its own row and column in the
    /// matrix.
    /// </summary>
    int Class(int at, ushort glyph)
    {
        if (At(at) == 1) return glyph - At(at + 2) is >= 0 and var index && index < At(at + 4) ? At(at + 6 + index * 2) : 0;
        for (int i = 0, range = at + 4; i < At(at + 2); i++, range += 6)
            if (glyph >= At(range) && glyph <= At(range + 2)) return At(range + 4);
        return 0;
    }

    /// <summary>
    /// Throws when the offset leaves fewer than two bytes of the table.
    /// </summary>
    ushort At(int offset) => BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(offset));

    static int Count(int bits) => System.Numerics.BitOperations.PopCount((uint)bits);
}
