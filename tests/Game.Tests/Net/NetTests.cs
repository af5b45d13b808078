/*
 * Tests the game's network transporter over real sockets, and at the end the raw SocketServer and
 * SocketClient beneath it. A Peer plays the server with a function that turns a request into reply
 * bytes, or null for silence. Connect opens the connection, Send registers a callback, and frames
 * of the loop run game.Update, which delivers answers. Losses are collected in a shared list, so a
 * test can check the type, the code and that a loss was reported once.
 */
using System.Diagnostics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Wire;

namespace Ravok.GameTests;

public class NetTests : GameTest
{
    /// <summary>
    /// A reply carries the command of its request plus one, which is why further requests below use
    /// Login + 2 and Login + 4.
    /// </summary>
    const int Login = (int)Cmd.LoginCmd.TokenLoginRequest;
    const int Push = 0x1112;

    readonly NetworkTransproter_Game game = new("游戏服", (int)Cmd.AccessCmd.HeartRequest);
    readonly List<(DisconnectionType, int)> losses = [];

    public NetTests()
    {
        game.Event_OnClientDisconnected += (type, code) => losses.Add((type, code));
        Loop.BeforeUpdate += game.Update;
    }

    public override void Dispose()
    {
        // Closed before the base class cleans up, so that no open socket outlives its test.
        game.client.CloseSliently();
        base.Dispose();
    }

    void Connect(Peer peer, string host = "127.0.0.1")
    {
        // Taken before connecting, because a test may connect to the same peer several times and
        // must wait for the new caller.
        int before = peer.Callers;
        game.StartConnect(host, peer.Port);
        Until(() => game.client.State == SocketState.Connected, "connected");
        // Without a frame, in which the first heartbeat would leave.
        Assert.True(SpinWait.SpinUntil(() => peer.Callers > before, 60_000));
    }

    [Fact]
    public void Replies_find_their_requests_and_pushes_their_handlers()
    {
        using Peer peer = new(request => request.cmd switch
        {
            Login =>
            [
                .. Peer.Frame(Push, request.flow, new Network.EmergencyAnnouncementResponse()),
                .. Peer.Reply(request, new Network.TokenLoginResponse { IsSameDevice = true })
            ],
            _ => Peer.Reply(request)
        });
        // Uses a host name, so that name resolution is covered along with the connection.
        Connect(peer, "localhost");

        List<string> heard = [];
        game.RegisterServerPushMessage(Push, data => heard.Add($"push {data.sendCMD:x} {data.responseCMD:x}"), null, "");
        // The first handler for a command stays; this second registration must never be heard.
        game.RegisterServerPushMessage(Push, _ => heard.Add("second registration"), null, "");
        game.Send<Network.TokenLoginResponse>(Login, new Network.TokenLoginEvent(),
            data => heard.Add($"reply {data.successful} {data.responseData!.IsSameDevice} {data.paraml}"), 7, "", false);
        // The login above is still unanswered, so a send that may not repeat is refused with null.
        Assert.Null(game.Send(Login, null, null, null, "", canRepeated: false));
        // The exception in this callback must neither keep the next answer from its caller nor
        // leave its own command marked as busy.
        Assert.NotNull(game.Send(Login + 2, null, _ => throw new InvalidOperationException("a feature's fault"), null, "", canRepeated: true));
        game.Send(Login + 4, null, _ => heard.Add("last"), null, "", canRepeated: true);

        Until(() => heard.Count == 3, "three callbacks");
        // The peer puts the push before the reply, and the callbacks keep that order. A push
        // reports its own command as the response and the one below it as the request.
        Assert.Equal([$"push {Push - 1:x} {Push:x}", "reply True True 7", "last"], heard);
        Assert.False(game.TheCmdIsInteracting(Login));
        Assert.False(game.TheCmdIsInteracting(Login + 2));
        // Four flows for three accepted sends and one heartbeat: the refused send used up no
        // number.
        Assert.Equal([1, 3, 5, 7], peer.Requests.Select(r => r.flow));
        Assert.Empty(losses);
    }

