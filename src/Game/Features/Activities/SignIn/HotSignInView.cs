namespace Ravok.Game;

/// <summary>The widgets of the sign-in window.</summary>
[Authored]
public sealed class HotSignInView : BindableComponent
{
    public Transform panel = null!;
    public Countdown tipText = null!;
    public Button closeButton = null!, signInButton = null!;

    /// <summary>The first six days.</summary>
    public List<SignInRewardItem> rewardTransform = [];

    /// <summary>The last day.</summary>
    public SignInRewardItem signInRewardItem = null!;
}
