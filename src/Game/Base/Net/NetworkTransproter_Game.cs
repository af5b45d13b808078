using System.Collections.Concurrent;
using System.Net;
using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>
/// Numbers requests, matches replies and pushes, keeps the heartbeat and reports every closing on the main thread. One object serves a
/// server for the whole run. Everything but the arrival of bytes happens on the main thread.
/// </summary>
public sealed class NetworkTransproter_Game(string name, int heartbeatCmd) : NetworkTransproter(name)
{
    const float HeartbeatTimeInterval = 30;
    const int HeartbeatTimeoutCount = 2;
    const int Successful_ResponseCode = 0;

    /// <summary>No peer that means well sends so much between two frames of the game, not even during the longest load.</summary>
    const int MostWaitingBytes = 64 << 20;
    const int MostWaiting = 200_000;

    /// <summary>Frames that nobody expects and bytes that are no frame, before a connection is given up: each costs a line in the log.</summary>
    const int MostNonsense = 500;

    // Requests that wait for their replies, by flow.
    readonly ConcurrentDictionary<int, InteractiveData> clientSendDataDic = new();

    // What a push of a command is made of.
    readonly ConcurrentDictionary<int, InteractiveData> serverPushDataDic = new();
    readonly ConcurrentQueue<InteractiveData> receivedDatas = new();
    long waitingBytes;
    int nonsense;
    int flow = 1;
    float sendHeartbeatTimer;
    float heartbeatTimeoutTimer;
    float heartbeatTimeoutCount;

    /// <summary>Asked on the receiving thread for the exchange that an unexpected frame answers.</summary>
    public event Func<PackageBody, InteractiveData?>? Event_OnUnknowPackageReceived;

    /// <summary>Such an exchange has been processed.</summary>
    public event Action<InteractiveData>? Event_OnUnknowInteractiveDataTrigger;

    /// <summary>Once a closing; the code is the response code when a rejected request was the cause, else the cause's own value.</summary>
    public event Action<DisconnectionType, int>? Event_OnClientDisconnected;

    /// <summary>The flow that the next request takes; also the seed of rolls that the server repeats.</summary>
    public int Flow => flow;

    /// <summary>Counts the connections forgotten so far: whoever waits for a reply across a change of it waits in vain.</summary>
    internal int Forgotten { get; private set; }

    /// <summary>Requests whose replies have not been handled yet.</summary>
    internal int Unhandled => clientSendDataDic.Count;

    /// <summary>Replies that wait for the next frame.</summary>
    internal int Arrived => receivedDatas.Count(data => !serverPushDataDic.ContainsKey(data.responseCMD));

    /// <summary>What the server has said unasked and waits for the next frame.</summary>
    internal int Pushed => receivedDatas.Count - Arrived;

    /// <summary>What was asked while there was no connection never left, and must not keep its command from being sent again.</summary>
    public override void StartConnect(string host, int port)
    {
        clientSendDataDic.Clear();
        Forgotten++;
        base.StartConnect(host, port);
    }

    public void CloseConnect(DisconnectionType type) => CloseContent(type.ToString());

    /// <summary>Null when the same command still waits for its reply and may not be repeated.</summary>
    public InteractiveData? Send(int cmd, IMessage? message, ServerCallback? callback, object? paraml, string tag, bool canRepeated) =>
        MaySend(cmd, tag, canRepeated) ? Ask(InteractiveData.GetInteractiveData(flow, cmd, message, callback, paraml, TagOf(cmd, tag))) : null;

    /// <inheritdoc cref="Send(int, IMessage?, ServerCallback?, object?, string, bool)"/>
    public InteractiveData<T>? Send<T>(int cmd, IMessage? message, ServerCallback<T>? callback,
        object? paraml, string tag, bool canRepeated) where T : class, IMessage<T>, new() =>
        MaySend(cmd, tag, canRepeated) ? Ask(InteractiveData.GetInteractiveData(flow, cmd, message, callback, paraml, TagOf(cmd, tag))) : null;

    /// <summary>Names the handler of a push for the rest of the run; the first registration wins.</summary>
    public void RegisterServerPushMessage(int receiveCmd, ServerCallback callback, object? paraml, string tag) =>
        serverPushDataDic.TryAdd(receiveCmd, new() { responseCMD = receiveCmd, sendCMD = receiveCmd - 1, callback = callback, paraml = paraml, tag = tag });

