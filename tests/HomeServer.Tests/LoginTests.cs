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

    [Fact]
    public void A_deleted_account_is_gone()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        ScriptedPlayer.Post<Network.DeleteAccountEvent>(home.Address + "/api/v1/account/delete", new Network.DeleteAccountEvent { Token = player.Token });
        player.Send(player.FrameOf(Cmd.GameSerCmd.GetGameInfo, new Network.DeleteAccountEvent(), 1));
        Assert.True(player.IsCutOff());
        Assert.Empty(Directory.GetFiles(home.Folder, "*.village", SearchOption.AllDirectories));
        Assert.Throws<InvalidOperationException>(() => player.Login());
        Assert.Empty(home.Log);
    }
}
