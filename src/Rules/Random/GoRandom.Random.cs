namespace Ravok.Rules;

public static partial class GoRandom
{
    /// <summary>Draws over a source. One object serves one sequence of rolls on one thread.</summary>
    public sealed class Random(ISource64 src)
    {
        public static Random New(long seed)
        {
            var random = new Random(new RngSource());
            random.Seed(seed);
            return random;
        }

        public void Seed(long seed) => src.Seed(seed);

        public long Int63() => src.Int63();

        public uint Uint32() => (uint)(Int63() >> 31);

        /// <summary>A whole number from 0 up to, not including, n.</summary>
        public long Int63n(long n)
        {
            if (n <= 0) throw new ArgumentException("invalid argument to Int63n");
            if ((n & (n - 1)) == 0) return Int63() & (n - 1);

            long max = (long)((1UL << 63) - 1 - (1UL << 63) % (ulong)n);
            long v = Int63();
            while (v > max) v = Int63();
            return v % n;
        }

        /// <summary>A whole number between two bounds, both included and in either order. Always one draw, so the modulo's small bias stays.</summary>
        public int RandRange(int min, int max)
        {
            uint u = Uint32();
            long span = max >= min ? (long)max - min + 1 : (long)min - max + 1;
            return (int)(Math.Min(min, max) + u % span);
        }

        public static ulong Int64ToUint64(long a) => (ulong)a;
    }
}
