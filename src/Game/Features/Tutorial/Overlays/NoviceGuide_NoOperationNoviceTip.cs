/*
 * Shows and hides the speaker with his animations, while Init puts him away at once.
 */
namespace Ravok.Game;

/// <summary>The guide reminds an idle player how to merge.</summary>
public sealed class NoviceGuide_NoOperationNoviceTip : BindableComponent
{
    const int TextThreeAlike = 201000078;

    [Authored] public GuideSpeaker speaker = null!;

    public bool isShowing;

    public void Show()
    {
        speaker.describe.SetText(TextThreeAlike);
        PlayShowAnimation();
    }

    public void PlayShowAnimation()
    {
        isShowing = Object.Active = true;
        speaker.Enter();
    }

    /// <summary>
    /// Object and flag are switched by callbacks handed to Leave, not by this call itself, so
    /// isShowing may still be true right after it.
    /// </summary>
    public void PlayHideAnimation() => speaker.Leave(() => Object.Active = false, () => isShowing = false);

    public void Init()
    {
        speaker.Rest();
        isShowing = Object.Active = false;
    }
}
