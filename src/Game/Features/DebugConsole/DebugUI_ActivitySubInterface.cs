/*
 * Sends a typed id through checks on text, number, table row and login, then asks the server for
 * that gift's data. A usable answer goes to CustomizeActivityModel, which begins the gift on the
 * client.
 */
namespace Ravok.Game;

/// <summary>The console's page that begins a one-time gift.</summary>
public sealed class DebugUI_ActivitySubInterface : Component
{
    [Authored] public InputField activityInput = null!;
    [Authored] public Button activateButton = null!;

    protected override void OnCreated()
    {
        activityInput.IntegerOnly = true;
        activateButton.Clicked += OnActivateButtonClick;
    }

    void OnActivateButtonClick()
    {
        if (activityInput.Text.Length == 0) AnimMgr.ShowThirdLevelTip(Literal.Of("活动Id不能为空"));
        // Empty text, already answered with a tip, ends here too. Text that is no int, such as
        // "12a" or a number too large, ends without a tip.
        if (!int.TryParse(activityInput.Text, out int id)) return;
        if (TableDataMgr.Tables.Get<CustomActivityTableData>(id) is null) AnimMgr.ShowThirdLevelTip(Literal.Of("活动Id不存在"));
        else if (DebugUI.IsLoggedIn) DebugGetActivityData(id).Forget();
    }

    static async Task DebugGetActivityData(int id)
    {
        InteractiveData<Network.DebugGetTriggerGiftPackDataResponse> reply = await GameNetMgr.SendAsync<Network.DebugGetTriggerGiftPackDataResponse>(
            (int)Cmd.CustomCmd.DebugGetTriggerGiftPackData, new Network.DebugGetTriggerGiftPackDataEvent { Id = (uint)id }, canRepeated: true);
        // A failed reply, or one without data, leaves the model untouched.
        if (reply is { successful: true, responseData.Data: { } gift }) CustomizeActivityModel.DebugLoadDisposablePackageData(gift);
    }
}
