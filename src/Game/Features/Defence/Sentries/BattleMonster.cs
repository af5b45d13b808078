/*
 * Binds one scroll item to a creature: setting Data redraws it at once, and a click is passed on
 * with the item itself, so the listener can read Data from it.
 */
namespace Ravok.Game;

/// <summary>A creature in the list of guards, with how many like it are free.</summary>
public sealed class BattleMonster : APScrollViewItem
{
    /// <summary>Marks the chosen one.</summary>
    [Authored] public SceneObject linedup = null!;

    [Authored] public ObjectBox objectBox = null!;
    [Authored] public Label countText = null!;

    public Action<BattleMonster>? Event_OnLineupMonsterClick;

    public LineupSingleMonsterData Data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = null!;

    public void Refresh()
    {
        // The creatures owned, less the towers that show this id, previews included: 5 owned and 2
        // towers give x3.
        int id = Data.mapObjGameData.Id, free = TowerLineupModel.GetMonsterNumber4SentryTower(Data) - TowerLineupModel.GetLineupedMonsterCount(id);
        objectBox.RefreshWithLevelNoChangeIconSize(id, canClick: true, showDetials: false, showAvatar: true);
        countText.Text = $"x{free}";
        linedup.Active = Data.islineUIUp;
        // A chosen creature stays visible at x0, so that the last one can still be clicked to give
        // it up.
        objectBox.Object.Active = countText.Object.Active = free > 0 || Data.islineUIUp;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        objectBox.Event_OnObjectBoxClick += _ => Event_OnLineupMonsterClick?.Invoke(this);
    }
}
