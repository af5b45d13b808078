/*
 * Lists blocked players from FriendModel.blackDataList and lets each be taken off it. Init sets
 * the number of rows, the scroll view asks for them by index, and the row turns its record into
 * the player data that its base class shows.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>The page of blocked players.</summary>
public sealed class FriendBlackListSubViewCtrl : BindableComponent
{
    [Authored] public APScrollView blackListScrollView = null!;
    [Authored] public SceneObject noPanel = null!;

    public void Init()
    {
        noPanel.Active = FriendModel.blackDataList.Count == 0;
        blackListScrollView.Refresh(FriendModel.blackDataList.Count);
    }

    protected override void OnCreated()
    {
        blackListScrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<BlackListItem>()!.Show(FriendModel.blackDataList[index]);
        blackListScrollView.Initialize(false);
    }
}

/// <summary>One blocked player.</summary>
public sealed class BlackListItem : PlayerRow
{
    [Authored] public Label timeText = null!;
    [Authored] public Button delButton = null!;

    public void Show(BlackPlayerData blocked)
    {
        // The delete button later takes the id from this object, so it must be filled in even
        // though it isn't drawn here. A missing name or address becomes an empty string.
        Show(new Data.PlayerData
        {
            UserId = (uint)blocked.userID,
            Nickname = blocked.nickName ?? "",
            Level = (uint)blocked.level,
            Avatar = blocked.avatarURL ?? "",
            CurrentAvatar = (uint)blocked.avatarId,
        });
        // The invariant culture keeps the year-month-day form the same whatever the device's
        // culture is.
        timeText.Text = TimeUtil.ConvertTimestampToDateTime_Second(blocked.blackTime, TimerMgr.CurrentTimeZone)
            .ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The id is read at the click, so it belongs to the player shown last.
        delButton.Clicked += () => FriendModel.RemoveBlackList((int)PlayerData.UserId);
    }
}
