/*
 * Lets the player pick an avatar from a scroll list. OnCreate wires the buttons and the list's
 * item events, OnShow refreshes the list to the current number of avatars, and Close hides the
 * window only when the exit animation has completed.
 */
namespace Ravok.Game;

/// <summary>The player chooses his picture.</summary>
public sealed class SettingAvatarUICtrl : UIBase
{
    const int TextTitle = 210100001, TextChanged = 210000081;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public APScrollView scrollView = null!;

    public override void OnCreate()
    {
        titleText.SetText(TextTitle);
        closeButton.Clicked += Close;
        // Subscribed when an item is created, not when it is refreshed, so refreshing an item adds
        // no second handler.
        scrollView.Event_OnCreateScrollViewItem += item => item.Get<SettingAvatarItem>()!.Event_ClickItemBtnHandler += () =>
        {
            Close();
            Toast.Say(TextChanged);
        };
        scrollView.Event_OnRefreshScrollViewItem += (item, index) => item.Get<SettingAvatarItem>()!.RefreshAvatarItem(SettingModel.avatarDatas[index]);
        scrollView.Initialize(true);
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        scrollView.Refresh(SettingModel.avatarDatas.Count);
    }

    void Close() => outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<SettingAvatarUICtrl>);
}
