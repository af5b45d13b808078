/*
 * Asks the server for its diamonds, Ap, money and Exp of the player and compares them with the
 * client's own counts. The async method sends the request after a short wait, and the callback
 * does the comparing when the answer comes. Two static counters carry state between calls: one
 * holds back requests while one is waiting, the other counts differences until the player is told.
 */
namespace Ravok.Game;

// Compares what the player has with what the server thinks he has.
public sealed partial class MergeSceneModel
{
    const float CheckPeriod = 4;
    const int FramesToWait = 20, DifferencesToTell = 3;

    static float checkInterval;
    static int checkCount, sendMsgCount;

    static void ResetSupplies()
    {
        checkInterval = 0;
        checkCount = sendMsgCount = 0;
    }

    /// <summary>Once a frame: the clock of the check.</summary>
    public static void CheckSuppliesWithServer(float timeDelta)
    {
        checkInterval += timeDelta;
        if (checkInterval >= CheckPeriod) checkInterval = 0;
    }

    /// <summary>Asks the server, after a moment in which other messages may leave.</summary>
    public static async Task CheckSuppliesWithServer()
    {
        if (GameMgr.CurrentState is not (GameState.MergeScene or GameState.DefensiveScene)) return;
        // Only the call that lifts the counter from 0 to 1 goes on. Calls during the 20 frames of
        // waiting are logged and dropped; the counter falls back once the request has left, not
        // when it is answered.
        if (++sendMsgCount != 1)
        {
            Log.Info("重复的物资检测消息，忽略");
            return;
        }

        await Wait.Frames(FramesToWait);
        GameNetMgr.Send<Network.GetMaterialResponse>((int)Cmd.GameSerCmd.GetMaterial, null, CheckSuppliesWithServerCallback, tag: "物资检测", canRepeated: true);
        sendMsgCount = 0;
    }

    static void CheckSuppliesWithServerCallback(InteractiveData<Network.GetMaterialResponse> data)
    {
        if (!data.successful || data.responseData?.Material is not { } server) return;
        // The ?? chain stops at the first difference, so one kind is reported even if several
        // differ.
        string? difference =
            Compare("服务端钻石数量{0},客户端钻石数量{1}", Data.Variable.Diamond, server.Diamond) ??
            Compare("服务端体力数量{0},客户端体力数量{1}", Data.Variable.Ap, (server.Ap?.Count ?? 0) + (server.Ap?.Overflow ?? 0)) ??
            Compare("服务端金币数量{0},客户端金币数量{1}", Data.Variable.Money, (server.Money?.Count ?? 0) + (server.Money?.Overflow ?? 0)) ??
            Compare("服务端Exp:{0}, 客户端Exp:{1}", Data.Variable.Exp, server.Exp);
        // Matching answers leave the count as it is. The first two differences stay silent and the
        // third opens the dialog. If a dialog is already open the count is kept, so the next
        // difference after it closes is told at once.
        if (difference is null || ++checkCount < DifferencesToTell || UIMgr.IsOpen<CommonDialog_Small_1Button>()) return;
        checkCount = 0;
        Log.Error("物资数量不对," + difference);
        UIMgr.ShowUI<CommonDialog_Small_1Button>()?.RefreshUI("物资数量不对", difference, "确定", null);

        static string? Compare(string message, Data.Variable supplies, long serverCount)
        {
            int own = ComUtil.GetSuppliesValue(supplies);
            return serverCount == own ? null : string.Format(message, serverCount, own);
        }
    }
}
