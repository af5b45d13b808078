namespace Ravok.Game;

/// <summary>Swallows every touch. A step that only has something to say ends with a tap on it, or by itself.</summary>
public sealed class NoviceGuideUI_Mask : NoviceGuideUI
{
    const float FadeTime = 0.4f, TapsCountFrom = 1, EndsAfter = 5;

    [Authored] public Button maskButton = null!;
    [Authored] public WidgetGroup canvasGroup = null!;

    float timer;

    public override void Enter()
    {
        timer = canvasGroup.Alpha = 0;
        Tweens.Kill(canvasGroup);
        canvasGroup.FadeTo(1, FadeTime);
    }

    protected override void OnCreated() => maskButton.Clicked += () =>
    {
        if (timer >= TapsCountFrom) End();
    };

    protected override void Update()
    {
        if (IsSeen && (timer += Clock.Delta) >= EndsAfter) End();
    }

    void End()
    {
        NoviceGuideSystem system = NoviceGuideSystem.BaseInstance;
        if (Step.completeType == NoviceGuideSystem.CompleteType_2 && system.IsAsked(guide)) system.Forward(Step.section);
    }
}
