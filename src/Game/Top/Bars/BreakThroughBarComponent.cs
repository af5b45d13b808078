/*
 * Shows how many breakthrough stones the player has, with a tip that explains them. The text is
 * written straight from the player's data on each change and each Refresh, without the base
 * class's counting.
 */
namespace Ravok.Game;

/// <summary>Stones that let creatures grow beyond their limits.</summary>
public sealed class BreakThroughBarComponent : BaseBarComponent
{
    const float TipDistance = 0.35f;

    MessageDialogueWindow? messageDialogueWindow;

    public override void Initialize()
    {
        // Switches fillArea on, so hiding it has to come afterwards.
        InitAwake();
        barEnum = SuppliesBarEnum.BreakThroughBar;
        // Nobody sells them.
        fillArea.Object.Active = addButton.Object.Active = false;
        PlayerModel.GameData.Event_OnBreakthroughMaterialChanged += _ => WriteCount();
        WriteCount();
    }

    public override void Refresh(bool isPlayValueChangeAnim) => Refresh();

    public void Refresh()
    {
        WriteCount();
        ComUtil.CurrentBreakThroughBar = this;
    }

    public override void OnTipButtonClick()
    {
        // Gives back the window of the last click first, so that repeated clicks don't pile up
        // tips.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        messageDialogueWindow = ComUtil.ShowItemMsgUpDown((int)Data.Variable.BreakthroughMaterial,
            tipButton.Transform.Position - new Vector3(0, TipDistance, 0), -1);
    }

    /// <summary>
    /// Leaves currentValue and targetValue alone, so neither tells the amount here.
    /// </summary>
    void WriteCount() => countText.Text = ComUtil.ConvertIntToString_K(PlayerModel.GameData.BreakThroughStone);
}