    public bool TheCmdIsInteracting(int cmd)
    {
        foreach ((_, InteractiveData waiting) in clientSendDataDic)
            if (waiting.sendCMD == cmd) return true;
        return false;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        ProcessRepliedMessage();
        ProcessHeartbeat();
    }

    /// <summary>Forgets requests and replies after a loss. Flows and pushes stay.</summary>
    public void Clear()
    {
        clientSendDataDic.Clear();
        DropReceived();
        sendHeartbeatTimer = heartbeatTimeoutTimer = HeartbeatTimeInterval;
        heartbeatTimeoutCount = 0;
        Forgotten++;
    }

    /// <summary>The frame of an exchange that another than this connection keeps.</summary>
    internal void SendFrame(InteractiveData data) => Send(encoder.Encode(PackageHeader.GetMsgHeader(data.sendCMD, data.flow), data.sendBytes));

    internal static string TagOf(int cmd, string tag) => string.IsNullOrEmpty(tag) ? NetMgrExpand.GetCmdDescription(cmd) : tag;

    internal void LogSent(InteractiveData data) =>
        Log.Info(
            $"{name} 发送了Flow：{data.flow} Tag:<color=green>{data.tag}</color>, CMD：{data.sendCMD}({data.sendCMD:x4}),的消息, 消息内容：{data.GetSendDataContent()}");

    protected override void ClientConnectedHandler(SocketBase socket, EndPoint endPoint)
    {
        decoder.Reset();
        nonsense = 0;
    }

    protected override void WrongMagicHandler(char[] magic)
    {
        base.WrongMagicHandler(magic);
        HearNonsense();
    }

    protected override void ClientDataArrivedHandler(SocketBase socket, byte[] bytes)
    {
        List<PackageBody> frames;
        try
        {
            frames = decoder.Decode(bytes);
        }
        catch (Exception e)
        {
            Log.Info($"Proto数据解包时出现异常{e.Message}");
            throw;
        }
        foreach (PackageBody frame in frames)
        {
            if (Match(frame) is not { } answered)
            {
                Log.Error($"收到未知的服务端数据：{frame}");
                HearNonsense();
                continue;
            }
            long waiting = Interlocked.Add(ref waitingBytes, answered.responseBytes?.Length ?? 0);
            if (waiting > MostWaitingBytes || receivedDatas.Count > MostWaiting) throw new InvalidDataException($"{name} sends faster than anybody can read.");
            receivedDatas.Enqueue(answered);
        }
    }

    protected override void ClientDisconnectedHandler(SocketBase socket, string reason)
    {
        (DisconnectionType type, int code) = (DisconnectionType.SocketException, (int)DisconnectionType.SocketException);
        if (IsNameOf(reason, out DisconnectionType cause)) (type, code) = (cause, (int)cause);
        else if (IsNameOf(reason, out Network.Status status)) (type, code) = (DisconnectionType.ServerReplyError, (int)status);
        ThreadUtil.QueueActionToMainThread(() => Event_OnClientDisconnected?.Invoke(type, code));
    }

    /// <summary>Digits are no name: they come from response codes that have none, and must not pass for the value of another list.</summary>
    static bool IsNameOf<T>(string reason, out T value) where T : struct, Enum
    {
        value = default;
        return Enum.IsDefined(typeof(T), reason) && Enum.TryParse(reason, out value);
    }

    void HearNonsense()
    {
        if (++nonsense > MostNonsense) throw new InvalidDataException($"{name} talks nonsense.");
    }

    bool MaySend(int cmd, string tag, bool canRepeated)
    {
        if (canRepeated || !TheCmdIsInteracting(cmd)) return true;
        Log.Info($"{name} 重复发送了消息Tag:<color=green>{tag}</color>, CMD：{cmd}({cmd:x4}),的消息,已取消");
        return false;
    }

    T Ask<T>(T data) where T : InteractiveData
    {
        flow += 2;
        // Before its bytes leave, or the reply might find nobody.
        clientSendDataDic[data.flow] = data;
        LogSent(data);
        SendFrame(data);
        return data;
    }

