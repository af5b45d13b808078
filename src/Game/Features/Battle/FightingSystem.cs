namespace Ravok.Game;

/// <summary>What is heard of units in battle, and the bars over their heads.</summary>
public static class FightingSystem
{
    static readonly TemplatePool<HpBar> hpBarPool = new(() => PoolMgr.PoolRoot);

    public static HpBar GetOneHpBar() => hpBarPool.Get();

    public static void RecycleOneHpBar(HpBar bar)
    {
        bar.Clear();
        hpBarPool.Recycle(bar);
    }

    /// <summary>The noise of its weapon. Null for silent ones.</summary>
    public static QZAudioSource? PlayAttackingSoundEffect(MapObject target) => Play(target.Data.attackingSoundEffect);

    /// <summary>It draws back for a strike.</summary>
    public static void PlayAttackForwardSoundEffect(MapObject target) => Play(target.Data.attackForwardSoundEffect);

    static QZAudioSource? Play(int sound) => sound == 0 ? null : SoundMgr.Instance?.Play(sound);
}
