using System.Net.Sockets;
using System.Threading.Channels;
using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.HomeServer;

/// <summary>One game's line to the server.</summary>
public sealed class Connection : ILine
{
    /// <summary>Games never send more; whoever announces more is cut off.</summary>
    const int LargestRequest = 1 << 20;

    /// <summary>A minimised game keeps its line for four minutes without a word.</summary>
    static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(5);

    /// <summary>From the connection to the login; heartbeats do not make it longer.</summary>
    static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(15);

    static readonly TimeSpan LastWords = TimeSpan.FromSeconds(2);

    readonly World world;
    readonly CommandTable commands;
    readonly Socket socket;
    readonly Decoder decoder = new() { LargestBody = LargestRequest };

    // Answers wait for room here, and with them the reading of further requests: who doesn't listen isn't served.
    readonly Channel<byte[]> outbox = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(256) { SingleReader = true });

    internal Connection(World world, CommandTable commands, Socket socket)
    {
        this.world = world;
        this.commands = commands;
        this.socket = socket;
        socket.NoDelay = true;
    }

    /// <summary>Who logged in here.</summary>
    public Player? Player
    {
        get;
        set
        {
            if (field != value) field?.Leave(this);
            field = value;
        }
    }

    /// <summary>Until somebody has logged in.</summary>
    bool ILine.GivesWay => Player is null;

    /// <summary>Its player has been deleted, or has come back on another line: what is still on its way here must not count.</summary>
    internal bool IsOutdated => Player is { } player && (player.IsDeleted || player.Connection != this && player.ChatConnection != this);

    /// <summary>The number of the request that is being answered.</summary>
    internal int Flow { get; set; }

    /// <summary>
    /// Tells the game something that it didn't ask for, once the transaction under way is saved. A game that doesn't keep up loses its line
    /// and learns it at its next login.
    /// </summary>
    public void Push(int command, IMessage? message = null)
    {
        byte[] frame = world.Encoder.Encode(PackageHeader.GetMsgHeader(command, 0), message);
        world.AfterCommit(() =>
        {
            if (!outbox.Writer.TryWrite(frame)) Close();
        });
    }

    public void Close()
    {
        outbox.Writer.TryComplete();
        socket.Dispose();
    }

    async Task ILine.Serve()
    {
        // Whoever comes finds done what was due while nobody played.
        world.Tick();
        Task writing = Task.Run(Write);
        try
        {
            await Read();
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException or ChannelClosedException)
        {
        }
        catch (Exception e)
        {
            // Whatever a peer sends, the server goes on; this peer doesn't.
            world.Log($"A connection broke: {e}");
        }

        outbox.Writer.TryComplete();
        // The last answers may still be on their way, but nobody waits for a peer that takes none.
        await Task.WhenAny(writing, Task.Delay(LastWords));
        Close();
        await writing;
        world.TryChange("Counting the time at the game", () => Player?.Leave(this));
    }

    async Task Read()
    {
        byte[] buffer = new byte[1 << 14];
        using CancellationTokenSource silence = new(TimeToLogIn);
        while (true)
        {
            if (Player is not null) silence.CancelAfter(LongestSilence);
            int count = await socket.ReceiveAsync(buffer, silence.Token);
            if (count == 0) return;
            foreach (PackageBody request in decoder.Decode(buffer.AsSpan(0, count)))
            {
                if (commands.Answer(world, this, request) is not { } answer) return;
                await outbox.Writer.WriteAsync(answer, silence.Token);
            }
        }
    }

    async Task Write()
    {
        byte[] batch = new byte[1 << 14];
        try
        {
            while (await outbox.Reader.WaitToReadAsync())
            {
                // Small answers leave together.
                int length = 0;
                while (outbox.Reader.TryRead(out byte[]? answer))
                {
                    if (length + answer.Length > batch.Length)
                    {
                        await Send(batch.AsMemory(0, length));
                        length = 0;
                    }

                    if (answer.Length > batch.Length) await Send(answer);
                    else
                    {
                        answer.CopyTo(batch, length);
                        length += answer.Length;
                    }
                }

                await Send(batch.AsMemory(0, length));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            outbox.Writer.TryComplete();
        }
    }

    async Task Send(ReadOnlyMemory<byte> bytes)
    {
        while (bytes.Length > 0) bytes = bytes[await socket.SendAsync(bytes)..];
    }
}
