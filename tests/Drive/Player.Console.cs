using Ravok.Desktop;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;
using Ravok.HomeServer;

namespace Ravok.Drive;

sealed partial class Player
{
    [Command("console-page")]
    IEnumerable<string> ConsolePage(int page) => (IsOpen("modelSelectDropDown") ? [] : Press("F1")).Concat(Choose("modelSelectDropDown", $"{page}"));

    [Command("console-pick")]
    IEnumerable<string> ConsolePick(int id) =>
        Scenes.FindComponents<AddArticleItem>().FirstOrDefault(row => row.Object.ActiveInHierarchy && row.Data.id == id) is { } found
        && PointerRouter.PointOf(found.selectedButton.Object) is { } point
            ? ClickAt(point)
            : throw new LineFailed($"the console's list does not show {id}");

    /// <summary>Lets time pass until the line is cut, and goes back into the village.</summary>
    [Command("console-reconnect")]
    IEnumerable<string> ConsoleReconnect()
    {
        const int Longest = 90;
        for (int second = 0; second < Longest && !IsOpen("ManualDisconnectUI"); second++)
            foreach (string moment in Pass(1)) yield return moment;
        foreach (string moment in Pass(6).Concat(Click("ManualDisconnectUI/reconnectButton")).Concat(Pass(1)).Concat(Enter())) yield return moment;
    }

    /// <summary>Types the id of the home server's first account, and binds that to an outside identifier.</summary>
    [Command("fill-in-account")]
    IEnumerable<string> FillInAccount(string path, string identifier)
    {
        World world = OwnServer.World!;
        return FillIn(path, world.Change(() =>
        {
            HomeServer.Player first = world.Players.Accounts[0];
            first.Account.PlatformIdentity = identifier;
            return $"{first.Id}";
        }));
    }

    /// <summary>Types the number of the other player who has an account on this server.</summary>
    [Command("fill-in-guest")]
    IEnumerable<string> FillInGuest(string path)
    {
        World world = OwnServer.World!;
        return FillIn(path, world.Change(() => $"{world.Players.Accounts.First(other => other.Id != PlayerModel.AccountData.userId).Id}"));
    }

    [Command("fill-in-last-battle")]
    IEnumerable<string> FillInLastBattle(string path) => FillIn(path, StagedBattle.LastPlayback(OwnServer.World!).Id);
}