    /// <summary>The exchange that a frame belongs to. Pushes are known by their command, whatever their flow says.</summary>
    InteractiveData? Match(PackageBody frame)
    {
        if (serverPushDataDic.TryGetValue(frame.cmd, out InteractiveData? push))
        {
            InteractiveData received = new() { sendCMD = push.sendCMD, callback = push.callback, paraml = push.paraml, tag = push.tag };
            received.Answer(frame);
            return received;
        }
        if (clientSendDataDic.TryGetValue(frame.flow, out InteractiveData? waiting)) return waiting.Answer(frame) ? waiting : null;
        return Event_OnUnknowPackageReceived?.Invoke(frame);
    }

    void ProcessRepliedMessage()
    {
        // What arrives meanwhile waits for the next frame: a peer that never stops talking must not stop the game.
        for (int turn = receivedDatas.Count; turn > 0 && receivedDatas.TryDequeue(out InteractiveData? data); turn--)
        {
            Interlocked.Add(ref waitingBytes, -(data.responseBytes?.Length ?? 0));
            bool readable = true;
            if (data.sendCMD == heartbeatCmd) HearHeartbeat(data);
            else readable = Deliver(data);

            if (!serverPushDataDic.ContainsKey(data.responseCMD) && !clientSendDataDic.TryRemove(data.flow, out _))
                Event_OnUnknowInteractiveDataTrigger?.Invoke(data);
            if (data.successful || !readable) continue;
            DropReceived();
            CloseContent(((Network.Status)data.responseCode).ToString());
        }
    }

    void HearHeartbeat(InteractiveData data)
    {
        data.successful = true;
        sendHeartbeatTimer = heartbeatTimeoutTimer = HeartbeatTimeInterval;
        heartbeatTimeoutCount = 0;
        if (heartbeatCmd == (int)Cmd.AccessCmd.HeartRequest) Log.Info($"{name}收到了Flow：{data.flow}的心跳{data.responseCMD}({data.responseCMD:x4})");
    }

    /// <summary>
    /// Parses a reply and hands it to whoever asked; false when its body could not be read. Such a reply reaches its caller as a failure,
    /// but nobody rejected the request, so the connection stays.
    /// </summary>
    bool Deliver(InteractiveData data)
    {
        bool readable = true;
        data.successful = data.responseCode == Successful_ResponseCode;
        if (data.successful)
        {
            try
            {
                data.ParseFrom(data.responseBytes);
            }
            catch (InvalidProtocolBufferException e)
            {
                data.successful = readable = false;
                Log.Error($"{name}收到了Flow：{data.flow}, CMD：{data.responseCMD}({data.responseCMD:x4})，无法解析：{e.Message}");
            }
        }
        Guard.Run(data.TriggerCallback);
        Guard.Run(LogReceived, data);
        return readable;
    }

    void LogReceived(InteractiveData data)
    {
        (string content, string description) = NetMgrExpand.GetRespondCodeDescription(data.responseCode);
        string line =
            $"{name}收到了Flow：{data.flow}, Tag:<color=green>{data.tag}</color>, "
            + $"CMD：{data.responseCMD}({data.responseCMD:x4})，ResponseCode：{data.responseCode}，Code说明：{content}--{description}，消息内容：";
        if (data.successful) Log.Info(line + data.GetResponseDataContent());
        else Log.Error($"{line}{(data.responseBytes == null ? "" : data.GetResponseBytesContent())}，当前记录服务器时间戳：{TimerMgr.TimestampMillisecond}");
    }

    void ProcessHeartbeat()
    {
        if (client.State != SocketState.Connected) return;
        sendHeartbeatTimer -= Clock.UnscaledDelta;
        if (sendHeartbeatTimer <= 0)
        {
            Send(heartbeatCmd, null, null, null, name + "心跳", canRepeated: true);
            sendHeartbeatTimer = HeartbeatTimeInterval;
        }
        heartbeatTimeoutTimer -= Clock.UnscaledDelta;
        if (heartbeatTimeoutTimer > 0) return;
        heartbeatTimeoutTimer = HeartbeatTimeInterval;
        if (++heartbeatTimeoutCount > HeartbeatTimeoutCount) CloseConnect(DisconnectionType.HeartbeatStopped);
    }

    void DropReceived()
    {
        receivedDatas.Clear();
        Interlocked.Exchange(ref waitingBytes, 0);
    }
}
