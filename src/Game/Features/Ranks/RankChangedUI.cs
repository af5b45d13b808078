/*
 * Plays the animation of a rank-up with a banner, then fades out and hides itself. OnShow only
 * brings the window in; RefreshUI sets the text, starts the puppet and builds the tween sequence
 * that ends in hiding. Update watches that sequence and hides the window if it dies early.
 */
namespace Ravok.Game;

/// <summary>Celebrates a higher rank and leaves by itself.</summary>
public sealed class RankChangedUI : UIBase
{
    const int TextWelcomeBeforeFirst = 205000017;
    const float BannerLead = 0.5f, BannerGrows = 0.35f, BannerSettles = 0.15f, Stay = 3, Fade = 0.2f;

    [Authored] public WidgetGroup canvasGroup = null!, rankDescribeBg = null!;
    [Authored] public Image mask = null!;
    [Authored] public Transform background = null!;
    [Authored] public Label rankDescribe = null!;
    [Authored] public PuppetGraphic rankSkeleton = null!;

    Sequence? tweenSquence;

    public override void OnShow() => background.SetUIAnimation(mask).PlayUIAnimation(UIAnimationEnum.Appear);

    public override void OnShow(object? param1) => OnShow();

    public override void OnHide() => tweenSquence?.Kill();

    /// <summary>Only the last step is shown, however many ranks were passed.</summary>
    public void RefreshUI(int lastRank, int currentRank)
    {
        Transform banner = rankDescribeBg.Transform;
        (banner.LocalScale, rankDescribeBg.Alpha, canvasGroup.Alpha) = (new(0, 1, 1), 0.5f, 1);
        // The texts lie in a row by rank: rank 1 is 205000018 and rank 5 is 205000022.
        rankDescribe.SetText(TextWelcomeBeforeFirst + currentRank);
        rankSkeleton.Puppet.ClearTracks();
        // The name of the track comes from currentRank alone, so rank 5 plays up4_5.
        PuppetEntry step = rankSkeleton.Puppet.Play(0, $"up{currentRank - 1}_{currentRank}", false);

        // An earlier sequence must not live on, or its last callback would hide the window during
        // the new celebration.
        tweenSquence?.Kill();
        // For a track that ends at 2, the banner starts at 1.5, is widest at 1.85 and settles at
        // 2, together with the puppet. It stays until 5 and is gone at 5.2. A track shorter than
        // BannerLead starts the banner at once.
        tweenSquence = Tweens.Sequence()
            .AppendInterval(MathF.Max(0, step.End - BannerLead))
            .Append(rankDescribeBg.FadeTo(1, BannerGrows)).Join(banner.ScaleTo(new Vector3(1.2f, 1, 1), BannerGrows))
            .Append(banner.ScaleTo(1, BannerSettles))
            .AppendInterval(Stay)
            .Append(canvasGroup.FadeTo(0, Fade))
            .AppendCallback(UIMgr.HideUI<RankChangedUI>);
    }

    /// <summary>A lost connection ends all tweens, and the window has no button.</summary>
    protected override void Update()
    {
        if (tweenSquence is { IsAlive: false }) UIMgr.HideUI(this);
    }
}
