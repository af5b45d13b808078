/*
 * Tests the chat connection, which GameNetMgr runs beside the game connection. Each test connects
 * the game first through ConnectGame, then sets the chat address and starts the chat, while
 * Loop.BeforeUpdate drives both through GameNetMgr.Update. The retry test counts attempts by their
 * log line, so it depends on the wording of that line.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class ChatConnectionTests : GameTest
{
    const int Banned = (int)Cmd.ChatCmd.ChatBannedResponse;

    public ChatConnectionTests()
    {
        GameNetMgr.Initialize();
        new ChatNetModel().Initialize();
        Loop.BeforeUpdate += GameNetMgr.Update;
        PlayerModel.AccountData.token = "s3cret";
    }

    static void ConnectGame(Peer peer)
    {
        // Set to the current value so that Update sees no change of network, which would close the
        // connection.
        GameNetMgr.previousNetworkReachability = QZEngineCallNative.NetworkReachability;
        GameNetMgr.GameNetwork.StartConnect("127.0.0.1", peer.Port);
        Until(() => GameNetMgr.GameNetwork.client.State == SocketState.Connected, "game connected");
    }

    [Fact]
    public void Chat_logs_in_when_it_stands_and_learns_of_bans()
    {
        using Peer peer = new(request => Peer.Reply(request, new Network.ChatLoginResponse()));
        ConnectGame(peer);
        LaunchMgr.ChatServerAddress = $"127.0.0.1:{peer.Port}";
        GameNetMgr.StartConnectChatServer();
        Until(() => ChatNetModel.ChatLoginData != null, "logged in");
        // Game and chat talk to the same peer here, so the login is picked out by its command.
        Assert.Equal("s3cret", Network.ChatLoginEvent.Parser.ParseFrom(peer.Requests.First(r => r.cmd == (int)Cmd.ChatCmd.ChatLogin).data).Token);
        Assert.DoesNotContain(Console, line => line.Contains("s3cret"));

        Assert.False(ChatNetModel.IsBanned);
        peer.Say(Peer.Frame(Banned, 0, new Network.ChatBannedResponse { Data = new() { EndTime = TimerMgr.TimestampSecond + 3600 } }));
        Until(() => ChatNetModel.IsBanned, "banned");
        // A ban message without data lifts the ban, although the hour announced before has not
        // passed.
        peer.Say(Peer.Frame(Banned, 0, new Network.ChatBannedResponse()));
        Until(() => !ChatNetModel.IsBanned, "may speak again");
    }

    [Fact]
    public void Chat_that_cannot_be_reached_is_tried_again_after_growing_waits_while_the_game_connection_stands()
    {
        using Peer peer = new();
        ConnectGame(peer);
        LaunchMgr.ChatServerAddress = "127.0.0.1:1";
        int attempts() => Console.Count(line => line.Contains("开始连接聊天服务器"));
        GameNetMgr.StartConnectChatServer();
        // The bound of 800 rounds keeps the test finite if the retries stop before the fourth
        // attempt.
        for (int i = 0; i < 800 && attempts() < 4; i++) Pass(1);
        Assert.Equal(4, attempts());
        Assert.Equal(SocketState.Connected, GameNetMgr.GameNetwork.client.State);

        GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.HeartbeatStopped);
        // Lets the loss be handled before the count is taken, so that the long wait after it
        // measures retries alone.
        Loop.Advance(1);
        int before = attempts();
        Loop.Advance(600);
        Assert.Equal(before, attempts());
    }
}
