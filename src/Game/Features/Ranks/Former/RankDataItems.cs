/*
 * Fills a row of the earlier leaderboard from a record that RankModel has prepared, one class for
 * players and one for guilds. The list's draw handler in RankPanel calls Refresh again whenever a
 * row is drawn for an index, so each call sets every field the row shows. Place and movement go
 * through the shared RankRow methods.
 */
namespace Ravok.Game;

/// <summary>A player's row on the earlier leaderboard.</summary>
public sealed class RankDataItem_Player : RankRow
{
    [Authored] public APAvatarComponent avatar = null!;
    [Authored] public Image guildImage = null!, DivisionIconImage = null!;
    [Authored] public Label playerName = null!, leagueName = null!, trophyCount = null!;

    public void Refresh(PlayerRankData row)
    {
        // The place in the record already counts from 1; comparing ids tells whether the row is
        // the player's own.
        ShowPlace(row.ranking, row.playerId == PlayerModel.AccountData.userId, playerName, leagueName, trophyCount);
        ShowChange(row.rankingChange, signed: true);
        avatar.ShowAvatar(row.avatar, row.avatarId, row.level, false);
        guildImage.Sprite = SpriteAtlasUtil.GetGuildIcon(row.guildIcon);
        DivisionIconImage.Sprite = SpriteAtlasUtil.LoadSprite(string.Format(SpriteAtlasUtil.GuildRankIcon, row.rankRange), AtlasDef.Share);
        (playerName.Text, leagueName.Text, trophyCount.Text) = (row.name, row.guildName, $"{row.trophyCount}");
    }
}

/// <summary>A guild's row on the earlier leaderboard.</summary>
public sealed class RankDataItem_Guild : RankRow
{
    [Authored] public Image allianceIconImage = null!;
    [Authored] public Label leagueNameText = null!, AllianceText2 = null!, tierText = null!, trophyCountText = null!;

    public void Refresh(GuildRankData row)
    {
        // Without a union the right side is null, which equals no row's id, so no guild is marked
        // as own.
        ShowPlace(row.ranking, row.guildId == UnionModel.UnionData?.Id, leagueNameText, AllianceText2, trophyCountText);
        ShowChange(row.rankingChange, signed: true);
        allianceIconImage.Sprite = SpriteAtlasUtil.GetGuildIcon(row.icon);
        // A guild whose rank has no table row gets an empty tier text.
        tierText.Text = row.tableData is { } tier ? L10Mgr.GetText(tier.name) : "";
        (leagueNameText.Text, AllianceText2.Text, trophyCountText.Text) = (row.name, row.leaderName, $"{row.totalTrophy}");
    }
}
