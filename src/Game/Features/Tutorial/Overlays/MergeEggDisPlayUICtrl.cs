/*
 * Loops an idle animation in a window until its button hides the window and lets the merge lesson
 * try to finish.
 */
namespace Ravok.Game;

/// <summary>Shows once more what the first merge has done.</summary>
[Authored]
public sealed class MergeEggDisPlayUICtrl : UIBase
{
    const float Shade = 0.8f;
    static readonly Color maskColor = new(3 / 255f, 3 / 255f, 7 / 255f);

    public Transform panel = null!;
    public Button okButton = null!;
    public PuppetGraphic mergeEggAnime = null!;

    public override void OnCreate() => okButton.Clicked += () =>
    {
        UIMgr.HideUI(this);
        NoviceGuideMgr.TryFinishMergeGuide();
    };

    public override void OnShow()
    {
        // Both ends of the interval are 0.8, so the mask keeps one darkness instead of fading.
        panel.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskColor(maskColor).SetMaskAlphaIntervalValue(Shade, Shade);
        mergeEggAnime.Puppet.Play(0, "idle", loop: true);
    }
}
