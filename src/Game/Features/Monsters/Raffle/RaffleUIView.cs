/*
 * Holds the widgets of the raffle window and animates them. PlayActiveTabAnim brings in the chosen
 * raffle, EnterRaffleAnim clears the stage for the egg and ExitRaffleAnim restores it. The
 * entrance and the draw each have their own sequence, which is killed before a new one starts.
 * EnterRaffleAnim switches off the top bar, which lies outside this window, so an ExitRaffleAnim
 * has to follow it.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>The widgets of the raffle window, and how they come and go.</summary>
[Authored]
public sealed class RaffleUIView : BindableComponent
{
    const float WidestPlainScreen = 1.7886666f, NarrowPortrait = 0.86f, PortraitFlight = 453, ButtonRise = 56, NameFlight = 428;

    public Button btnBack = null!, btnProbability = null!, btnFreeDraw = null!, btnX1Draw = null!, btnX10Draw = null!, btnLookHero = null!;
    public Toggle toggleSkip = null!;
    public Label textRemainValue = null!, textMustGetLegendTip = null!, textRaffleName = null!, textX1Cost = null!, textX10Cost = null!;
    public Countdown textFreeCountdown = null!;
    public SceneObject raffleAnim = null!, disableOptMask = null!;
    public PuppetGraphic raffleEggAnim = null!;
    public Image raffleAnimBg = null!, imgSpecialRaffleBg = null!;
    public ScrollView raffleTabScrollView = null!;
    public RaffleTabView raffleTabView = null!;
    public WidgetRect tabsParent = null!, raffleName = null!, rafflePortrait = null!;
    public WidgetGroup outlineCanvasGroup = null!;

    Sequence? entrance, draw;

    /// <summary>
    /// Looked up on each use because the portrait is replaced with the chosen raffle; null when
    /// there is none.
    /// </summary>
    RaffleHeroPortrait? Portrait => rafflePortrait.Object.GetBelow<RaffleHeroPortrait>();

    static SceneObject TopBar => GameBarComponent.Instance.barTransfrom.Object;

    public void PlayActiveTabAnim()
    {
        // The old sequence must end before the start values are set, or it would go on writing
        // over them.
        entrance?.Kill();
        entrance = Tweens.Sequence();
        imgSpecialRaffleBg.Transform.LocalScale = new(1.1f);
        imgSpecialRaffleBg.Alpha = 0;
        entrance.Join(imgSpecialRaffleBg.Transform.ScaleTo(1, 24 * FT60)).Join(imgSpecialRaffleBg.FadeTo(1, 24 * FT60));

        float aspect = (float)Platform.ScreenWidth / Math.Max(1, Platform.ScreenHeight);
        // A 1920 by 1080 screen has an aspect of 1.78 and gets the portrait at 0.86; 2400 by 1080
        // has 2.22 and gets it at full size.
        rafflePortrait.LocalScale = new(aspect <= WidestPlainScreen ? NarrowPortrait : 1);
        // Without a skeletonGraphic the portrait starts at its goal, so it doesn't fly in.
        rafflePortrait.AnchoredPosition = new(Portrait?.skeletonGraphic is null ? 0 : PortraitFlight, 0);
        entrance.Join(rafflePortrait.AnchorPosXTo(0, 29 * FT).SetEase(Ease.OutBack));
        Portrait?.PlayHeroInAnim();

        foreach (Button button in (Button[])[btnFreeDraw, btnX1Draw, btnX10Draw])
        {
            // The content moves inside the button, whose own position is left alone. Each of these
            // buttons needs a child named "Content".
            WidgetRect content = button.Object.Child("Content")!.Rect;
            content.AnchoredPosition = new(0, -ButtonRise);
            entrance.Join(content.AnchorPosYTo(0, 11 * FT));
        }

        raffleName.AnchoredPosition = raffleName.AnchoredPosition with { X = NameFlight };
        entrance.Join(raffleName.AnchorPosXTo(0, 7 * FT));
        SceneObject[] fading =
        [
            btnProbability.Object, toggleSkip.Object, btnFreeDraw.Object, btnX1Draw.Object, btnX10Draw.Object, raffleName.Object, btnBack.Object, TopBar,
            textRemainValue.Transform.Parent!.Object, textMustGetLegendTip.Transform.Parent!.Object,
        ];
        // Both the free and the single button are faded, whichever is showing. A widget without a
        // WidgetGroup gets one the first time and keeps it.
        foreach (WidgetGroup group in fading.Select(widget => widget.GetOrAdd<WidgetGroup>()))
        {
            group.Alpha = 0;
            entrance.Join(group.FadeTo(1, 11 * FT));
        }
    }

    public void EnterRaffleAnim()
    {
        // Stops an exit that may still be fading the outline in, as this fades it out.
        draw?.Kill();
        raffleAnim.Transform.LocalScale = new(0.8f);
        draw = Tweens.Sequence().Join(outlineCanvasGroup.Transform.ScaleTo(1.1f, 10 * FT)).Join(outlineCanvasGroup.FadeTo(0, 10 * FT))
            .Join(raffleAnim.Transform.ScaleTo(1, 20 * FT)).Join(raffleAnimBg.Transform.ScaleTo(1.05f, 20 * FT));
        Portrait?.PlayFadeOutAnim();
        TopBar.Active = false;
    }

    public void ExitRaffleAnim()
    {
        draw?.Kill();
        // The scales jump back at once and only the outline's fade is animated. This also gives
        // raffleAnimBg its start value for the next draw, which EnterRaffleAnim doesn't set.
        outlineCanvasGroup.Transform.LocalScale = raffleAnim.Transform.LocalScale = raffleAnimBg.Transform.LocalScale = Vector3.One;
        draw = Tweens.Sequence().Join(outlineCanvasGroup.FadeTo(1, 10 * FT));
        Portrait?.PlayFadeInAnim();
        TopBar.Active = true;
    }
}
