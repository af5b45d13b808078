namespace Ravok.Game;

/// <summary>Shows the player's level and experience and follows them.</summary>
public abstract class PlayerLevelWidget : BindableComponent
{
    /// <summary>The way to the next level, 0 to 1; 1 at the last one.</summary>
    public static float Progress => ProgressWithout(0);

    /// <summary>The same before the last gain, as far as that belongs to this level.</summary>
    public static float ProgressWithout(int exp) =>
        PlayerModel.GameData is { CurrentLevelTableData.needExp: > 0 and var need } player ? (float)Math.Max(0, player.Exp - exp) / need : 1;

    public abstract void Show();

    protected override void OnCreated()
    {
        PlayerModel.GameData.Event_OnExpChanged += Refresh;
        PlayerModel.GameData.Event_OnLevelChanged += Refresh;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
        PlayerModel.GameData.Event_OnLevelChanged -= Refresh;
    }

    void Refresh(int change) => Show();
}
