namespace Ravok.Game;

/// <summary>What most windows do alike: come, go and count down.</summary>
static class WindowExpansion
{
    /// <summary>Lets the panel shrink away; its buttons are dead meanwhile, so that a second click does nothing.</summary>
    public static void Close(this UIBase window, Transform panel, float seconds = UIAnimation.INIT_ANIMATION_TIME)
    {
        panel.Object.GetOrAdd<WidgetGroup>().Interactable = false;
        panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, seconds, true).OnUIComplete(() => UIMgr.HideUI(window));
    }

    public static void Appear(this Transform panel)
    {
        panel.Object.GetOrAdd<WidgetGroup>().Interactable = true;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    /// <summary>Makes a label with a <see cref="Countdown"/> count to a second of server time.</summary>
    public static void CountTo(this Label label, long second, Func<long, string>? words = null) =>
        label.Object.GetOrAdd<Countdown>().RunTo(second * 1000, words ?? (left => ComUtil.ConverTimestampToCountdown(left)));
}