    [Fact]
    public void A_request_made_without_a_connection_does_not_block_its_command_on_the_next()
    {
        using Peer peer = new(request => Peer.Reply(request));
        // There is no connection yet, so this send fails; it must not leave the command marked as
        // running, or the one below would return null.
        game.Send(Login, null, null, null, "", canRepeated: false);
        Connect(peer);

        bool answered = false;
        Assert.NotNull(game.Send(Login, null, _ => answered = true, null, "", canRepeated: false));
        Until(() => answered, "answered");
    }

    [Theory]
    [InlineData(28, DisconnectionType.ServerReplyError, 28)]
    [InlineData(11, DisconnectionType.SocketException, -1)]
    [InlineData(-6, DisconnectionType.SocketException, -1)]
    public void Rejected_request_reaches_its_caller_then_closes_the_connection(short code, DisconnectionType type, int reported)
    {
        using Peer peer = new(request => request.cmd == Login ? [.. Peer.Reply(request, code: code), .. Peer.Frame(Login + 3, request.flow + 2)] : null);
        Connect(peer);
        List<bool> answers = [];
        game.Send(Login, null, data => answers.Add(data.successful), null, "", true);
        game.Send(Login + 2, null, _ => answers.Add(true), null, "", true);
        Until(() => losses.Count > 0, "closed");
        // The rejected caller hears of its failure, while the answer behind the rejection is no
        // longer delivered.
        Assert.Equal([false], answers);
        // Code 28 is passed on as a server error, while 11 and -6 count as a socket failure and
        // are reported as -1.
        Assert.Equal([(type, reported)], losses);
    }

    [Fact]
    public void Caller_that_accepts_a_rejection_keeps_the_connection()
    {
        using Peer peer = new(request => Peer.Reply(request, code: 382));
        Connect(peer);
        bool done = false;
        // By setting successful, the callback marks the rejection as dealt with, and the
        // transporter reads that after the call.
        game.Send(Login, null, data => done = data.successful = true, null, "", true);
        Until(() => done, "answered");
        // Gives a wrongly started close the time to show up.
        Loop.Advance(1);
        Assert.Empty(losses);
    }

    [Fact]
    public void Silence_closes_after_the_third_period()
    {
        using Peer peer = new(request => request.flow == 1 ? Peer.Reply(request, code: 1) : null);
        Connect(peer);
        Until(() => Console.Any(l => l.Contains("的心跳")), "first heartbeat answered");
        Loop.Advance(88);
        Assert.Equal(SocketState.Connected, game.client.State);
        // The connection still stands at 88 and is gone by 92, which brackets the end of the third
        // period.
        Loop.Advance(4);
        Assert.Equal([(DisconnectionType.HeartbeatStopped, -5)], losses);
        // The peer notes requests on its own time, so the wait is in real time and not in frames
        // of the loop.
        Assert.True(SpinWait.SpinUntil(() => peer.Requests.Count >= 3, 60_000));
        Assert.Equal([1, 3, 5], peer.Requests.Select(r => r.flow).Take(3));
    }

    [Theory]
    [InlineData("no.such.host.invalid", 80)]
    [InlineData("", 0)]
    [InlineData("127.0.0.1", 1)]
    [InlineData("127.0.0.1", 99999)]
    public void Unreachable_server_is_reported_without_keeping_the_game_waiting(string host, int port)
    {
        // A busy machine may halt the test for a while, but not in each of ten tries.
        TimeSpan shortest = TimeSpan.MaxValue;
        for (int i = 0; i < 10 && shortest.TotalMilliseconds > 100; i++)
        {
            losses.Clear();
            Stopwatch watch = Stopwatch.StartNew();
            game.StartConnect(host, port);
            // Measures the call itself and not the wait for the loss. One try of at most 100 ms
            // ends the loop.
            shortest = watch.Elapsed < shortest ? watch.Elapsed : shortest;
            Until(() => losses.Count > 0, "loss reported");
            // Every failed try reports exactly one loss, even if the address was unusable from the
            // start.
            Assert.Equal([(DisconnectionType.SocketException, -1)], losses);
            Assert.Equal(SocketState.Closed, game.client.State);
        }

        Assert.InRange(shortest.TotalMilliseconds, 0, 100);
    }

