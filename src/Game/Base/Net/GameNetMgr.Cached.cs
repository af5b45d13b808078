using System.Collections.Concurrent;
using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.Game;

// Operations that the client applies at once and that must reach the server whatever happens to the connection: each keeps a stored copy
// until the server has acknowledged it. Their flows continue the save index, which tells how many of them the server has applied.
public static partial class GameNetMgr
{
    const int FirstDefensiveCmd = 0x9000;
    const int LastDefensiveCmd = 0x9FFF;
    const int FlowStep = 2;

    /// <summary>Every replayed operation has been answered.</summary>
    public static Action? Event_AllLocallyMessagesReceivedReply;

    /// <summary>The flow of the next operation of the merge scene; also the seed of the rolls that belong to it.</summary>
    public static int mergeSceneFlow;

    static int defensiveSceneFlow;

    // Where the merge scene's flows stood at the loss of the connection, for operations that end between it and the relaunch.
    static int interruptedFlow;

    // Sent on the present connection and not answered yet, by flow. The receiving thread reads it.
    static readonly ConcurrentDictionary<int, InteractiveData> cacheSendDataDic = new();
    static bool sendingLocallyMessage;

    /// <summary>
    /// Sends an operation that has already been applied here and keeps a copy until the server has acknowledged it. Returns its flow, -1
    /// when it was refused.
    /// </summary>
    public static int CacheSend(int cmd, IMessage? message, ServerCallback? callback = null, object? paraml = null, string tag = "", bool canRepeated = true)
    {
        if (!canRepeated && GameNetwork.TheCmdIsInteracting(cmd))
        {
            Log.Info($"游戏服重复发送了消息Tag:<color=green>{tag}</color>, CMD：{cmd}({cmd:x4}),的消息,已取消");
            return -1;
        }
        int flow = GetSceneFlow(cmd);
        if (flow == 0) return KeepForReplay(cmd, message, tag);
        InteractiveData data = InteractiveData.GetInteractiveData(flow, cmd, message, callback, paraml, NetworkTransproter_Game.TagOf(cmd, tag));
        cacheSendDataDic.TryAdd(flow, data);
        SetSceneFlow(cmd, flow + FlowStep);
        GameNetwork.SendFrame(data);
        Guard.Run(LocalDBMgr.SetData, data);
        GameNetwork.LogSent(data);
        return flow;
    }

    /// <summary>Continues both flows after what the server has applied.</summary>
    public static void UpdateCacheFlow(int defensiveFlow, int mergeFlow)
    {
        interruptedFlow = 0;
        defensiveSceneFlow = defensiveFlow + FlowStep;
        mergeSceneFlow = mergeFlow + FlowStep;
    }

    /// <summary>Sends again what the server has not applied yet.</summary>
    public static void SendAllCachedMessage()
    {
        List<InteractiveData> stored = LocalDBMgr.GetDataTable<InteractiveData>();
        if (stored.Count == 0)
        {
            Log.Info("本地不存在缓存消息");
            Event_AllLocallyMessagesReceivedReply?.Invoke();
            return;
        }
        Log.Info($"本地存在{stored.Count}条缓存消息，准备逐一发送");
        sendingLocallyMessage = true;
        int sent = 0;
        stored.Sort((a, b) => a.id.CompareTo(b.id));
        for (int i = 0; i < stored.Count; i++)
        {
            InteractiveData row = stored[i];
            if (CheckLocallyInteractiveData(row))
            {
                Log.Info($"{i} 发送本地缓存消息id:{row.id},Flow:{row.flow}");
                CacheSend(row.sendCMD, row.sendData, tag: row.tag ?? "");
                sent++;
            }
            else
            {
                Log.Info($"{i} 本地缓存消息id:{row.id},Flow:{row.flow}异常，移除此消息");
                LocalDBMgr.DeleteData<InteractiveData>(row.id);
            }
        }
        if (sent > 0) return;
        sendingLocallyMessage = false;
        Event_AllLocallyMessagesReceivedReply?.Invoke();
    }

    /// <summary>Forgets every stored operation.</summary>
    public static void ClearLocallyMessage() => LocalDBMgr.DeleteDataTable<InteractiveData>();

    /// <summary>
    /// There is no session to send in: the copy continues the interrupted series, so the next replay brings it. After a rollback there is
    /// none to continue, and what the operation changed goes with the rest.
    /// </summary>
    static int KeepForReplay(int cmd, IMessage? message, string tag)
    {
        if (interruptedFlow == 0)
        {
            Log.Error($"未登录时的缓存消息CMD：{cmd}({cmd:x4}),已丢弃");
            return -1;
        }
        InteractiveData data = InteractiveData.GetInteractiveData(interruptedFlow, cmd, message, null, null, NetworkTransproter_Game.TagOf(cmd, tag));
        interruptedFlow += FlowStep;
        Guard.Run(LocalDBMgr.SetData, data);
        return data.flow;
    }

    static bool IsDefensiveCmd(int cmd) => cmd is >= FirstDefensiveCmd and <= LastDefensiveCmd;

    static int GetSceneFlow(int cmd) => IsDefensiveCmd(cmd) ? defensiveSceneFlow : mergeSceneFlow;

    static void SetSceneFlow(int cmd, int flow)
    {
        if (IsDefensiveCmd(cmd)) defensiveSceneFlow = flow;
        else mergeSceneFlow = flow;
    }

    /// <summary>The row is the next that the server misses, and its request could be rebuilt.</summary>
    static bool CheckLocallyInteractiveData(InteractiveData row) =>
        row.flow == GetSceneFlow(row.sendCMD) && (row.sendData != null || string.IsNullOrEmpty(row.messageName));

    /// <summary>Runs on the receiving thread.</summary>
    static InteractiveData? UnknowPackageReceivedHandler(PackageBody frame) =>
        cacheSendDataDic.TryGetValue(frame.flow, out InteractiveData? sent) && sent.Answer(frame) ? sent : null;

    static void UnknowInteractiveDataTriggerHandler(InteractiveData data)
    {
        cacheSendDataDic.TryRemove(data.flow, out _);
        Guard.Run(LocalDBMgr.DeleteData<InteractiveData>, data.id);
        if (!sendingLocallyMessage || !cacheSendDataDic.IsEmpty) return;
        sendingLocallyMessage = false;
        Event_AllLocallyMessagesReceivedReply?.Invoke();
    }

    /// <summary>The stored copies stay, unless the player's last moves are to be rolled back.</summary>
    static void ClearGame(bool clearLocal)
    {
        if (mergeSceneFlow != 0) interruptedFlow = mergeSceneFlow;
        if (clearLocal)
        {
            interruptedFlow = 0;
            Guard.Run(ClearLocallyMessage);
        }
        defensiveSceneFlow = mergeSceneFlow = 0;
        sendingLocallyMessage = false;
        cacheSendDataDic.Clear();
        GameNetwork.Clear();
    }
}
