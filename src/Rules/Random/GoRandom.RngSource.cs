namespace Ravok.Rules;

/// <summary>
/// The generator of the Go standard library's math/rand, bit for bit: rolls that game and server both make come out the same whatever
/// language the server is written in.
/// </summary>
public static partial class GoRandom
{
    public interface ISource64
    {
        long Int63();

        void Seed(long seed);

        ulong Uint64();
    }

    /// <summary>The additive lagged Fibonacci source.</summary>
    public sealed partial class RngSource : ISource64
    {
        const int rngLen = 607;
        const int rngTap = 273;
        const long rngMask = long.MaxValue;
        const int int32max = int.MaxValue;

        readonly long[] vec = new long[rngLen];
        int tap;
        int feed;

        /// <summary>One step of x to 48271 x mod (2^31 - 1), by Schrage's method.</summary>
        public static int Seedrand(int x)
        {
            int hi = x / 44488;
            int lo = x % 44488;
            x = 48271 * lo - 3399 * hi;
            return x < 0 ? x + int32max : x;
        }

        public void Seed(long seed)
        {
            tap = 0;
            feed = rngLen - rngTap;

            seed %= int32max;
            if (seed < 0) seed += int32max;
            if (seed == 0) seed = 89482311;

            int x = (int)seed;
            for (int i = 0; i < 20; i++) x = Seedrand(x);
            for (int i = 0; i < rngLen; i++)
            {
                x = Seedrand(x);
                long u = (long)x << 40;
                x = Seedrand(x);
                u ^= (long)x << 20;
                x = Seedrand(x);
                u ^= x;
                vec[i] = u ^ rngCooked[i];
            }
        }

        public ulong Uint64()
        {
            if (--tap < 0) tap += rngLen;
            if (--feed < 0) feed += rngLen;
            long x = unchecked(vec[feed] + vec[tap]);
            vec[feed] = x;
            return (ulong)x;
        }

        public long Int63() => (long)Uint64() & rngMask;
    }
}
