/*
 * Refresh stores the row's action and sets its caption; a click passes the stored action to
 * Event_OnButtonClick. The click handler is attached in OnCreated, so refreshing a row again does
 * not add a second one.
 */
namespace Ravok.Game;

/// <summary>One action in the list of the repair window.</summary>
public sealed class RepairItem : APScrollViewItem
{
    [Authored] public Button button = null!;
    [Authored] public Label content = null!;

    public Action<RepairUICtrl.RepairTypeEnum>? Event_OnButtonClick;

    RepairUICtrl.RepairTypeEnum repairType;

    public void Refresh(RepairUICtrl.RepairTypeEnum type)
    {
        repairType = type;
        // A type without its own arm gets the last caption, 212000007.
        content.SetText(type switch
        {
            RepairUICtrl.RepairTypeEnum.Language => 210000071,
            RepairUICtrl.RepairTypeEnum.ClearCache => 212000002,
            RepairUICtrl.RepairTypeEnum.ReportLog => 212000004,
            _ => 212000007,
        });
    }

    protected override void OnCreated() => button.Clicked += OnButtonClick;

    void OnButtonClick() => Event_OnButtonClick?.Invoke(repairType);
}
