/*
 * Shows one avatar in a scrolling list, marked as chosen or locked, and handles a click on it. An
 * open one is passed to the settings model and then announced through the event; a locked one only
 * names the object that opens it.
 */
namespace Ravok.Game;

/// <summary>One picture to choose.</summary>
public sealed class SettingAvatarItem : APScrollViewItem
{
    const int TextOpensWith = 210100002;

    [Authored] public Button itemBtn = null!;
    [Authored] public Image avatarIcon = null!;
    [Authored] public SceneObject chooseObj = null!, lockedObj = null!;

    /// <summary>It has been chosen.</summary>
    public Action? Event_ClickItemBtnHandler;

    PlayerAvatarData? avatarData;

    public void RefreshAvatarItem(PlayerAvatarData data)
    {
        avatarData = data;
        chooseObj.Active = data.isSelected;
        lockedObj.Active = !data.isUnlocked;
        ComUtil.ShowAvatar(avatarIcon, data.avatarUrl, data.avatarId, (_, picture) =>
        {
            // The row may show another avatar, or be gone, by the time the picture arrives; a late
            // one is then dropped.
            if (avatarData == data && avatarIcon.Alive()) avatarIcon.Sprite = picture;
        });
    }

    protected override void OnCreated() => itemBtn.Clicked += OnItemBtnClick;

    void OnItemBtnClick()
    {
        if (avatarData is not { } data) return;
        if (data.isUnlocked)
        {
            SettingModel.Sever_ChangedPlayerAvatar(data);
            Event_ClickItemBtnHandler?.Invoke();
        }
        else if (TableDataMgr.GetSingleMapObjectTableData(data.unlockedId) is { } needed)
        {
            // The text gets the last digit of the object's id, 3 for an id that ends in 3, and its
            // translated name.
            Toast.Say(TextOpensWith, data.unlockedId % 10, L10Mgr.GetText(needed.name));
        }
    }
}
