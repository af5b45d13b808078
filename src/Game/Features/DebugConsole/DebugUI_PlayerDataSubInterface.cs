/*
 * Offers the currencies that have a name in the table and sends a signed amount to the server as
 * an addition or a deduction. Local supplies change only in the callback of a successful exchange,
 * so a refusal leaves them as they were.
 */
namespace Ravok.Game;

/// <summary>The console's page that gives and takes any currency.</summary>
public sealed class DebugUI_PlayerDataSubInterface : Component
{
    [Authored] public Dropdown playerDataDropDowm = null!;
    [Authored] public InputField changePlayerDataInputField = null!;
    [Authored] public Button changePlayerDataButton = null!;

    /// <summary>
    /// In the same order as the dropdown's options, whose index selects from it.
    /// </summary>
    Data.Variable[] offered = [];

    protected override void OnCreated()
    {
        offered = [.. Enum.GetValues<Data.Variable>().Where(variable => NameOf(variable).Length > 0)];
        playerDataDropDowm.SetOptions(offered.Select(NameOf));
        changePlayerDataButton.Clicked += OnChangePlayerDataButtonClick;

        // A missing row or name gives an empty string, which keeps the variable out of the list.
        static string NameOf(Data.Variable variable) => TableDataMgr.Tables.Get<VariableTableData>((int)variable)?.variableName ?? "";
    }

    void OnChangePlayerDataButtonClick()
    {
        // int.MinValue is refused because Math.Abs would overflow on it.
        if (!DebugUI.IsLoggedIn || !int.TryParse(changePlayerDataInputField.Text, out int count) || count == int.MinValue) return;
        Data.Variable variable = offered[playerDataDropDowm.Value];
        Data.Material material = ComUtil.ConvertArticleToMaterial((int)variable, Math.Abs(count));
        // With -50 the message deducts 50, while the article kept for the callback still holds
        // -50.
        Network.DebugUpdateMaterialEvent change = count < 0 ? new() { Deduct = material } : new() { Add = material };
        GameNetMgr.Send(
            (int)Cmd.GameSerCmd.DebugUpdateMaterial, change, UpdateMaterialEventCallBack, new Article((int)variable, count), $"更改物资:{variable} count:{count}",
            canRepeated: true);
    }

    static void UpdateMaterialEventCallBack(InteractiveData exchange)
    {
        if (exchange.successful) ComUtil.ModifySupplies((Article)exchange.paraml!, ceilingJudge: false);
    }
}
