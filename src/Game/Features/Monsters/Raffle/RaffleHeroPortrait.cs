using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>The large picture of a raffle: a living creature where it favours one.</summary>
public sealed class RaffleHeroPortrait : Component
{
    [Authored] public Image? imgHero;
    [Authored] public PuppetGraphic? skeletonGraphic;

    /// <summary>Fades in; a creature hops, then breathes twice between hops.</summary>
    public void PlayHeroInAnim()
    {
        Graphic picture = skeletonGraphic ?? (Graphic)imgHero!;
        Tweens.Kill(picture);
        picture.Alpha = 0;
        picture.FadeTo(1, 15 * FT);
        PlayIdle(0);
    }

    public void PlayFadeOutAnim() => skeletonGraphic?.FadeTo(0, 10 * FT);

    public void PlayFadeInAnim() => skeletonGraphic?.FadeTo(1, 5 * FT);

    void PlayIdle(int turn) => skeletonGraphic?.Puppet.Play(0, turn % 3 == 0 ? "idle2" : "idle", false).Complete = _ => PlayIdle(turn + 1);
}