    [Fact]
    public void Half_a_frame_of_a_lost_connection_does_not_reach_the_next()
    {
        using Peer peer = new();
        Connect(peer);
        // The first 20 bytes are less than the frame, so the client is left waiting for the rest
        // when the connection goes.
        peer.Say(Peer.Frame(Push, 1, new Network.EmergencyAnnouncementResponse { Announcement = new() { Content = "lost" } })[..20]);
        Loop.Advance(0.1f);
        Thread.Sleep(50);
        peer.CutAll();
        Until(() => losses.Count == 1, "lost");
        // Without dropping the old remainder, the bytes of the next connection would be read as
        // the end of the lost frame.
        game.Clear();
        Connect(peer);
        bool answered = false;
        game.Send(Login, null, _ => answered = true, null, "", true);
        Until(() => answered, "answered on the new connection");
    }

    [Fact]
    public void Unreadable_body_fails_its_caller_and_nobody_else()
    {
        using Peer peer = new(
            request => new Encoder().Encode(PackageHeader.GetMsgHeader(request.cmd + 1, request.flow), request.cmd == Login ? [0xFF, 0xFF, 0xFF] : []));
        Connect(peer);
        List<bool> answers = [];
        game.Send<Network.TokenLoginResponse>(Login, null, data => answers.Add(data.successful), null, "", true);
        game.Send<Network.TokenLoginResponse>(Login + 2, null, data => answers.Add(data.successful), null, "", true);
        Until(() => answers.Count == 2, "both answered");
        Assert.Equal([false, true], answers);
        Assert.Empty(losses);
    }

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        using Peer peer = new(request => Peer.Reply(request, new Network.RenewTokenResponse { Token = "s3cret" }, (short)(request.flow == 3 ? 1 : 0)));
        Connect(peer);
        int answers = 0;
        game.Send<Network.RenewTokenResponse>(Login, new Network.TokenLoginEvent { Token = "s3cret", UserId = 42 }, _ => answers++, null, "", true);
        game.Send<Network.RenewTokenResponse>(Login, new Recharge.VerificationEvent { Receipt = "s3cret" }, _ => answers++, null, "", true);
        Until(() => answers == 2, "answered");
        // Proves that the request was logged at all; otherwise the check below would pass on an
        // empty log.
        Assert.Contains(Console, line => line.Contains("\"userId\":42"));
        Assert.DoesNotContain(Console, line => line.Contains("s3cret"));
    }

    [Fact]
    public void Log_shows_what_a_message_says_and_stops_in_time()
    {
        Network.GetLoginDataResponse village = new() { Game = new() { Camp = new() { GridData = new() } } };
        for (uint i = 0; i < 1000; i++)
            village.Game.Camp.GridData.Grid[i] = new() { Coordinate = new() { X = i }, Entity = new() { Id = 100101, Tap = new() { Count = -1 } } };
        // The first cell has X = 0, which is left out as a default value, while the second shows
        // it.
        Assert.StartsWith("""{"game":{"camp":{"gridData":{"grid":{"0":{"coordinate":{},"entity":{"id":100101,"tap":{"count":-1}}},"1":{"coordinate":{"x":1}""",
            MessageText.Of(village));
        // A thousand cells would run far beyond this, so the upper bound shows that the text is
        // cut off.
        Assert.InRange(MessageText.Of(village).Length, 1000, 2100);
        // Enum values appear by name, and quotes and line breaks are escaped, so a message stays
        // on one log line.
        Assert.Equal("""{"channel":"World","content":"a\"b\nc"}""",
            MessageText.Of(new Data.ChatBroadcastData { Channel = Data.ChatChannel.World, Content = "a\"b\nc" }));
    }

    [Fact]
    public void Hostile_peers_neither_crash_nor_hang_the_game()
    {
        // The fixed seed repeats the same bytes on each run.
        Random random = new(1);
        using Peer peer = new(request => null);
        for (int round = 0; round < 60; round++)
        {
            losses.Clear();
            Connect(peer);
            for (int flow = 0; flow < 3; flow++) game.Send<Network.GetLoginDataResponse>(0x3001, null, null, null, "", true);
            byte[] noise = new byte[random.Next(1, 3000)];
            random.NextBytes(noise);
            // Game.Flow is the number for the next request, so two less is the latest one sent.
            // Half of the frames also bear the matching reply command and so reach the real
            // parsing.
            byte[] header = Peer.Frame(random.Next(2) == 0 ? 0x3002 : random.Next(), game.Flow - 2, null, (short)random.Next(-2, 2));
            header[3] = (byte)random.Next(256);
            if (random.Next(4) == 0) header[0] = (byte)random.Next(256);
            peer.Say([.. header, .. noise]);
            Loop.Advance(0.05f);
            // Some noise leaves the client waiting for more bytes. Closing by hand makes each
            // round end in a loss.
            if (game.client.State == SocketState.Connected) game.CloseConnect(DisconnectionType.Test_AutoDisconnect);
            Until(() => losses.Count > 0, "closed");
            game.Clear();
        }
        Assert.DoesNotContain(Console, line => line.StartsWith("Exception"));

        // Nor does endless chatter fill the disk with log lines.
        losses.Clear();
        Connect(peer);
        peer.Say([.. Enumerable.Repeat(Peer.Frame(0x7777, 99), 5000).SelectMany(b => b)]);
        Until(() => losses.Count > 0, "given up");
        // Far fewer lines than the 5000 frames sent: the client gives up on the connection instead
        // of logging them all.
        Assert.InRange(Console.Count(line => line.Contains("收到未知的服务端数据")), 100, 1000);
    }

    [Fact]
    public void Connection_that_both_sides_use_as_bytes_keeps_their_order()
    {
        SocketServer server = new();
        server.ConnectionRequested += (_, peer) => server.Accept(peer);
        // The server sends back what it gets, so one comparison checks both directions.
        server.DataArrived += (_, bytes) => server.Send(bytes);
        // Port 0 lets the system choose a free one, which is read back from LocalPort below.
        server.Listen(0);
        SocketClient client = new();
        List<byte> heard = [];
        // Data arrives on another thread than the one that compares, so both sides take the lock.
        client.DataArrived += (_, bytes) => { lock (heard) heard.AddRange(bytes); };
        using ManualResetEventSlim connected = new();
        client.Connected += (_, _) => connected.Set();
        List<string> reasons = [];
        client.Disconnected += (_, reason) => reasons.Add(reason);
        client.Connect(new System.Net.IPEndPoint(System.Net.IPAddress.Loopback, server.LocalPort));
        Assert.True(connected.Wait(60_000));

        byte[] all = new byte[1_000_000];
        new Random(1).NextBytes(all);
        // A million bytes in pieces of 999 make 1001 full ones and a last one of a single byte.
        foreach (byte[] piece in all.Chunk(999)) client.Send(piece);
        Assert.True(SpinWait.SpinUntil(() => { lock (heard) return heard.Count == all.Length; }, 60_000));
        Assert.Equal(all, heard);

        client.Close("first");
        client.Close("second");
        // Checked without waiting, so Disconnected must be raised before Close returns; the second
        // close raises nothing.
        Assert.Equal(["first"], reasons);
        Assert.True(SpinWait.SpinUntil(() => server.State == SocketState.Closed, 60_000));
        Assert.Equal(-1, client.LocalPort);
    }
}
