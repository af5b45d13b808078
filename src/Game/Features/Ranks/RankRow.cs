using static Ravok.Game.LeaderboardModel;

namespace Ravok.Game;

/// <summary>What every row of a leaderboard has: its place, and by how many places it has moved.</summary>
public abstract class RankRow : APScrollViewItem
{
    const int Medals = 3;
    const float ChangeX = -317.38f, ArrowY = 16.5f, JumpAvatarSide = 47;

    [Authored] public Image background = null!, rankIcon = null!, changedIcon = null!;
    [Authored] public Label rankText = null!, changedText = null!;

    /// <summary>For the buttons that jump to the player's own row.</summary>
    public static void ShowOwnAvatar(CircleImage image) =>
        ComUtil.ShowAvatar(image, PlayerModel.AccountData.avatarUrl, PlayerModel.AccountData.avatarId,
            (_, face) => image.SetSpriteWithSize(face, new(JumpAvatarSide)));

    /// <param name="texts">Take the row's colour of writing.</param>
    protected void ShowPlace(int place, bool own, params ReadOnlySpan<Label> texts)
    {
        background.Color = own ? SelfImageColor : place switch { 1 => OneImageColor, 2 => TwoImageColor, 3 => ThreeImageColor, _ => NormolImageColor };
        rankText.Color = own ? SelfTextColor : NormolTextColor;
        foreach (Label text in texts) text.Color = rankText.Color;
        (rankIcon.Object.Active, rankText.Object.Active, rankText.Text) = (place <= Medals, place > Medals, $"{place}");
        if (place <= Medals) rankIcon.Sprite = SpriteAtlasUtil.LoadSprite($"rank_{place}", AtlasDef.Leaderboard);
    }

    /// <param name="places">Upwards; null where nobody knows.</param>
    protected void ShowChange(int? places, bool signed = false)
    {
        changedIcon.Object.Active = places is not null;
        changedText.Object.Active = places is not (null or 0);
        if (places is not { } moved) return;
        changedIcon.Sprite = SpriteAtlasUtil.LoadSprite(moved > 0 ? "icon_up" : moved < 0 ? "icon_down" : "icon_middle", AtlasDef.Leaderboard);
        changedIcon.Rect.AnchoredPosition = new(ChangeX, moved == 0 ? 0 : ArrowY);
        (changedText.Text, changedText.Color) = ($"{(signed ? moved : Math.Abs(moved))}", moved > 0 ? ChangeUpColor : ChangeDownColor);
    }
}
