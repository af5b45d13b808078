/*
 * Checks which sounds the manager lets start and what ends them. Each test gets a new manager with
 * two looping tracks of music and two effects. The tests keep the source that Play returned and
 * read its Data: null means that the sound has ended, another id that the same source has gone
 * over to other music. Time passes only through Loop.Advance.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class SoundTests : GameTest
{
    const int Main = 1, Battle = 2, Tap = 3, Fire = 4;

    readonly SoundMgr mgr;

    public SoundTests()
    {
        mgr = new SceneObject("SoundMgr").Add<SoundMgr>();
        mgr.Initialize(
        [
            new() { id = Main, name = "sfx_bgm_main", bgm = true, loop = true },
            new() { id = Battle, name = "sfx_bgm_battle", bgm = true, loop = true },
            new() { id = Tap, name = "sfx_ui_button_2" },
            new() { id = Fire, name = "sfx_ui_get_coin", loop = true },
        ]);
    }

    [Fact]
    public void A_sound_plays_as_often_as_it_may_and_counts_its_end_once()
    {
        QZAudioSource first = mgr.Play(Tap)!;
        Assert.Null(mgr.Play(Tap));
        mgr.Stop(first, 0.1f);
        Loop.Advance(3);
        QZAudioSource second = mgr.Play(Tap)!;
        Assert.NotNull(second);

        // The first one's holder knows nothing of its end.
        mgr.Stop(first);
        // The late Stop must leave the count at 1. Counted twice, the end of the first would make
        // it 0 and let another Tap start beside the second.
        Assert.Equal((1, 1), (second.Data!.currentPlayCount, second.Data.maxPlayCount));
        Assert.Null(mgr.Play(Tap));
        mgr.Play(99);
        Assert.Contains(Console, line => line.Contains("未知音效；音效Id:99"));
    }

    [Fact]
    public void New_music_takes_over_from_the_old()
    {
        QZAudioSource music = mgr.Play(Main)!;
        // Null does not mean refused here: the source that played Main carries Battle 0.6 s later.
        Assert.Null(mgr.Play(Battle));
        Loop.Advance(0.6f);
        Assert.Equal(Battle, music.Data!.id);
        mgr.SetTheBackgroundMusicSwitch(false);
        Assert.Null(music.Data);
        Assert.Null(mgr.Play(Main));
        mgr.SetTheBackgroundMusicSwitch(true);
        Assert.NotNull(mgr.Play(Battle));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    public void Music_that_was_changing_is_heard_in_full_after_a_lost_connection(float after)
    {
        SoundSource source = mgr.Play(Main)!.Source;
        SoundClip? old = source.Clip;
        mgr.Play(Battle);
        Loop.Advance(after);
        Assert.InRange(source.Volume, 0.1f, 0.9f);
        // This cuts the change short at a partial volume, yet the new clip must end up playing at
        // 1.
        Tweens.KillAll();
        Assert.Equal((true, 1), (source.IsPlaying, source.Volume));
        Assert.NotSame(old, source.Clip);
    }

    [Fact]
    public void Effects_that_are_switched_off_end_at_once_and_stay_off()
    {
        QZAudioSource fire = mgr.Play(Fire)!;
        // Fire loops, so it outlasts the wait and only the switch can have ended it.
        Loop.Advance(10);
        Assert.NotNull(fire.Data);
        mgr.SetTheSoundEffectSwitch(false);
        Assert.Null(fire.Data);
        Assert.Null(mgr.Play(Fire));
        mgr.SetTheSoundEffectSwitch(true);
        Assert.NotNull(mgr.Play(Fire));
    }
}
