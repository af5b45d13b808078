namespace Ravok.Game;

/// <summary>What the rows of all four pages have: a face that opens the popup, a name and trophies.</summary>
public abstract class PlayerRow : APScrollViewItem
{
    [Authored] public APAvatarComponent apAvatar = null!;
    [Authored] public Label nameText = null!;
    [Authored] public Label? trophyText;

    public Data.PlayerData PlayerData { get; private set; } = new();

    /// <summary>A friend's popup removes him; anybody else's leads to his village.</summary>
    protected virtual int PopupType => ClickPlayerAvatarResponseComponent.Stranger;

    public virtual void Show(Data.PlayerData player)
    {
        PlayerData = player;
        apAvatar.ShowAvatar(player, true);
        nameText.Text = player.Nickname;
        trophyText?.Text = $"{player.Trophy}";
    }

    protected override void OnCreated() => apAvatar.Event_OnAvatarClick += () =>
    {
        PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();
        ClickPlayerAvatarResponseComponent popup = PoolMgr_ClickPlayerAvatarResponseComponent.GetClickPlayerAvatarResponseComponent(PlayerData, 1);
        popup.Init(PlayerData, 1, PopupType);
        popup.PlaceAt(apAvatar.Transform.Position);
    };
}
