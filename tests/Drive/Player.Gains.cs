using System.Text.Json.Nodes;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>The popup of gains with so many different things, none of which is given.</summary>
    [Command("show-gains")]
    static void ShowGains(int count)
    {
        const int FirstStone = 110101;
        UIMgr.ShowUI<GainNewObjectUICtrl>()!.RefreshUI([.. Enumerable.Range(0, count).Select(i => new Article(FirstStone + 100 * i, 1))], null);
    }

    [Subject("gains")]
    static JsonNode Gains() =>
        new JsonObject { ["scrolled"] = (int)(100 * UIMgr.GetUI<GainNewObjectUICtrl>(true)!.scrollView.NormalizedPosition.X) };
}
