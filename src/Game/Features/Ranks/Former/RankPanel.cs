/*
 * Draws a ranking in a recycled list and steers the button that jumps to the player's own row. The
 * base class owns the list, the button and the drawing event, while the subclasses supply the
 * count, the own index and the drawing of a row from RankModel. Refresh hides the button, and each
 * row drawn afterwards decides anew whether it shows and which way it points.
 */
namespace Ravok.Game;

/// <summary>A list of the earlier leaderboards, with a button that leads to the player's own row.</summary>
public abstract class RankPanel : BindableComponent
{
    [Authored] public APScrollView list = null!;
    [Authored] public Button jumpButton = null!;
    [Authored] public Image jumpIcon = null!;

    /// <summary>Where the button stands when it points down, and up.</summary>
    [Authored] public Vector2 jumpDown, jumpUp;

    protected abstract int Count { get; }

    /// <summary>
    /// Null when the player or guild is not listed, which keeps the button hidden.
    /// </summary>
    protected abstract int? OwnRow { get; }

    public virtual void Refresh()
    {
        jumpButton.Object.Active = false;
        list.Refresh(Count, true);
    }

    protected abstract void Draw(SceneObject row, int index);

    protected override void OnCreated()
    {
        jumpButton.Clicked += () => list.MoveTargetToCenter(OwnRow ?? 0);
        list.Initialize(true);
        list.Event_OnRefreshScrollViewItem += (row, index) =>
        {
            Draw(row, index);
            // Shown only if the own row exists, is not the one being drawn and has no item in the
            // list at present.
            jumpButton.Object.Active = OwnRow is { } own && own != index && list.GetItem(own) is null;
            // With the own row at 20, drawing row 12 points down and drawing row 25 points up. A
            // comparison with a null OwnRow is false.
            jumpButton.Rect.AnchoredPosition = index < OwnRow ? jumpDown : jumpUp;
            jumpIcon.Transform.LocalEuler = new(0, 0, index < OwnRow ? 0 : 180);
        };
    }
}

/// <summary>The players, below the player's own season.</summary>
public sealed class RankPanel_Player : RankPanel
{
    [Authored] public PersonalRankTopItem season = null!;
    [Authored] public CircleImage jumpImage = null!;

    protected override int Count => RankModel.playerRankDatas.Count;

    /// <summary>
    /// The index was given after sorting, so it is also the position in playerRankDatas that Draw
    /// uses.
    /// </summary>
    protected override int? OwnRow => RankModel.personPlayerData?.index;

    public override void Refresh()
    {
        season.RefreshPersonalTopItem();
        RankRow.ShowOwnAvatar(jumpImage);
        // Comes last, after the header and the button's picture are filled.
        base.Refresh();
    }

    protected override void Draw(SceneObject row, int index) => row.Get<RankDataItem_Player>()!.Refresh(RankModel.playerRankDatas[index]);
}

/// <summary>The guilds.</summary>
public sealed class RankPanel_Guild : RankPanel
{
    [Authored] public CircleImage jumpImage = null!;

    protected override int Count => RankModel.guildRankDatas.Count;

    protected override int? OwnRow => RankModel.personGuildData?.index;

    public override void Refresh()
    {
        jumpImage.SetSpriteWithSize(SpriteAtlasUtil.GetGuildIcon(UnionModel.UnionIcon), jumpImage.Rect.Size);
        base.Refresh();
    }

    protected override void Draw(SceneObject row, int index) => row.Get<RankDataItem_Guild>()!.Refresh(RankModel.guildRankDatas[index]);
}
