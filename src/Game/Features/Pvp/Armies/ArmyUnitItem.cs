/*
 * Shows one army slot in one of three states and reports clicks on it. Refresh picks the state
 * from the creature's id and the slot's index; RefreshAssist_Union builds on it for the creature
 * lent by the guild. OnCreated passes the buttons' clicks on through two events, whose listeners
 * get the slot itself and can read Index and MonsterID.
 */
namespace Ravok.Game;

/// <summary>A slot of an army: taken, empty, or still locked.</summary>
public sealed class ArmyUnitItem : BindableComponent
{
    const int TextAddOne = 213000042, TextOnGuard = 214000272;

    [Authored] public ArmyCard unlocked = null!;
    [Authored] public SceneObject empty = null!, locked = null!, guildMask = null!;
    [Authored] public Button deleteButton = null!, lockedButton = null!;
    [Authored] public Image guildIcon = null!;
    [Authored] public Label emptyText = null!, unlockLevel = null!, stationedText = null!;

    public Action<ArmyUnitItem>? Event_OnLockedButtonClick, Event_OnDeleteButtonClick;

    public int MonsterID { get; private set; }

    public int Index { get; private set; }

    /// <param name="monsterId">0 for none.</param>
    public void Refresh(int index, int monsterId, int unlockLevel)
    {
        (Index, MonsterID) = (index, monsterId);
        // Just one of the three is active. With an ArmySize of 5, index 4 without a creature is
        // empty and index 5 is locked; a creature is shown at any index.
        unlocked.Object.Active = monsterId != 0;
        empty.Active = monsterId == 0 && index < BattleModel.ArmySize;
        locked.Active = monsterId == 0 && !empty.Active;
        // Cleared on each call, so no guild marks remain from an earlier use.
        guildIcon.Object.Active = guildMask.Active = false;
        if (monsterId != 0) unlocked.Show(monsterId);
        emptyText.SetText(TextAddOne);
        this.unlockLevel.SetText(RewardLooks.TextLevel, unlockLevel);
    }

    /// <summary>The creature that the guild has lent.</summary>
    /// <param name="isOnGuard">It stays in the base and joins no attack.</param>
    public void RefreshAssist_Union(int monsterId, bool isOnGuard)
    {
        // Has to come first, since it turns off the guild icon and mask that are set below.
        Refresh(0, monsterId, 0);
        deleteButton.Object.Active = false;
        guildIcon.Object.Active = true;
        guildIcon.Sprite = SpriteAtlasUtil.GetGuildIcon(UnionModel.UnionIcon);
        guildMask.Active = isOnGuard;
        stationedText.SetText(TextOnGuard);
    }

    protected override void OnCreated()
    {
        lockedButton.Clicked += () => Event_OnLockedButtonClick?.Invoke(this);
        // A click on the creature's card does the same as the delete button. The card must have a
        // button, or this throws.
        foreach (Button button in (Button[])[deleteButton, unlocked.card.button!]) button.Clicked += () => Event_OnDeleteButtonClick?.Invoke(this);
    }
}
