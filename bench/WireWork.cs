/*
 * Measures four things about the way between game and server, each as a row of description, result
 * and a fixed figure to hold it against. Measure yields the rows lazily, so a benchmark runs only
 * when its row is asked for. The two framing rows are pure computation, timed by Time. The other
 * two open a Line, a game connection to a loopback socket in this process, and push Frames frames
 * through it, one direction each. There a task plays the peer while the calling thread drives the
 * game, and the measurement ends when the counter heard reaches Frames.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Wire;

namespace Ravok.Bench;

/// <summary>What the way to the server costs: frames a second, and framing on top of what the messages cost anyway.</summary>
static class WireWork
{
    /// <summary>
    /// Has to stay a multiple of 500: Received sends 200,000 / 500 = 400 batches and waits for
    /// exactly this count, so a remainder cut off by the division would keep it waiting forever.
    /// </summary>
    const int Frames = 200_000;
    const int Push = 0x1112;

    public static IEnumerable<(string, string, string)> Measure()
    {
        Network.MergeObjectEvent merge = new()
        {
            RemoveList = { Enumerable.Range(0, 4).Select(i => new Data.CoordinateData { Coordinate = new() { X = 20 + (uint)i, Y = 31 }, Id = 100101 }) }
        };
        Network.TokenLoginEvent login = new() { Token = new('t', 180), Identity = "|||device|", Version = "1.0.0", Country = "CN", UserId = 100001 };
        yield return Framing("merge", merge, Network.MergeObjectEvent.Parser);
        yield return Framing("login", login, Network.TokenLoginEvent.Parser);
        yield return Received();
        yield return Sent();
    }

    static (string, string, string) Framing<T>(string name, T message, MessageParser<T> parser) where T : IMessage<T>
    {
        Encoder encoder = new();
        Decoder decoder = new();
        byte[] plain = message.ToByteArray(), frame = encoder.Encode(PackageHeader.GetMsgHeader(1, 1), message);
        // A quotient of two times for the same message, so 1.00 would mean that framing costs
        // nothing and 1.50 that it adds half of what protobuf takes.
        double write = Time(() => encoder.Encode(PackageHeader.GetMsgHeader(1, 1), message)) / Time(() => message.ToByteArray());
        double read = Time(() =>
        {
            foreach (PackageBody body in decoder.Decode(frame)) parser.ParseFrom(body.data);
        }) / Time(() => parser.ParseFrom(plain));
        return ($"framing a {name}, against protobuf alone", $"{write:0.00} × out, {read:0.00} × in", "2 ×");
    }

    /// <summary>Nanoseconds, the best of several runs.</summary>
    static double Time(Action action)
    {
        const int calls = 100_000;
        double best = double.MaxValue;
        for (int run = 0; run < 8; run++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < calls; i++) action();
            // Interruptions and first-time compilation only add time, so the smallest average is
            // the one least disturbed.
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / calls);
        }
        return best;
    }

    /// <summary>From the socket to the handler on the main thread, log lines included.</summary>
    static (string, string, string) Received()
    {
        using Line line = new();
        int heard = 0;
        line.Game.RegisterServerPushMessage(Push, _ => heard++, null, "bench");
        byte[] frame = new Encoder().Encode(PackageHeader.GetMsgHeader(Push, 0),
            new Network.EmergencyAnnouncementResponse { Announcement = new() { StartTime = 1 } });
        Task.Run(() =>
        {
            // Encoded once and sent 500 at a time, so that neither encoding nor socket calls on
            // the peer's side weigh much in the result.
            byte[] many = [.. Enumerable.Repeat(frame, 500).SelectMany(b => b)];
            for (int i = 0; i < Frames / 500; i++) line.Peer.Send(many);
        });
        double seconds = line.Until(() => heard == Frames);
        return ("small frames received a second", $"{Frames / seconds:N0}", "50,000");
    }

    /// <summary>From the call to the peer's socket, one frame a call.</summary>
    static (string, string, string) Sent()
    {
        using Line line = new();
        // One decoder for the whole stream, because a receive can end in the middle of a frame.
        Decoder decoder = new();
        int heard = 0;
        Task.Run(() =>
        {
            byte[] buffer = new byte[1 << 16];
            while (heard < Frames) heard += decoder.Decode(buffer.AsSpan(0, line.Peer.Receive(buffer))).Count;
        });
        InteractiveData move = InteractiveData.GetInteractiveData(2, 0x3011, new Network.TapSignEvent { Id = 1 }, null, null, "bench");
        // The clock runs until the peer has decoded the last frame, not just until the last
        // SendFrame returns.
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Frames; i++) line.Game.SendFrame(move);
        while (heard < Frames) Thread.Yield();
        return ("small frames sent a second", $"{Frames / Stopwatch.GetElapsedTime(start).TotalSeconds:N0}", "50,000");
    }

    /// <summary>A game connection to a bare socket on this machine.</summary>
    sealed class Line : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public Line()
        {
            Loop.StartHeadless();
            new SceneObject("Manager").Add<ThreadUtil>();
            // Port 0 lets the system pick a free one, and LocalEndpoint tells which only after
            // this call.
            listener.Start();
            Game = new("bench", 0);
            Game.StartConnect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port);
            Peer = listener.AcceptSocket();
            Until(() => Game.client.State == SocketState.Connected);
        }

        public NetworkTransproter_Game Game { get; }
        public Socket Peer { get; }

        /// <summary>
        /// Drives the game on the calling thread and returns the real seconds it took, whatever
        /// time the steps pretend. It has no time limit, so the condition must come true.
        /// </summary>
        public double Until(Func<bool> done)
        {
            long start = Stopwatch.GetTimestamp();
            while (!done())
            {
                Loop.Step(0.001f);
                Game.Update();
            }
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }

        public void Dispose()
        {
            Game.client.CloseSliently();
            Peer.Dispose();
            listener.Dispose();
        }
    }
}
