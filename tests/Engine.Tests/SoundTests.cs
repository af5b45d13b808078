/*
 * Checks when a SoundSource reads as playing, which follows the clip's stated seconds as the loop
 * advances, although the clips hold no sound data.
 */
using Ravok.Engine;

namespace Ravok.EngineTests;

public class SoundTests : Headless
{
    readonly SoundSource source;

    public SoundTests() => source = new SceneObject("source").Add<SoundSource>();

    static SoundClip Clip(float seconds) => SoundClip.FromAsset("bell", ".wav", seconds, () => []);

    [Fact]
    public void A_source_reads_as_playing_for_as_long_as_its_clip()
    {
        source.Play();
        Assert.False(source.IsPlaying);
        source.Clip = Clip(1);
        source.Play();
        Loop.Advance(0.5f);
        source.Pause();
        Loop.Advance(3);
        Assert.False(source.IsPlaying);
        // Goes on after the pause with half a second left: still playing at 0.3, over at 0.6. A
        // fresh start would still be playing then.
        source.Play();
        Loop.Advance(0.3f);
        Assert.True(source.IsPlaying);
        Loop.Advance(0.3f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Loops_end_when_stopped_or_switched_off()
    {
        (source.Clip, source.Loop) = (Clip(0.1f), true);
        source.Play();
        Loop.Advance(2);
        Assert.True(source.IsPlaying);
        source.Stop();
        source.Stop();
        Assert.False(source.IsPlaying);
        source.Play();
        // Switching off ends even a loop for good; switching on does not resume it.
        source.Object.Active = false;
        source.Object.Active = true;
        Assert.False(source.IsPlaying);
    }
}
