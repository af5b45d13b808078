/*
 * Checks that moves made in the game survive lost connections and restarts, and are applied once
 * and in order. Do hands a move to GameNetMgr.CacheSend, which numbers and stores it, while Store
 * writes a row directly, as if left over from an earlier run. Launch connects, passes on the
 * server's save index and starts the replay. Apply plays the server: it shares applied and
 * saveIndex with the tests, and both outlive a Restart, as a server outlives its client.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Wire;

namespace Ravok.GameTests;

public class CachedOperationTests : GameTest
{
    const int Move = (int)Cmd.GameSerCmd.MoveObject;

    // What the server has applied, and the flow of the last of it.
    readonly List<uint> applied = [];
    /// <summary>
    /// Flows go up in steps of two, so the first new operation gets 102.
    /// </summary>
    int saveIndex = 100;
    int replays;

    public CachedOperationTests() => StartNetwork();

    protected override void Restart()
    {
        // The base restart comes first, then the network is set up and subscribed to again, so
        // that Launch can still see the replay event.
        base.Restart();
        StartNetwork();
    }

    void StartNetwork()
    {
        GameNetMgr.Initialize();
        GameNetMgr.Event_AllLocallyMessagesReceivedReply += () => replays++;
        Loop.BeforeUpdate += GameNetMgr.Update;
    }

    /// <summary>
    /// Moves at or below the save index are answered but not applied again, so a resent move is
    /// harmless: once 102 is in, a second 102 gets just its reply. The lock keeps the check, the
    /// new index and the list in step.
    /// </summary>
    byte[]? Apply(PackageBody request)
    {
        if (request.cmd != Move) return Peer.Reply(request);
        lock (applied)
        {
            if (request.flow <= saveIndex) return Peer.Reply(request);
            saveIndex = request.flow;
            applied.Add(Network.TapSignEvent.Parser.ParseFrom(request.data ?? []).Id);
        }
        return Peer.Reply(request);
    }

    /// <summary>As the launch does it: connect, learn the save index, replay.</summary>
    void Launch(Peer peer)
    {
        // A change of the network's kind would close the connection.
        GameNetMgr.previousNetworkReachability = QZEngineCallNative.NetworkReachability;
        GameNetMgr.GameNetwork.StartConnect("127.0.0.1", peer.Port);
        Until(() => GameNetMgr.GameNetwork.client.State != SocketState.Connecting, "connected");
        // Remembered before the replay starts, so that the wait below reacts to this launch and
        // not to an earlier one.
        int before = replays;
        // The save index must be known before the replay, which decides by it what the server
        // already has.
        GameNetMgr.UpdateCacheFlow(0, saveIndex);
        GameNetMgr.SendAllCachedMessage();
        // Also ends when the connection breaks during the replay. That is no failure here; tests
        // that need the replay check the count themselves.
        Loop.StepUntil(() => replays > before || GameNetMgr.GameNetwork.client.State != SocketState.Connected);
    }

    static int Do(uint what) => GameNetMgr.CacheSend(Move, new Network.TapSignEvent { Id = what });

    /// <summary>
    /// The bytes form a protobuf message whose Id equals the flow, which lets a test read the
    /// replayed flows from applied. The single value byte suffices for flows below 128.
    /// </summary>
    static void Store(int flow, string? messageName = "Network.TapSignEvent") =>
        LocalDBMgr.SetData(
            new InteractiveData { id = flow, flow = flow, sendCMD = Move, messageName = messageName, sendBytes = [8, (byte)flow], tag = "stored" });

    static int[] Stored() => [.. LocalDBMgr.GetDataTable<InteractiveData>().Select(r => r.id).Order()];

    [Fact]
    public void Operations_continue_the_save_index_and_stay_stored_until_acknowledged()
    {
        using Peer peer = new(request => request is { cmd: Move, flow: 102 or 104 } ? null : Apply(request));
        Launch(peer);
        Assert.Equal(1, replays);
        Assert.Equal([102, 104], [Do(1), Do(2)]);
        Assert.Equal(106, GameNetMgr.mergeSceneFlow);
        Assert.Equal([102, 104], Stored());
        // This one gets flow 106 and an answer. An acknowledgement removes its own row and not the
        // older ones still waiting.
        Do(3);
        Until(() => Stored() is [102, 104], "only the answered one is gone");
    }

    [Fact]
    public void Replay_sends_what_the_server_misses_and_nothing_behind_a_gap()
    {
        using Peer peer = new(Apply);
        // Stored out of order on purpose. With save index 100, 98 is already applied, 102 and 104
        // are sent in order, and 108 is dropped because 106 is missing. The next flow is therefore
        // 106.
        foreach (int flow in new[] { 108, 104, 98, 102 }) Store(flow);
        Launch(peer);
        Assert.Equal([102, 104], applied);
        Assert.Equal(1, replays);
        Assert.Empty(Stored());
        Assert.Equal(106, GameNetMgr.mergeSceneFlow);
    }

    [Fact]
    public void Stored_row_of_an_unknown_class_stops_neither_replay_nor_launch()
    {
        using Peer peer = new(Apply);
        // The name belongs to a real .NET class that is no message, so the row must be discarded
        // without being sent.
        Store(102, "System.Diagnostics.Process");
        Launch(peer);
        Assert.Equal(1, replays);
        Assert.Empty(applied);
        Assert.Empty(Stored());
    }

    [Theory]
    [InlineData(DisconnectionType.ServerReplyError, 0)]
    [InlineData(DisconnectionType.TestSwitch, 0)]
    [InlineData(DisconnectionType.HeartbeatStopped, 3)]
    public void Only_a_rollback_forgets_operations(DisconnectionType loss, int left)
    {
        using Peer peer = new(request => null);
        Launch(peer);
        Do(1);
        Do(2);
        GameNetMgr.GameNetwork.CloseConnect(loss);
        // A flow of zero shows that the manager has dealt with the loss.
        Until(() => GameNetMgr.mergeSceneFlow == 0, "loss handled");
        // An animation that was under way ends only now and reports its move.
        Do(3);
        // After a stopped heartbeat the late move is kept as the third row; after the other two
        // losses it must not be stored either.
        Assert.Equal(left, Stored().Length);
    }

    [Fact]
    public void No_move_is_lost_or_doubled_however_often_the_connection_breaks_or_the_program_dies()
    {
        Random random = new(7);
        int frames = 0, cut = 10;
        using Peer peer = new(request =>
        {
            if (++frames < cut) return Apply(request);
            // Sometimes the server has applied the last operation, sometimes half of its answer has left.
            byte[] reply = random.Next(2) == 0 ? Apply(request)! : [];
            // Cuts the answer at a random length, from nothing up to the whole reply, so the
            // client may miss the answer to a move that was applied.
            throw new Cut(reply[..random.Next(reply.Length + 1)]);
        });
        uint done = 0;
        for (int life = 0; life < 40; life++)
        {
            (frames, cut) = (0, random.Next(2, 25));
            Launch(peer);
            for (int i = random.Next(20); i > 0; i--)
            {
                // The loss has been noticed in the middle of this life, so no further moves are
                // made until the next launch.
                if (GameNetMgr.mergeSceneFlow == 0) break;
                Do(++done);
                if (random.Next(3) == 0) Loop.Step();
            }
            // Every third life ends with the program dying while the connection is open; the
            // others end with an orderly loss.
            if (life % 3 == 0) Restart();
            else
            {
                GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.Test_AutoDisconnect);
                Until(() => GameNetMgr.mergeSceneFlow == 0, "loss handled");
            }
        }
        cut = int.MaxValue;
        Launch(peer);
        Until(() => Stored().Length == 0, "all acknowledged");
        // Ids were given out as 1, 2, 3 and so on, so this one comparison catches lost, doubled
        // and reordered moves.
        Assert.Equal(Enumerable.Range(1, (int)done).Select(i => (uint)i), applied);
    }

    [Fact]
    public void Awaited_requests_always_end()
    {
        bool answer = true;
        using Peer peer = new(request => answer ? Peer.Reply(request, new Network.GetSaveIndexResponse { SaveIndex = 8 }) : null);
        Launch(peer);
        Task<InteractiveData<Network.GetSaveIndexResponse>> first = GameNetMgr.SendAsync<Network.GetSaveIndexResponse>(0x3003, null);
        Task<InteractiveData<Network.GetSaveIndexResponse>> refused = GameNetMgr.SendAsync<Network.GetSaveIndexResponse>(0x3003, null);
        // The same command is still waiting for its answer, so the second request ends at once,
        // without success and with flow 0.
        Assert.True(refused.IsCompleted);
        Assert.Equal((false, 0), (Result(refused).successful, Result(refused).flow));
        Assert.Equal(8, Result(first).responseData!.SaveIndex);

        answer = false;
        Task<InteractiveData> lost = GameNetMgr.SendAsync(0x3001, null);
        Loop.Step();
        // The request has left but gets no answer; losing the connection must complete the task
        // instead of leaving it pending.
        peer.CutAll();
        Assert.False(Result(lost).successful);
    }
}
