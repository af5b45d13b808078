namespace Ravok.Game;

/// <summary>A button of the main screen whose first appearance is celebrated, once.</summary>
public sealed class BaseCampButton : BindableComponent
{
    const string Appear = "appear";
    const int FadeFrames = 13, IconDelayFrames = 3;

    /// <summary>What is not part of the appearance: name and badge.</summary>
    [Authored] public SceneObject buttonContent = null!;
    [Authored] public PuppetGraphic skeleton = null!;
    [Authored] public WidgetGroup btnBg = null!, btnIcon = null!;
    [Authored] public float frameTime = 1 / 30f;

    /// <summary>The appearance is still owed.</summary>
    public bool isPlayAnim;

    Sequence? appearance;

    /// <param name="isShowBtn">The player has had the button before: nothing to celebrate.</param>
    public void InitButton(bool isShowBtn)
    {
        isPlayAnim = !isShowBtn;
        buttonContent.Active = isShowBtn;
        skeleton.Object.Active = false;
    }

    public void PlayAppearAnim()
    {
        if (!isPlayAnim) return;
        appearance?.Kill();
        btnBg.Alpha = btnIcon.Alpha = 0;
        skeleton.Object.Active = true;
        skeleton.Puppet.ClearTracks();
        skeleton.Puppet.Play(0, Appear, false);
        skeleton.Puppet.Advance(0);
        appearance = Tweens.Sequence().Append(btnBg.FadeTo(1, FadeFrames * frameTime))
            .Insert(IconDelayFrames * frameTime, btnIcon.FadeTo(1, FadeFrames * frameTime));
    }

    protected override void OnCreated() => skeleton.Puppet.Complete += entry =>
    {
        if (entry.Clip != Appear) return;
        buttonContent.Active = true;
        btnBg.Alpha = btnIcon.Alpha = 1;
        skeleton.Object.Active = false;
        isPlayAnim = false;
    };
}
