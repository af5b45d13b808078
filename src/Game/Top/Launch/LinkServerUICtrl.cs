namespace Ravok.Game;

/// <summary>Covers the screen while a feature waits for a server.</summary>
public sealed class LinkServerUICtrl : UIBase
{
    const float DotTime = 0.5f, QuietTime = 0.3f;
    const int TextPaying = 220000039, TextConnecting = 201000054;

    static readonly string[] pointArray = ["", ".", "..", "..."];

    [Authored] public SceneObject shopping = null!, interacting = null!;
    [Authored] public Label shoppingText = null!, interactingText = null!;
    [Authored] public Image interactingIcon = null!;

    Tween? textTween, iconTween;
    float interactingTimer;
    int index;
    bool showInteracting;

    public override void OnShow()
    {
        StopAnimations();
        index = 0;
        interactingTimer = 0;
    }

    public override void OnHide() => StopAnimations();

    /// <summary>Waits for a purchase.</summary>
    public void ShowShopping()
    {
        showInteracting = false;
        shopping.Active = true;
        interacting.Active = false;
        StartTextAnimation(shoppingText, TextPaying);
    }

    /// <summary>Waits for an answer that mostly comes at once: says so only when it does not.</summary>
    public void ShowInteracting()
    {
        showInteracting = true;
        shopping.Active = false;
        interacting.Active = true;
        interactingIcon.Object.Active = interactingText.Object.Active = false;
        StartTextAnimation(interactingText, TextConnecting);
        iconTween = interactingIcon.Transform.RotateBy(new(0, 0, -360), 1).SetEase(Ease.Linear).SetLoops(-1);
    }

    protected override void Update()
    {
        if (!showInteracting || interactingText.Object.Active) return;
        interactingTimer += Clock.Delta;
        if (interactingTimer >= QuietTime) interactingIcon.Object.Active = interactingText.Object.Active = true;
    }

    /// <summary>Written from the left, in room for all the dots: the words stand still while the dots come and go.</summary>
    void StartTextAnimation(Label text, int textId)
    {
        text.Text = L10Mgr.GetText(textId) + L10Mgr.Signs(pointArray[^1]);
        text.Rect.SetWidth(text.PreferredWidth);
        PlayTextAnimation(text, textId);
    }

    void PlayTextAnimation(Label text, int textId)
    {
        text.Text = L10Mgr.GetText(textId) + L10Mgr.Signs(pointArray[index]);
        index = (index + 1) % pointArray.Length;
        textTween = Tweens.Delay(DotTime, () => PlayTextAnimation(text, textId));
    }

    void StopAnimations()
    {
        textTween?.Kill();
        iconTween?.Kill();
    }
}
