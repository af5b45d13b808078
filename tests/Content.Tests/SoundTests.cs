/*
 * Encodes tones with QoaFile and compares what Raylib and QoaReader decode from them, then renders
 * short recipes with Recipe and measures length, peak and loudness. The encoder takes one array
 * per channel, while the decoders return the channels interleaved. Recipe.Play reads a file, so
 * recipes go through a temporary one.
 */
using Ravok.Engine;
using Raylib_cs;

namespace Ravok.Content;

public sealed class SoundTests
{
    [Fact]
    public unsafe void The_player_of_sounds_hears_what_was_recorded()
    {
        const int rate = 44100;
        float[][] stereo = [new float[12_345], new float[12_345]];
        // Each side has its own pitch and strength, so swapped channels would be noticed.
        for (int i = 0; i < stereo[0].Length; i++) (stereo[0][i], stereo[1][i]) = (0.5f * MathF.Sin(i * 0.05f), 0.3f * MathF.Sin(i * 0.21f));

        Wave heard = Raylib.LoadWaveFromMemory(".qoa", QoaFile.Encode(stereo, rate));
        Assert.Equal((12_345u, (uint)rate, 2u), (heard.SampleCount, heard.SampleRate, heard.Channels));
        // Samples and wave are separate unmanaged memory, and each needs its own unload call.
        float* samples = Raylib.LoadWaveSamples(heard);
        double off = 0;
        for (int i = 0; i < stereo[0].Length; i++) off += Math.Abs(samples[i * 2] - stereo[0][i]) + Math.Abs(samples[i * 2 + 1] - stereo[1][i]);
        Raylib.UnloadWaveSamples(samples);
        Raylib.UnloadWave(heard);
        // QOA loses detail, so the test limits the mean error, both channels added, instead of
        // asking for equal samples.
        Assert.True(off / stereo[0].Length < 0.01, $"off by {off / stereo[0].Length}");
    }

    /// <summary>
    /// A full QOA frame holds 5120 samples per channel, so the first case ends on a frame boundary
    /// and the second within a frame.
    /// </summary>
    [Theory]
    [InlineData(1, 5120)]
    [InlineData(2, 12_345)]
    public unsafe void Streamed_music_is_what_the_player_of_sounds_hears_and_repeats_without_a_gap(int channels, int length)
    {
        float[][] tones = [.. Enumerable.Range(1, channels).Select(c => Enumerable.Range(0, length).Select(i => MathF.Sin(i * 0.07f * c)).ToArray())];
        byte[] file = QoaFile.Encode(tones, 32000);
        Wave wave = Raylib.LoadWaveFromMemory(".qoa", file);
        // The samples are copied out before UnloadWave frees the memory behind them.
        short[] whole = new Span<short>(wave.Data, length * channels).ToArray(), heard = new short[2 * whole.Length];
        Raylib.UnloadWave(wave);

        QoaReader reader = QoaReader.Open(file)!;
        Assert.Equal((channels, 32000), (reader.Channels, reader.Rate));
        // Pieces of at most 998 values cut across frames and across the end of the loop; the
        // position advances by what Read returned.
        for (int at = 0; at < heard.Length;) at += reader.Read(heard.AsSpan(at, Math.Min(998, heard.Length - at)), loop: true);
        Assert.Equal([.. whole, .. whole], heard);

        // Without looping, reading ends after one pass although the buffer has room for two.
        Assert.Equal(whole.Length, QoaReader.Open(file)!.Read(heard, loop: false));
        Assert.Equal(0, QoaReader.Open(file[..100])!.Read(heard, loop: true));
    }

    [Fact]
    public void The_end_of_a_loop_rings_on_in_its_beginning()
    {
        string file = Path.GetTempFileName();
        // The bell lasts from 0.45 to 0.85 s in a loop of 0.5 s. Nothing else sounds, so a peak in
        // the first tenth of a second must be its tail carried over.
        File.WriteAllText(file, "loop 0.5\nroom 0\nbell C5 at=0.45 len=0.4\n");
        (float[][] channels, int rate) = Recipe.Play(file);
        File.Delete(file);
        Assert.Equal(0.5f, channels[0].Length / (float)rate, 3);
        Assert.True(channels[0][..(rate / 10)].Max() > 0.1f);
    }

    [Fact]
    public void A_click_is_as_loud_as_a_bell_and_ends_when_it_is_over()
    {
        (float[][] click, int rate) = Play("loud 0.3\nroom 0.02\nwood 900 len=0.06\n");
        (float[][] bell, _) = Play("loud 0.3\nbell C5\n");
        // Index 0 and ^1 are the first and last channel, which also works when there is only one.
        Assert.Equal(Loudness.Of(bell[0], bell[^1], rate), Loudness.Of(click[0], click[^1], rate), 0.002f);
        Assert.InRange(click[0].Length / (float)rate, 0.05f, 0.25f);
        Assert.InRange(click.Concat(bell).Max(channel => channel.Max(MathF.Abs)), 0.1f, 0.7f);
        // Both sounds end on an exact zero, so they stop without a jump.
        Assert.Equal((0, 0), (click[0][^1], bell[0][^1]));

        static (float[][], int) Play(string recipe)
        {
            string file = Path.GetTempFileName();
            File.WriteAllText(file, recipe);
            try
            {
                return Recipe.Play(file);
            }
            finally
            {
                File.Delete(file);
            }
        }
    }
}
