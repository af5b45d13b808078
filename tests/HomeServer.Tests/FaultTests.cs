/*
 * Puts a home server through repeated, cut, senseless and unwelcome traffic and checks that
 * players lose and gain nothing by it. Most tests send through ScriptedPlayer, using FrameOf and
 * Send where a frame must be repeated or spoiled, or raw sockets where a request must stay
 * unfinished. The proof is usually the next login, where a new player has 500 gold and a sold
 * pebble makes it 501. Soak and Feud deal out longer runs of faults and collect the differences
 * they find.
 */
using System.Net;
using System.Net.Sockets;
using Ravok.HomeServer;
using static Cmd.GameSerCmd;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Broken lines, lost answers and strangers.</summary>
public class FaultTests
{
    const int Pebble = 110101;

    [Fact]
    public void A_report_counts_once_however_often_it_comes()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        (int X, int Y)[] pebbles = player.Login().Where(Pebble);
        Network.SaleObjectEvent sale = new() { SaleObject = At(pebbles[0], Pebble) };
        // Built before the report goes out, so it bears the same number as the report and arrives
        // later as its repeat.
        byte[] frame = player.FrameOf(SaleObject, sale, player.ReportFlow);
        player.Report(SaleObject, sale);
        player.Settle();
        player.Send(frame);
        // One sale brings 1 gold; had the repeat counted, there would be 502.
        Assert.Equal(501, player.Login().Gold());

