/*
 * Runs the entrance of one won creature's card. Init reads the creature's row, fills the card and
 * starts a single sequence: wait, fly, land with clip and sound, then glow. The wait follows from
 * the card's index, and the window supplies speed and interval. The sequence is kept in flight, so
 * Disappear and disabling can stop whatever has not happened yet.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>The card of a creature that was won: it whirls in from the right and flashes by its rarity.</summary>
public sealed class GainRaffleMonsterItem : Component
{
    const float FlightLength = 1500, GlowDelay = 0.4f;
    const int SecondRow = 5;

    [Authored] public SceneObject bottonEffects = null!;
    [Authored] public Image itemBg = null!, icon = null!;
    [Authored] public Label count = null!, monsterLevel = null!;
    [Authored] public PuppetGraphic apppearSkeletonAnim = null!;

    RarityEnum rarity;
    Sequence? flight;

    public void Init(int index, Article article, GainRaffleMonsterUICtrl window)
    {
        var row = TableDataMgr.Tables.Need<MonsterTableData>(article.id);
        // Set before PlayFlyInAnim, which reads it for the size in flight and for the glow.
        rarity = (RarityEnum)row.quality;
        bottonEffects.Active = false;
        monsterLevel.SetText(MonsterCard.TextLevel, row.grade);
        icon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(article.id);
        itemBg.Sprite = SpriteAtlasUtil.LoadSprite($"gain_new_object_bg_{row.quality}", AtlasDef.Share);
        count.Text = $"x{article.count}";
        // The second row sets off together with the end of the first.
        PlayFlyInAnim((index >= SecondRow ? index - 1 : index) * window.FlyInInterval / 1000f, FlightLength / window.FlyInSpeed);
    }

    /// <summary>A card that still waits stays away.</summary>
    public void Disappear()
    {
        flight?.Kill();
        bottonEffects.Active = false;
    }

    protected override void OnDisabled() => flight?.Kill();

    /// <summary>
    /// With an interval of 150 and a speed of 4500, cards 4 and 5 both wait 0.6 s and card 9 waits
    /// 1.2 s; each flight lasts 1500 / 4500, a third of a second.
    /// </summary>
    void PlayFlyInAnim(float delay, float time)
    {
        Transform.LocalPosition = new(FlightLength, 0, 0);
        // Move, turn and growth are joined and share one duration. The glow is placed by time from
        // the sequence's start, so delay and time are added to its 0.4 s.
        flight = Tweens.Sequence().AppendInterval(delay)
            .Append(Transform.LocalMoveTo(Vector3.Zero, time).SetEase(Ease.Linear))
            .Join(Transform.LocalRotateTo(new(0, 360, 0), time, full: true).SetEase(Ease.Linear))
            .Join(Transform.ScaleTo(rarity >= RarityEnum.A ? 1.6f : 1.2f, time).SetEase(Ease.Linear))
            .AppendCallback(PlayAppearEffect).Append(Transform.ScaleTo(1, 3 * FT))
            .InsertCallback(delay + time + GlowDelay, () => bottonEffects.Active = rarity == RarityEnum.S);
    }

    void PlayAppearEffect()
    {
        (string clip, SoundDataEnum sound) = rarity switch
        {
            RarityEnum.S => ("kapai3", SoundDataEnum.sfx_ui_lottery_get_S),
            RarityEnum.A => ("kapai2", SoundDataEnum.sfx_ui_lottery_get_A),
            RarityEnum.B => ("kapai", SoundDataEnum.sfx_ui_lottery_get_B),
            _ => ("kapai", SoundDataEnum.sfx_ui_lottery_get_C),
        };
        apppearSkeletonAnim.Puppet.Play(0, clip, false);
        SoundMgr.Instance?.Play(sound);
    }
}
