/*
 * Raises the last supplies of the agreed list by one each and opens the popup that announces them,
 * whose horizontal scroll position the "gains" subject then tells in hundredths.
 */
using System.Text.Json.Nodes;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>One more of so many different supplies, and the popup that says so.</summary>
    [Command("show-gains")]
    static void ShowGains(int count)
    {
        // A count of 3 takes the last three; one beyond the list's length throws.
        Data.Variable[] gained = Agreement.Supplies[^count..];
        foreach (Data.Variable supply in gained) Hold($"{supply}", ComUtil.GetSuppliesValue(supply) + 1);
        UIMgr.ShowUI<GainNewObjectUICtrl>()!.RefreshUI([.. gained.Select(supply => new Article((int)supply, 1))], null);
    }

    [Subject("gains")]
    static JsonNode Gains() =>
        new JsonObject { ["scrolled"] = (int)(100 * UIMgr.GetUI<GainNewObjectUICtrl>(true)!.scrollView.NormalizedPosition.X) };
}
