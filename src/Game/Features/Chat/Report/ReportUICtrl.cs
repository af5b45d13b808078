/*
 * Lets the player choose a reason and report somebody. OnShow takes the reported player as its
 * parameter, the toggles keep choiceIndex up to date, and the report button sends both through
 * ChatModel. The model's result event then brings up the thanks.
 */
namespace Ravok.Game;

/// <summary>Reports a player for one of six reasons; opened with his card.</summary>
public sealed class ReportUICtrl : UIBase
{
    [Authored] public ReportTipCtrl chatReportTipCtrl = null!;

    public Action<Data.PlayerData, int>? Event_ReportResultResponse;

    ReportUIView chatReportSubView = null!;
    Data.PlayerData data = new();
    /// <summary>
    /// Cast to Data.ReportType when the report is sent, and 0, the first reason, until a toggle
    /// changes it. OnShow does not reset it.
    /// </summary>
    int choiceIndex;

    public override void OnCreate()
    {
        ReportUIView view = chatReportSubView = Get<ReportUIView>()!;
        ChatModel.Event_ResportResult += (_, player) => chatReportTipCtrl.Init(player);
        view.closeButton.Clicked += () => this.Close(view.panel);
        view.cancelButton.Clicked += () => this.Close(view.panel);
        view.resportButton.Clicked += () =>
        {
            ChatModel.Server_ReportChatPlayer((Data.ReportType)choiceIndex, data);
            Event_ReportResultResponse?.Invoke(data, choiceIndex);
        };
        // A toggle going off leaves the choice alone, so the order of events does not matter: from
        // 2 to 4, the index ends at 4 whichever toggle reports first.
        foreach ((int index, Toggle reason) in view.toggleList.Index()) reason.Changed += on => choiceIndex = on ? index : choiceIndex;
    }

    public override void OnShow(object? param1)
    {
        // Null or any other type gives a blank player, so the name below can still be read.
        data = param1 as Data.PlayerData ?? new();
        chatReportSubView.nameText.Text = data.Nickname;
        // The thanks may still be active from an earlier report, since its ok button hides the
        // window and not the panel.
        chatReportTipCtrl.Object.Active = false;
        chatReportSubView.panel.Appear();
    }
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class ReportUIView : BindableComponent
{
    public Transform panel = null!;
    public Label nameText = null!;
    public Button closeButton = null!, cancelButton = null!, resportButton = null!;

    /// <summary>In the order of <see cref="Data.ReportType"/>.</summary>
    public List<Toggle> toggleList = [];
}
