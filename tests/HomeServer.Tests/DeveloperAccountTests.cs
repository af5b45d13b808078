/*
 * Knocks on the web paths for developers and checks who is let in. Status posts a message and
 * gives back the bare status code, so refusals can be compared. A server that is not for
 * developers answers NotFound on all four paths, while one that is answers Forbidden to those who
 * prove nothing.
 */
using System.Net;

namespace Ravok.HomeServerTests;

public sealed class DeveloperAccountTests
{
    const string Paths = "/api/v1/debug/";

    [Theory]
    [InlineData("getTokenByUserId")]
    [InlineData("getTokenByPlatform")]
    [InlineData("register")]
    [InlineData("login")]
    public void A_players_server_has_no_door_for_developers(string path)
    {
        using Home home = new(options => options with { ForDevelopers = false });
        // The same empty message serves for all four paths, since the answer must not depend on
        // the body.
        Assert.Equal(HttpStatusCode.NotFound, Status(home, path, new Network.DebugGetTokenEvent()));
    }

    [Fact]
    public void Nobody_becomes_a_neighbour_or_an_account_without_an_identifier()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Assert.Equal(HttpStatusCode.Forbidden, Status(home, "getTokenByUserId", new Network.DebugGetTokenEvent { UserId = 9_000_001 }));
        Assert.Equal(HttpStatusCode.Forbidden, Status(home, "getTokenByPlatform", new Network.GenerateTokenEvent()));
        // A real player's number is no account name, and no password comes with it.
        Assert.Equal(HttpStatusCode.Forbidden, Status(home, "login", new Network.DebugAccountLoginEvent { Account = $"{player.UserId}" }));
    }

    [Fact]
    public void A_reviewers_account_opens_to_its_password_alone()
    {
        using Home home = new();
        var made = ScriptedPlayer.Post<Network.DebugAccountRegisterResponse>(home.Address + Paths + "register", new Network.DebugAccountRegisterEvent());
        // The account has to be in the save, as both logins below come after the restart.
        home.Restart();
        Assert.Equal(HttpStatusCode.Forbidden, Status(home, "login", new Network.DebugAccountLoginEvent { Account = made.Account, Password = "guess" }));
        var reply = ScriptedPlayer.Post<Network.DebugAccountLoginResponse>(
            home.Address + Paths + "login", new Network.DebugAccountLoginEvent { Account = made.Account, Password = made.Password });
        // A token in the reply is not enough: the world must accept it for the very user that was
        // registered.
        Assert.NotNull(home.World.Change(() => home.World.Players.Login(made.Data.UserId, reply.Token)));
    }

    static HttpStatusCode Status(Home home, string path, Google.Protobuf.IMessage body)
    {
        using HttpRequestMessage request = new(HttpMethod.Post, new Uri(home.Address + Paths + path));
        request.Content = new ByteArrayContent(Google.Protobuf.MessageExtensions.ToByteArray(body));
        return ScriptedPlayer.Web.Send(request).StatusCode;
    }
}
