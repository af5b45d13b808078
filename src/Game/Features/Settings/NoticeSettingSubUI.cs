namespace Ravok.Game;

/// <summary>A titled part of a window about notices, which the player can close by itself.</summary>
public sealed class NoticeSettingSubUI : BindableComponent
{
    [Authored] public Label titleText = null!;
    [Authored] public Button closeButton = null!;

    protected override void OnCreated()
    {
        titleText.SetText(219000017);
        closeButton.Clicked += OnCloseButtonClick;
    }

    void OnCloseButtonClick() => Transform.PlayUIAnimation(UIAnimationEnum.Hide);
}
