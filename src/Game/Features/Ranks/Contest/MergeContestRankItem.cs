/*
 * Fills one row of the scroll list from a MergeContestPlayerRankInfo. The window calls Init() for
 * each row the list lays out, and Init() ends by showing the reward for the row's place.
 */
namespace Ravok.Game;

/// <summary>A row of the contest's ranking, with what that place would win.</summary>
public sealed class MergeContestRankItem : APScrollViewItem
{
    /// <summary>
    /// Indexes into itemColor, which therefore needs at least five entries.
    /// </summary>
    const int UsualColor = 3, OwnColor = 4;

    [Authored] public Image bg = null!, avatar = null!, imgOrder = null!;
    [Authored] public Label textOrder = null!, textPlayerName = null!, textPlayerLv = null!, textScoreValue = null!;
    [Authored] public List<Color> itemColor = [];
    [Authored] public List<Sprite> rankIcon = [];
    [Authored] public Transform rewardPreview = null!;

    /// <summary>
    /// The avatar arrives by callback, and Init() may have been called for another row by then;
    /// comparing with this keeps a late picture off the wrong player.
    /// </summary>
    MergeContestPlayerRankInfo? shown;

    public static MergeCompetitionRewardTableData? GetPlayerRankRewardData(int rank) => TableDataMgr.GetContestReward(rank);

    public void Init(MergeContestPlayerRankInfo row)
    {
        shown = row;
        PlayerAccountData me = PlayerModel.AccountData;
        textPlayerName.Text = (row.isCurrentPlayer ? me.nickName : row.playerName) ?? "";
        textPlayerLv.Text = $"{row.playerlv}";
        textScoreValue.Text = $"{row.contestScore}";
        ComUtil.ShowAvatar(avatar, (row.isCurrentPlayer ? me.avatarUrl : row.avatarUrl) ?? "", row.isCurrentPlayer ? me.avatarId : row.avatarId, (_, face) =>
        {
            if (shown == row) avatar.Sprite = face;
        });

        // With three icons, place 3 shows rankIcon[2] and place 4 shows its number. Places start
        // at 1, so the index can't fall below 0 for a sorted row.
        bool medal = row.rankOrder <= rankIcon.Count;
        (imgOrder.Object.Active, textOrder.Object.Active, textOrder.Text) = (medal, !medal, $"{row.rankOrder}");
        if (medal) imgOrder.Sprite = rankIcon[row.rankOrder - 1];
        bg.Color = itemColor[row.isCurrentPlayer ? OwnColor : UsualColor];
        // A player without a point is looked up as place 0, whatever place the sorting gave.
        ShowRewardPreviewByRank(row.contestScore < 1 ? 0 : row.rankOrder);
    }

    public void ShowRewardPreviewByRank(int rank) =>
        RewardIcons.Fill(rewardPreview, ResMgr.Load<SceneObject>("RewardPreviewItem60x60")!, GetPlayerRankRewardData(rank)?.reward, new(50, 50), "x");
}
