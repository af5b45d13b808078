namespace Ravok.Game;

/// <summary>A titled part of a window about notices, which the player can close by itself.</summary>
public sealed class NoticeSettingSubUI : BindableComponent
{
    const int TextTitle = 219000017;

    [Authored] public Label titleText = null!;
    [Authored] public Button closeButton = null!;

    protected override void OnCreated()
    {
        titleText.SetText(TextTitle);
        closeButton.Clicked += OnCloseButtonClick;
    }

    void OnCloseButtonClick() => Transform.PlayUIAnimation(UIAnimationEnum.Hide);
}