        // One that skips a number would leave a hole for good: the line ends, and the game begins again where the server stands.
        player.Send(player.FrameOf(SaleObject, new Network.SaleObjectEvent { SaleObject = At(pebbles[1], Pebble) }, player.ReportFlow + 2));
        Assert.True(player.IsCutOff());
        // The pebble of the skipped number was not sold.
        Assert.Equal(501, player.Login().Gold());
    }

    /// <summary>The good answer to an order is empty too, so a handler that fails must not send one. A list may be missing.</summary>
    [Fact]
    public void A_failed_order_does_not_look_granted()
    {
        using Home home = new(options => options with { MoreFeatures = [new Handovers()] });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Assert.Null(player.Ask<Network.GetMaterialResponse>(Handovers.Command.List).Material);
        // Sent as a bare frame, since no answer is expected: the line must end instead.
        player.Send(player.FrameOf(Handovers.Command.Order, new Network.GetMaterialResponse(), 9001));
        Assert.True(player.IsCutOff());
        Assert.Equal(500, player.Login().Gold());
    }

    /// <summary>A short turn of what bench/ does a thousand times.</summary>
    [Fact]
    public void Nothing_is_lost_or_doubled_when_lines_and_servers_break()
    {
        using Home home = new(options => options with { MoreFeatures = [new Handovers()] });
        using ScriptedPlayer player = home.NewPlayer(), friend = home.NewPlayer();
        // The fixed seed makes each run deal the same faults. Soak gets the restart as well, so it
        // can break the server between or during its steps.
        Soak soak = new(player, friend, home.Restart, seed: 1);
        for (int i = 0; i < 60; i++) soak.Fault();
        Assert.Empty(soak.Differences);
        // The failures that the test itself provokes are logged with this excuse; another line in
        // the log would be a real error.
        Assert.All(home.Log, line => Assert.Contains(Handovers.Excuse, line));
    }

    /// <inheritdoc cref="Nothing_is_lost_or_doubled_when_lines_and_servers_break"/>
    [Fact]
    public void Each_raid_is_paid_and_suffered_once_when_lines_and_servers_break()
    {
        using Home home = new(options => options with { StartLevel = 14, MoreFeatures = [new Windfall()] });
        using ScriptedPlayer one = home.NewPlayer(), other = home.NewPlayer();
        // The two players raid each other. They start at level 14 here, and unlike in the test
        // above the log must stay empty.
        Feud feud = new(home.Tables, one, other, home.Restart, seed: 1);
        for (int i = 0; i < 60; i++) feud.Fault();
        Assert.Empty(feud.Differences);
        Assert.Empty(home.Log);
    }

    /// <summary>A game takes an empty answer for a yes: a letter would be gone, and a new player would be number 0.</summary>
    [Theory]
    [InlineData("GET /api/v1/tool/checkVersion/ HTTP/1.1\r\n")]
    [InlineData("POST /api/v1/token/generate HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 9\r\n\r\nhalf")]
    public void A_server_that_ends_says_yes_to_nobody(string half)
    {
        using Home home = new();
        using Socket line = new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
        line.Connect(IPEndPoint.Parse(new Uri(home.Address).Authority));
        // The first half lacks the empty line that ends the headers; the second promises nine
        // bytes and sends four. Neither may be answered.
        line.Send(System.Text.Encoding.ASCII.GetBytes(half));
        // A whole request on another line is served meanwhile, so the half one is waiting at a
        // working server when the end comes.
        Assert.Equal(HttpStatusCode.OK, Web(home, "/api/v1/tool/announcement"));
        home.Restart();
        byte[] answer = new byte[1000];
        int length = 0;
        // A line that ends may show as zero bytes or as a reset, and both leave the length at 0. A
        // wait of 60 seconds without either throws another error and fails the test.
        try
        {
            length = line.Receive(answer);
        }
        catch (SocketException e) when (e.SocketErrorCode == SocketError.ConnectionReset)
        {
        }

        Assert.Equal("", System.Text.Encoding.ASCII.GetString(answer, 0, length));
    }

    /// <summary>The line may cut a request anywhere, and its headers may be spelled in capitals or not.</summary>
    [Fact]
    public void A_web_request_that_comes_in_pieces_is_answered()
    {
        using Home home = new();
        using Socket line = new(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000, NoDelay = true };
        line.Connect(IPEndPoint.Parse(new Uri(home.Address).Authority));
        // The cuts fall within the path, between the two characters of a line end, within the
        // empty line and within the body of two bytes. NoDelay keeps the system from holding small
        // pieces back to join them.
        foreach (string part in (string[])["POST /api/v1/tok", "en/generate HTTP/1.1\r", "\nhost: localhost\r\nCONTENT-LENGTH: 2\r\n\r", "\n\x08", "\x01"])
            line.Send(System.Text.Encoding.ASCII.GetBytes(part));
        using StreamReader answer = new(new NetworkStream(line));
        Assert.Equal("HTTP/1.1 200 OK", answer.ReadLine());
    }

    [Fact]
    public void Only_the_owner_of_a_token_gets_in()
    {
        using Home home = new();
        using ScriptedPlayer owner = home.NewPlayer(), stranger = home.NewPlayer();
        owner.Login();
        stranger.Login();
        // Hanging up and connecting again gives a line on which nobody has logged in yet.
        stranger.Hang();
        stranger.Connect();
        Network.TokenLoginEvent forged = new() { UserId = owner.UserId, Token = "guess" };
        Assert.NotEqual(Network.TokenLoginResponse.Types.Code.Success, stranger.Ask<Network.TokenLoginResponse>(Cmd.LoginCmd.TokenLoginRequest, forged).Code);
        // Without a login there is no village to ask for.
        stranger.Send(stranger.FrameOf(GetGameInfo, new Network.TokenLoginEvent(), 9));
        Assert.True(stranger.IsCutOff());

        // The web door must refuse the wrong token as the game's door does.
        HttpStatusCode renewal = Web(home, "/api/v1/token/renew", new Network.RenewTokenEvent { UserId = owner.UserId, Token = "guess" });
        Assert.NotEqual(HttpStatusCode.OK, renewal);
        // The dots are percent-encoded: the path tries to climb out of the updates to the save.
        Assert.NotEqual(HttpStatusCode.OK, Web(home, "/updates/%2e%2e/world.db"));
    }

    [Fact]
    public void Garbage_hurts_only_its_sender()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer(), vandal = home.NewPlayer();
        (int X, int Y) pebble = player.Login().Where(Pebble)[0];
        vandal.Login();
        Random chance = new(1);
        // A readable frame is the base, so that many spoiled ones stay close enough to valid to
        // get past the first checks.
        byte[] valid = vandal.FrameOf(MergeObject, new Network.MergeObjectEvent { AddObject = { Thing(Pebble, 4, 4) } }, 1);
        for (int i = 0; i < 300; i++)
        {
            byte[] frame = [.. valid];
            // Every third frame is noise from end to end. Then, in all of them, one to five bytes
            // are overwritten.
            if (i % 3 == 0) chance.NextBytes(frame);
            for (int flips = chance.Next(1, 6); flips > 0; flips--) frame[chance.Next(frame.Length)] = (byte)chance.Next(256);
            try
            {
                vandal.Send(frame);
                if (i % 10 == 9) vandal.Connect();
            }
            catch (SocketException)
            {
                // The server may have ended the line over an earlier frame, so a failed send just
                // begins a new one.
                vandal.Connect();
            }
        }

        // Absurd but readable requests are answered, and the player plays on.
        player.Report(MoveObject, new Network.MoveObjectEvent { MoveList = { Move(Pebble, pebble, (900, 900)), Move(1, 2, 3, 4, 5) } });
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(99, 4, 4) } });
        // The pebble is sold from its first cell, so the 501 below also shows that the move to
        // (900, 900) did not take it away.
        player.Report(SaleObject, new Network.SaleObjectEvent { SaleObject = At(pebble, Pebble) });
        Assert.Equal(501, player.Login().Gold());
    }

    /// <summary>Answers that nobody takes must neither fill the server's memory nor keep others waiting.</summary>
    [Fact]
    public void A_game_that_never_listens_stalls_only_itself()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer(), deaf = new(() => home.Address) { SendTimeout = 1_000 };
        deaf.Login();
        byte[] question = deaf.FrameOf(GetGameInfo, new Network.TokenLoginEvent(), 1);
        // Questions are sent and no answer is read. Once the server stops taking more, the buffers
        // fill and a send waits past its one second. A server that went on reading would let all
        // million through, and nothing would be thrown.
        SocketException stalled = Assert.Throws<SocketException>(() =>
        {
            for (int i = 0; i < 1_000_000; i++) deaf.Send(question);
        });
        Assert.Equal(SocketError.TimedOut, stalled.SocketErrorCode);
        // Another player is still served while the deaf one's line is stuck.
        Assert.Equal(1u, player.Login().Base.Level);
    }

    [Fact]
    public async Task Who_comes_while_no_more_files_can_be_opened_is_followed_by_others()
    {
        using Home home = new();
        // The first guest meets the error of a system without free sockets; later ones get a line
        // that answers at once.
        int came = 0;
        using Gate gate = new(home.World, [], socket =>
            ++came == 1 ? throw new SocketException((int)SocketError.TooManyOpenSockets) : new WebLine(socket, line => line.Send(WebReply.Missing)));
        gate.Open();
        foreach (bool isServed in (bool[])[false, true])
        {
            using TcpClient guest = new();
            await guest.ConnectAsync(gate.Place);
            // Reading 0 bytes means that the line was closed without a word, as for the first
            // guest. The second must get something.
            Assert.Equal(isServed, await guest.GetStream().ReadAsync(new byte[9]) > 0);
        }

        // The failure is told once, and the second guest adds nothing.
        Assert.Single(home.Log);
    }

    [Fact]
    public void Strangers_fill_neither_the_disk_nor_the_lines()
    {
        const string Register = "/api/v1/token/generate", Write = "/api/v1/tool/feedback";
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // A request that names a web page as its origin is refused, even for an account that would
        // otherwise be given.
        Assert.Equal(HttpStatusCode.Forbidden, Web(home, Register, new Network.GenerateTokenEvent(), origin: "https://page.example"));
        Assert.Equal(HttpStatusCode.Forbidden, Web(home, Write, Letter(player.UserId, 100_000)));
        // Letters of a permitted length are limited in sum: of thirty, some are taken, but not
        // more than twenty.
        Assert.InRange(Enumerable.Range(0, 30).Count(_ => Web(home, Write, Letter(player.UserId, 10_000)) == HttpStatusCode.OK), 5, 20);
        Assert.Equal(["0.jsonl"], Directory.GetFiles(Path.Combine(home.Folder, "feedback")).Select(Path.GetFileName));
        player.Report(UpdateNickname, new Network.UpdateNicknameEvent { Nickname = new('x', 500_000) });
        // A name of half a million letters is not taken over, and the old one stays.
        Assert.Equal("Test", player.Login().Base.Nickname);
        Assert.Equal(HttpStatusCode.Forbidden, Web(home, "/api/v1/token/renew", new Network.RenewTokenEvent { UserId = player.UserId + 1 }));
        // The clock goes on an hour before each round of 25 tries, so the limit of each hour
        // begins anew.
        int[] madeEachHour = [.. Enumerable.Range(0, 6).Select(_ =>
        {
            home.Clock.Ahead += TimeSpan.FromHours(1);
            return Enumerable.Range(0, 25).Count(_ => Web(home, Register, new Network.GenerateTokenEvent()) == HttpStatusCode.OK);
        })];
        // Twenty an hour, until the total is reached: 4 × 20 + 19 = 99, and the player made at the
        // start is the hundredth. After that another hour helps no more.
        Assert.Equal([20, 20, 20, 20, 19, 0], madeEachHour);

        // The game's door and the web's door are tried in turn with 200 lines that say nothing.
        foreach (string place in (string[])[player.Version.Connect.Server.GameAddress, new Uri(home.Address).Authority])
        {
            List<Socket> silent = [.. Enumerable.Range(0, 200).Select(_ => new Socket(SocketType.Stream, ProtocolType.Tcp))];
            silent.ForEach(line => line.Connect(IPEndPoint.Parse(place)));
            // The player must get in while the silent lines are still held.
            Assert.Equal(1u, player.Login().Base.Level);
            // A line that the server closed becomes readable, so those counted here are still
            // open. Some may stay, but no more than 128.
            Assert.InRange(silent.Count(line => !line.Poll(0, SelectMode.SelectRead)), 1, 128);
            silent.ForEach(line => line.Dispose());
        }

        static Network.FeedbackRequest Letter(uint from, int length) => new() { UserId = from, Data = new() { Content = new('x', length) } };
    }

    [Theory]
    [InlineData(false, 500)]
    [InlineData(true, 600)]
    public void Developer_commands_work_only_for_developers(bool forDevelopers, int gold)
    {
        using Home home = new(options => options with { ForDevelopers = forDevelopers });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // The answer is not looked at; only the gold at the next login tells whether the command
        // did anything: 500 + 100 for developers, 500 for others.
        player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Add = Of(Data.Variable.Money, 100) });
        Assert.Equal(gold, player.Login().Gold());
    }

    /// <summary>
    /// Without a body it asks with GET, with one it posts. The origin is sent only when given, as
    /// games send none in these tests.
    /// </summary>
    static HttpStatusCode Web(Home home, string path, Google.Protobuf.IMessage? body = null, string? origin = null)
    {
        using HttpRequestMessage request = new(body is null ? HttpMethod.Get : HttpMethod.Post, new Uri(home.Address + path));
        if (origin is not null) request.Headers.Add("Origin", origin);
        if (body is not null) request.Content = new ByteArrayContent(Google.Protobuf.MessageExtensions.ToByteArray(body));
        using HttpResponseMessage reply = ScriptedPlayer.Web.Send(request);
        return reply.StatusCode;
    }
}
