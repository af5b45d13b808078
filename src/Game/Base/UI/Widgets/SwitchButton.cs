/*
 * Keeps an on/off state and shows it by the knob's sprite and place and by an optional text.
 * InitState and SetState both store it through Show; the first places the knob at once, the second
 * slides it there. A click flips the state, raises the event and then calls SetState; the two
 * setters raise no event themselves.
 */
namespace Ravok.Game;

/// <summary>An on/off switch whose knob slides.</summary>
public sealed class SwitchButton : BindableComponent
{
    const float OnPlace = 33.2f, OffPlace = -29;
    const int OnText = 210000087, OffText = 210000088;

    [Authored] public Button switchButton = null!;
    [Authored] public Image? onImage;

    /// <summary>The knob.</summary>
    [Authored] public Image switchImage = null!;
    [Authored] public Label? nameText;
    [Authored] public WidgetGroup switchGroup = null!;

    /// <summary>The player has changed it.</summary>
    public Action<bool>? Event_SwitchButtonClick;

    Sequence? mySequence;

    public bool state { get; private set; }

    public void InitState(bool state)
    {
        // A slide still running would go on moving the knob away from the place set below.
        mySequence?.Kill();
        Show(state);
        switchImage.Rect.AnchoredPosition = switchImage.Rect.AnchoredPosition with { X = state ? OnPlace : OffPlace };
    }

    public void SetState(bool state)
    {
        mySequence?.Kill(complete: true);
        Show(state);
        PlayAnimation(switchImage.Rect, state ? OnPlace : OffPlace);
    }

    public void PlayAnimation(WidgetRect transform, float lenght)
    {
        transform.LocalScale = Vector3.One;
        switchGroup.Alpha = 1;
        // Counted in ComUtil.FT, the slide lasts 5; the group fades to 0.9 from 2 to 3 and back to
        // 1 from 3 to 5, ending with the slide.
        mySequence = Tweens.Sequence()
            .Append(transform.AnchorPosXTo(lenght, 5 * ComUtil.FT))
            .Join(switchGroup.FadeTo(0.9f, ComUtil.FT).SetDelay(2 * ComUtil.FT))
            .Join(switchGroup.FadeTo(1, 2 * ComUtil.FT).SetDelay(3 * ComUtil.FT));
        // Settings are changed while the game stands still, too.
        mySequence.SetUnscaled();
    }

    protected override void OnCreated()
    {
        nameText?.SetText(OnText);
        switchButton.Clicked += () =>
        {
            // Flipped before the event, so a handler reads the new state; SetState(now) then
            // overrides whatever the handler has set.
            bool now = state = !state;
            Event_SwitchButtonClick?.Invoke(now);
            SetState(now);
        };
    }

    void Show(bool on)
    {
        state = on;
        switchImage.Sprite = SpriteAtlasUtil.LoadSprite(on ? "button_on" : "button_off", AtlasDef.Share);
        if (nameText == null) return;
        nameText.SetText(on ? OnText : OffText);
        // Beside the knob, not under it.
        nameText.Style.Align = on ? Align.MiddleLeft : Align.MiddleRight;
    }
}
