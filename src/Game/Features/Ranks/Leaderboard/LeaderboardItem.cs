/*
 * Fills a player's row on the leaderboard and reports a touch on somebody else's picture. The
 * window calls RefreshLeaderBoardItem for each row the list draws; place comes from Index and
 * movement from LeaderboardModel.personData, which must exist by then.
 */
namespace Ravok.Game;

/// <summary>A player on the leaderboard.</summary>
public sealed class LeaderboardItem : RankRow
{
    const int TextNoGuild = 205000003, TrophiesADivision = 500, HighestDivision = 7;

    [Authored] public APAvatarComponent avatar = null!;
    [Authored] public Image guildImage = null!, DivisionIconImage = null!, avatarFrame = null!;
    [Authored] public Label playerName = null!, superPlayerName = null!, leagueName = null!, trophyCount = null!, notInLeaderboard = null!;

    Data.PlayerData playerData = new();

    bool IsOwn => playerData.UserId == PlayerModel.AccountData.userId;

    public void RefreshLeaderBoardItem(Data.PlayerData data)
    {
        // Stored first, since IsOwn compares this player's id in the lines below.
        playerData = data;
        ShowPlace(Index + 1, IsOwn, playerName, leagueName, trophyCount);
        ShowChange(LeaderboardModel.personData!.ChangeOf(data));
        notInLeaderboard.Object.Active = IsOwn && !LeaderboardModel.personData.isHasUser;
        // Follows ShowPlace so that hiding the place has the last word for a player who is not
        // ranked.
        if (notInLeaderboard.Object.Active) rankIcon.Object.Active = rankText.Object.Active = false;

        avatar.ShowAvatar(data.Avatar, (int)data.CurrentAvatar, (int)data.Level, true);
        avatarFrame.Sprite = SpriteAtlasUtil.GetAvatarFrame(data.MonthCard);
        playerName.Text = superPlayerName.Text = data.Nickname;
        (playerName.Object.Active, superPlayerName.Object.Active) = (!data.MonthCard, data.MonthCard);
        guildImage.Sprite = IsOwn && data.GuildIcon == 0 ? Shared("icon_guild_no_2") : SpriteAtlasUtil.GetGuildIcon((int)data.GuildIcon);
        leagueName.Text = data.GuildId == "" ? L10Mgr.GetText(TextNoGuild) : data.GuildName;
        trophyCount.Text = $"{data.Trophy}";
        // Whole division by 500, plus 1, capped at 7: 1240 trophies give 3, and 3000 or more give
        // 7.
        DivisionIconImage.Sprite = Shared($"ranking_{Math.Min(HighestDivision, data.Trophy / TrophiesADivision + 1)}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Subscribed once, yet reads playerData at the moment of the touch, so a reused row
        // reports the player it shows then.
        avatar.Event_OnAvatarClick += () =>
        {
            if (!IsOwn) LeaderboardUICtrl.Event_OneComponentBuilded?.Invoke(playerData, this);
        };
    }

    static Sprite? Shared(string name) => SpriteAtlasUtil.LoadSprite(name, AtlasDef.Share);
}
