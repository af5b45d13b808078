using System.Net.Http;
using System.Net.Sockets;
using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.HomeServerTests;

/// <summary>
/// Speaks to the server as the game does: reports are kept until their receipt comes and are repeated after the next login. What the
/// device keeps survives every loss of the line.
/// </summary>
sealed class ScriptedPlayer(Func<string> address) : ISoakPlayer, IDisposable
{
    readonly Encoder encoder = new();
    readonly SortedDictionary<int, (int Command, IMessage Message)> stored = [];
    readonly Queue<PackageBody> arrived = [];
    Decoder decoder = new();
    Socket? socket;
    Network.GenerateTokenResponse? account;
    int flow = 1;
    int reportFlow;

    /// <summary>For everybody who asks a server of this machine, whatever proxy leads out of it.</summary>
    public static HttpClient Web { get; } = new(new SocketsHttpHandler { UseProxy = false });

    public uint UserId => account!.UserId;

    public string Token => account!.Token;

    public Network.GetVersionControlResponse Version { get; private set; } = new();

    /// <summary>Reports without a receipt so far.</summary>
    public int Unanswered => stored.Count;

    /// <summary>Milliseconds for which he waits on a line that takes nothing.</summary>
    public int SendTimeout { get; init; } = 60_000;

    /// <summary>Number of the next report; rolls are seeded with it.</summary>
    public int ReportFlow => reportFlow;

    public static T Post<T>(string address, IMessage message, string? token = null) where T : IMessage<T>, new()
    {
        using HttpRequestMessage request = new(HttpMethod.Post, address) { Content = new ByteArrayContent(message.ToByteArray()) };
        if (token is not null) request.Headers.Authorization = new("Bearer", token);
        using HttpResponseMessage reply = Web.Send(request);
        reply.EnsureSuccessStatusCode();
        using MemoryStream body = new();
        reply.Content.ReadAsStream().CopyTo(body);
        return Messages.Parse<T>(body.ToArray());
    }

    /// <summary>The whole road from the version check to the village.</summary>
    public Network.GetLoginDataResponse Login()
    {
        Hang();
        Version = Network.GetVersionControlResponse.Parser.ParseJson(Web.GetStringAsync(address() + "/api/v1/tool/checkVersion/?version=1&format=json").Result);
        account ??= Post<Network.GenerateTokenResponse>(Version.Connect.Server.WebAddress + "/api/v1/token/generate",
            new Network.GenerateTokenEvent { Nickname = "Test" });
        Connect();
        var login = Ask<Network.TokenLoginResponse>(Cmd.LoginCmd.TokenLoginRequest,
            new Network.TokenLoginEvent { UserId = account.UserId, Token = account.Token, Identity = "||||device|" });
        if (login.Code != Network.TokenLoginResponse.Types.Code.Success) throw new InvalidOperationException($"Login refused: {login}");
        Ask<Network.ServerTimeResponse>(Cmd.AccessCmd.GetTimeRequest);
        reportFlow = Ask<Network.GetSaveIndexResponse>(Cmd.GameSerCmd.GetSaveIndex).SaveIndex + 2;
        Repeat();
        return Ask<Network.GetLoginDataResponse>(Cmd.GameSerCmd.GetGameInfo);
    }

    public void Connect()
    {
        string[] place = Version.Connect.Server.GameAddress.Split(':');
        socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 60_000, SendTimeout = SendTimeout };
        socket.Connect(place[0], int.Parse(place[1]));
        decoder = new Decoder();
        arrived.Clear();
    }

    /// <summary>Stored first, then sent: a report that doesn't get through goes out after the next login.</summary>
    public void Report(Enum command, IMessage message)
    {
        int number = reportFlow;
        reportFlow += 2;
        stored[number] = (Convert.ToInt32(command), message);
        if (socket is null) return;
        try
        {
            Send(encoder.Encode(PackageHeader.GetMsgHeader(Convert.ToInt32(command), number), message));
        }
        catch (SocketException)
        {
            Hang();
        }
    }

    public T Ask<T>(Enum command, IMessage? message = null) where T : IMessage<T>, new()
    {
        int number = flow;
        flow += 2;
        Send(encoder.Encode(PackageHeader.GetMsgHeader(Convert.ToInt32(command), number), message));
        PackageBody reply = Await(number);
        if (reply.responseCode != 0) throw new InvalidOperationException($"{command} refused with {reply.responseCode}");
        return Messages.Parse<T>(reply.data);
    }

    /// <summary>What the server has said unasked, up to its last answer.</summary>
    public T[] Pushed<T>(Enum command) where T : IMessage<T>, new() =>
        [.. arrived.Where(frame => frame.cmd == Convert.ToInt32(command)).Select(frame => Messages.Parse<T>(frame.data))];

    /// <summary>Waits until everything reported has its receipt.</summary>
    public void Settle()
    {
        while (stored.Count > 0) Receive();
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0) bytes = bytes[socket!.Send(bytes)..];
    }

    /// <summary>A frame of a report as it would leave, for those who mean to spoil it.</summary>
    public byte[] FrameOf(Enum command, IMessage message, int number) => encoder.Encode(PackageHeader.GetMsgHeader(Convert.ToInt32(command), number), message);

    /// <summary>Keeps the report like any other, but only so many of its bytes get out before the line breaks.</summary>
    public void ReportInPart(Enum command, IMessage message, int bytes)
    {
        byte[] frame = FrameOf(command, message, reportFlow);
        stored[reportFlow] = (Convert.ToInt32(command), message);
        reportFlow += 2;
        if (socket is not null) Send(frame.AsSpan(0, Math.Min(bytes, frame.Length)));
        Hang();
    }

    /// <summary>Whether the server has ended the line.</summary>
    public bool IsCutOff()
    {
        try
        {
            while (true) Receive();
        }
        catch (SocketException e)
        {
            return e.SocketErrorCode != SocketError.TimedOut;
        }
    }

    public void Hang()
    {
        socket?.Dispose();
        socket = null;
    }

    public void Dispose() => Hang();

    /// <summary>Sends again what the server has not seen; what it has is forgotten, and so is whatever follows a gap.</summary>
    void Repeat()
    {
        (int Number, int Command, IMessage Message)[] rows = [.. stored.Select(row => (row.Key, row.Value.Command, row.Value.Message))];
        stored.Clear();
        foreach ((int number, int command, IMessage message) in rows)
        {
            if (number != reportFlow) continue;
            stored[number] = (command, message);
            reportFlow += 2;
            Send(encoder.Encode(PackageHeader.GetMsgHeader(command, number), message));
        }

        Settle();
    }

    PackageBody Await(int number)
    {
        while (true)
        {
            for (int i = arrived.Count; i > 0; i--)
            {
                PackageBody frame = arrived.Dequeue();
                if (frame.flow == number) return frame;
                arrived.Enqueue(frame);
            }

            Receive();
        }
    }

    void Receive()
    {
        byte[] buffer = new byte[1 << 16];
        int count = socket!.Receive(buffer);
        if (count == 0) throw new SocketException((int)SocketError.ConnectionReset);
        foreach (PackageBody frame in decoder.Decode(buffer.AsSpan(0, count)))
            if (frame.flow % 2 != 0 || !stored.Remove(frame.flow)) arrived.Enqueue(frame);
    }
}
