/*
 * Draws one raffle's tab: name, art, countdown, red dot, and its size by whether it is chosen.
 * Refresh binds the raffle and must run before RefreshRedDot or the entrance, since both read
 * config. SetTabSize can be called alone when the selection moves. It and the entrance first kill
 * the tweens on their targets, so quick repeats don't pull against each other.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>One raffle in the list at the window's side.</summary>
public sealed class RaffleTabView : Component
{
    const float Smaller = 0.8f, Dimmed = 0.4f, Outside = -510;

    static readonly Vector2 fullSize = new(508, 161);

    [Authored] public Button buttonTab = null!;
    [Authored] public WidgetRect content = null!;
    [Authored] public SceneObject specialRaffle = null!, normalRaffle = null!, raffleRedDot = null!;
    [Authored] public Image imgRaffleBg = null!, imgRemainTime = null!, imgRaffleAvatar = null!, GoDeactiveMask = null!;
    [Authored] public Label textRaffleName = null!, textNormalRaffleName = null!;
    [Authored] public Countdown textRemainTimeField = null!;

    public RaffleConfigData config { get; private set; } = null!;

    public void Refresh(RaffleConfigData raffle)
    {
        config = raffle;
        specialRaffle.Active = raffle.type == RaffleType.Special;
        normalRaffle.Active = !specialRaffle.Active;
        textRaffleName.Text = textNormalRaffleName.Text = raffle.name;
        // Compares references: the tab is large only for the very object held in
        // selectedRaffleCfg.
        SetTabSize(raffle == RaffleModel.selectedRaffleCfg);
        RefreshRedDot();
        // The everyday raffle favours no kind and has no end time, so it needs neither the art nor
        // the countdown below.
        if (!specialRaffle.Active) return;
        imgRaffleBg.Sprite = SpriteAtlasUtil.LoadSprite($"{raffle.raffleHeroType}_tab_bg", AtlasDef.Raffle);
        imgRemainTime.Sprite = SpriteAtlasUtil.LoadSprite($"{raffle.raffleHeroType}_tab_remain_time", AtlasDef.Raffle);
        imgRaffleAvatar.Sprite = SpriteAtlasUtil.LoadSprite($"{raffle.raffleHeroType}", AtlasDef.Raffle);
        textRemainTimeField.RunTo(raffle.raffleEndTime, static seconds => Literal.Of("剩余时间：") + ConverTimestampToCountdown3((int)seconds));
    }

    public void RefreshRedDot() => raffleRedDot.Active = config.type == RaffleType.Normal && RaffleModel.CanFreeDraw(false);

    public void SetTabSize(bool active)
    {
        // The tab's own size changes at once, to 406.4 by 128.8 when not chosen, while the scale
        // and the mask follow by tween.
        Rect.SetSize(fullSize * (active ? 1 : Smaller));
        GoDeactiveMask.Object.Active = !active;
        Tweens.Kill(GoDeactiveMask);
        Tweens.Kill(buttonTab.Transform.Parent!);
        buttonTab.Transform.Parent!.ScaleTo(active ? 1 : Smaller, (active ? 7 : 10) * FT60);
        GoDeactiveMask.FadeTo(active ? 0 : Dimmed, 7 * FT60);
    }

    public void DoActivityRaffleTabFlyInAnim()
    {
        // The everyday tab sets off a little after the others.
        float delay = config.type == RaffleType.Normal ? 3 * FT60 : 0;
        WidgetGroup group = Object.GetOrAdd<WidgetGroup>();
        Tweens.Kill(content);
        Tweens.Kill(group);
        // Starts to the left by slightly more than the full width of 508, then slides to 0.
        content.AnchoredPosition = new(Outside, 0);
        group.Alpha = 0;
        content.AnchorPosXTo(0, 20 * FT60).SetEase(Ease.Linear).SetDelay(delay);
        group.FadeTo(1, 26 * FT60).SetDelay(delay);
    }
}
