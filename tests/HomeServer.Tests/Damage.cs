namespace Ravok.HomeServerTests;

/// <summary>What happens to files.</summary>
enum Harm { Delete, Halve, Flip, Zero }

static class Damage
{
    const int Page = 4096;

    public static void Do(string file, Harm harm, Random chance)
    {
        byte[] bytes = File.ReadAllBytes(file);
        if (harm == Harm.Delete) File.Delete(file);
        if (harm == Harm.Delete || bytes.Length == 0) return;
        if (harm == Harm.Halve) bytes = bytes[..(bytes.Length / 2)];
        // The first bytes tell what a file is, and much of the rest is empty room.
        else if (harm == Harm.Flip)
            for (int flips = chance.Next(1, 4); flips > 0; flips--)
                bytes[chance.Next(chance.Next(4) == 0 ? Math.Min(128, bytes.Length) : bytes.Length)] ^= (byte)(1 << chance.Next(8));
        else
        {
            int start = chance.Next(bytes.Length) / Page * Page;
            bytes.AsSpan(start, Math.Min(Page, bytes.Length - start)).Clear();
        }

        File.WriteAllBytes(file, bytes);
    }
}
