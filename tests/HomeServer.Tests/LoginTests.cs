using System.Diagnostics;

namespace Ravok.HomeServerTests;

public class LoginTests
{
    [Fact]
    public void A_new_player_finds_a_village_and_returns_to_it()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        Network.GetLoginDataResponse first = player.Login();

        Assert.Equal(1u, first.Base.Level);
        Assert.Equal(100u, first.Game.Camp.GridData.UnlockProgress.Land);
        Assert.Contains(first.Game.Camp.GridData.Grid.Values, cell => cell.Entity?.Id == 520301);
        Assert.Equal((500u, 50, 50u), (first.Game.Material.Money.Count, first.Game.Material.Diamond, first.Game.Material.Ap.Count));

        home.Restart();
        Assert.Equal(first.Game.Camp, player.Login().Game.Camp);
        Assert.Empty(home.Log);
    }
}
