/*
 * Shows the agreement and runs an action handed in by the opener once the player confirms;
 * cancelling only hides the window. The opener calls ShowUI first and SetConfirmAction on the
 * result.
 */
namespace Ravok.Game;

/// <summary>The privacy agreement, asked before a login with an outside platform.</summary>
public sealed class PrivacyAgreementUICtrl : UIBase
{
    [Authored] public Transform background = null!;
    [Authored] public SceneObject android = null!, ios = null!;
    [Authored] public Label androidDescribe = null!, iosDescribe = null!;
    [Authored] public Button androidConfirmButton = null!, androidCancleButton = null!;
    [Authored] public Button iosConfirmButton = null!, iosCancleButton = null!, iosCloseButton = null!;

    Action? confirmAction;

    /// <summary>
    /// Replaces the earlier action. Neither confirming nor cancelling clears it, so each opener has
    /// to set its own.
    /// </summary>
    public void SetConfirmAction(Action? action) => confirmAction = action;

    public override void OnCreate()
    {
        // Both layouts are wired, though OnShow turns on the android one.
        foreach (Button button in (Button[])[androidConfirmButton, iosConfirmButton]) button.Clicked += OnConfirmButtonClick;
        foreach (Button button in (Button[])[androidCancleButton, iosCancleButton, iosCloseButton]) button.Clicked += UIMgr.HideUI<PrivacyAgreementUICtrl>;
        foreach (Label text in (Label[])[androidDescribe, iosDescribe]) text.LinkClicked += (id, _, _) => QZEngineCallNative.OpenNativeBrowser(id);
    }

    public override void OnShow()
    {
        background.PlayUIAnimation(UIAnimationEnum.Appear);
        android.Active = true;
        ios.Active = false;
    }

    /// <summary>Hidden first: the action may open another window.</summary>
    void OnConfirmButtonClick()
    {
        UIMgr.HideUI<PrivacyAgreementUICtrl>();
        confirmAction?.Invoke();
    }
}
