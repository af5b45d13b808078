namespace Ravok.Game;

/// <summary>A player's picture, wherever players are shown.</summary>
public sealed class APAvatarComponent : BindableComponent
{
    [Authored] public Button avatarButton = null!;
    [Authored] public Image avatarIcon = null!;
    [Authored] public Label? levelText;

    public Action? Event_OnAvatarClick;

    /// <summary>The address last asked for: a picture that arrives late may belong to the player shown before.</summary>
    string currentUrl = "";

    /// <param name="level">0 for none.</param>
    public void ShowAvatar(string avatarUrl, int avatarId, int level, bool canClick)
    {
        avatarButton.Interactable = canClick;
        if (levelText != null)
        {
            levelText.Object.Active = level != 0;
            levelText.ToText(level);
        }

        currentUrl = avatarId == 0 ? avatarUrl : "";
        ComUtil.ShowAvatar(avatarIcon, avatarUrl, avatarId, (url, picture) =>
        {
            if (url == currentUrl && avatarIcon.Alive()) avatarIcon.Sprite = picture;
        });
    }

    public void ShowAvatar(Data.PlayerData player, bool canClick) => ShowAvatar(player.Avatar, (int)player.CurrentAvatar, (int)player.Level, canClick);

    protected override void OnCreated() => avatarButton.Clicked += () => Event_OnAvatarClick?.Invoke();
}
