/*
 * Fills a guild's row when Data is set, taking the place from the row's Index and the movement
 * from LeaderboardModel.guildData, so Index must be right by then.
 */
namespace Ravok.Game;

/// <summary>A guild on the leaderboard.</summary>
public sealed class AllianceLeaderboardItem : RankRow
{
    const int TextNameless = 210000066;

    [Authored] public Image allianceIconImage = null!;
    [Authored] public Label leagueNameText = null!, AllianceText2 = null!, trophyCountText = null!;

    public Network.GuildRankItem Data
    {
        set
        {
            // HasUnion is tested first, as UnionData is read without a null check.
            ShowPlace(Index + 1, UnionModel.HasUnion && UnionModel.UnionData!.Id == value.Id, trophyCountText);
            ShowChange(LeaderboardModel.guildData.ChangeOf(value));
            allianceIconImage.Sprite = SpriteAtlasUtil.GetGuildIcon((int)(value.Base?.Icon ?? 0));
            leagueNameText.Text = value.Base?.Name ?? L10Mgr.GetText(TextNameless);
            AllianceText2.Text = value.LeaderName;
            trophyCountText.Text = $"{value.TotalTrophy}";
        }
    }
}
