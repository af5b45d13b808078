/*
 * Asks a yes or no question and reports the answer through an event, through a callback for each
 * button, or both. OnCreate sets default texts and hooks up the buttons, and OnShow drops the
 * handlers of the last showing. Callers therefore set their handlers after the window is shown.
 * Each button leads to Answer, which plays the hide animation, closes the window and only then
 * reports.
 */
namespace Ravok.Game;

/// <summary>The common question of the features: yes, no, or closed without an answer.</summary>
public sealed class ConfirmUICtrl : UIBase
{
    const string DefaultOkSprite = "button_yellow_1", DefaultCancelSprite = "button_green";

    [Authored] public Image bgImage = null!;
    [Authored] public Label itemDesText = null!, titleText = null!, okButtonText = null!, cancelButtonText = null!;
    [Authored] public Button closeButton = null!, okButton = null!, cacnelButton = null!;
    [Authored] public Image okButtonImage = null!, cacnelButtonImage = null!;

    /// <summary>The answer, and what was given to <see cref="SetParams"/>.</summary>
    public Action<bool, object?>? Event_ConfirmUIResponse;

    object? param1;
    Action? leftCallback, rightCallback;

    public override void OnCreate()
    {
        titleText.Text = Literal.Of("确认弹窗");
        okButtonText.Text = Literal.Of("确认");
        cancelButtonText.Text = Literal.Of("取消");
        okButton.Clicked += () =>
        {
            // Stops a second click on OK while the hide animation runs; Answer and OnShow switch
            // the button on again.
            okButton.Interactable = false;
            // Passes a function instead of the callback, so the field is read when the animation
            // has ended, not at the click.
            Answer(true, () => leftCallback);
        };
        cacnelButton.Clicked += () => Answer(false, () => rightCallback);
        // Closing reports false to the event like a cancel, but runs neither callback.
        closeButton.Clicked += () => Answer(false, null);
    }

    public override void OnShow()
    {
        EmptyAction();
        okButton.Interactable = true;
        bgImage.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        PointerRouter.HasRisen(Object);
    }

    public ConfirmUICtrl SetTitle(string title)
    {
        titleText.Text = title;
        return this;
    }

    public ConfirmUICtrl SetTitle(object? params1) => SetParams(params1);

    public ConfirmUICtrl SetDes(string des)
    {
        itemDesText.Text = des;
        return this;
    }

    /// <summary>Empty names stand for the usual buttons.</summary>
    public ConfirmUICtrl SetOkAndCancelButtonText(string okStr, string cancelStr, string okbuttonSprite = "", string cancelbuttonStr = "")
    {
        okButtonText.Text = okStr;
        cancelButtonText.Text = cancelStr;
        okButtonImage.Sprite = SpriteAtlasUtil.LoadSprite(okbuttonSprite.Length > 0 ? okbuttonSprite : DefaultOkSprite, AtlasDef.Share);
        cacnelButtonImage.Sprite = SpriteAtlasUtil.LoadSprite(cancelbuttonStr.Length > 0 ? cancelbuttonStr : DefaultCancelSprite, AtlasDef.Share);
        return this;
    }

    /// <summary>Comes back with the answer.</summary>
    public ConfirmUICtrl SetParams(object? params1)
    {
        param1 = params1;
        return this;
    }

    public void RefreshUI(string title, string describe, Action? leftCallback, Action? rightCallback)
    {
        titleText.Text = title;
        itemDesText.Text = describe;
        // The left callback belongs to OK and the right one to cancel.
        this.leftCallback = leftCallback;
        this.rightCallback = rightCallback;
    }

    public void EmptyAction()
    {
        Event_ConfirmUIResponse = null;
        leftCallback = rightCallback = null;
    }

    void Answer(bool ok, Func<Action?>? callback) => bgImage.Transform.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() =>
    {
        okButton.Interactable = true;
        UIMgr.HideUI<ConfirmUICtrl>();
        // Both handlers are kept in locals, because EmptyAction clears the fields before they are
        // called.
        Action<bool, object?>? response = Event_ConfirmUIResponse;
        Action? then = callback?.Invoke();
        // Before the answer: it may ask the next question with this same window.
        EmptyAction();
        // EmptyAction leaves param1 alone, so it can still be read here. The event comes before
        // the button's callback.
        response?.Invoke(ok, param1);
        then?.Invoke();
    });
}
