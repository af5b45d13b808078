/*
 * Drives the chat socket beside the game connection. StartConnectChatServer opens it, the
 * connected handler sends the login, and a successful reply goes to ChatNetModel and ends the
 * waiting. A disconnection may instead arm a timer, which UpdateChatClient advances until it
 * starts the next attempt. The static reconnect fields carry this state between the callbacks, so
 * UpdateChatClient has to be called regularly.
 */
using System.Net;

namespace Ravok.Game;

// The chat connection: opened after the game data, logged in as soon as it stands, opened again after longer and longer waits.
public static partial class GameNetMgr
{
    const float AutoReconnectTime_ChatServer = 15;

    static bool reconnecting_chatServer;
    static int reconnectCount_ChatServer;
    static float autoReconnectTimer_ChatServer;
    static float autoReconnectTimeInterval_ChatServer;

    public static void StartConnectChatServer()
    {
        (string host, int port) = LaunchMgr.ParseURL(LaunchMgr.ChatServerAddress);
        Log.Info("开始连接聊天服务器:" + LaunchMgr.ChatServerAddress);
        if (ChatNetwork.client.State == SocketState.Closed) ChatNetwork.StartConnect(host, port);
    }

    static void UpdateChatClient()
    {
        if (ChatNetwork == null) return;
        ChatNetwork.Update();
        if (!reconnecting_chatServer) return;
        // Unscaled time, so the wait does not depend on the game's time scale.
        autoReconnectTimer_ChatServer += Clock.UnscaledDelta;
        if (autoReconnectTimer_ChatServer < autoReconnectTimeInterval_ChatServer) return;
        // One attempt a wait: its failure starts the next wait, its login ends them.
        reconnecting_chatServer = false;
        StartConnectChatServer();
    }

    static void ChatClientConnectedHandler(SocketBase socket, EndPoint endPoint)
    {
        Network.ChatLoginEvent login = new()
        {
            Token = PlayerModel.AccountData.token,
            UserId = (uint)PlayerModel.AccountData.userId,
            Country = QZEngineCallNative.GetDeviceCountry(),
            PackageId = LaunchMgr.VersionData?.Id ?? 0,
            Version = QZEngineCallNative.GetAppVersion()
        };
        Send<Network.ChatLoginResponse>((int)Cmd.ChatCmd.ChatLogin, login, ChatLoginEventHander, canRepeated: true);
    }

    static void ChatLoginEventHander(InteractiveData<Network.ChatLoginResponse> reply)
    {
        // A refused login leaves the attempt count as it is, so the next wait is still drawn from
        // the grown range.
        if (!reply.successful) return;
        ChatNetModel.ChatLogin(reply.responseData!);
        ResetChatReconnection();
    }

    static void ChatClientDisconnectedHandler(DisconnectionType type, int code)
    {
        ClearChat();
        // Chat is only retried while the game connection stands.
        if (type == DisconnectionType.GameServerDisconnected || GameNetwork.client.State != SocketState.Connected) return;
        reconnecting_chatServer = true;
        reconnectCount_ChatServer++;
        autoReconnectTimer_ChatServer = 0;
        // A random wait whose upper bound grows with each disconnection since the last login: 15 s
        // after the first (2^1 - 1 = 1), 45 s after the second (3), 105 s after the third (7).
        autoReconnectTimeInterval_ChatServer = Chance.Range(0f, MathF.Pow(2, reconnectCount_ChatServer) - 1) * AutoReconnectTime_ChatServer;
    }

    static void ClearChat() => ChatNetwork.Clear();

    static void ResetChatReconnection()
    {
        reconnecting_chatServer = false;
        reconnectCount_ChatServer = 0;
        autoReconnectTimer_ChatServer = autoReconnectTimeInterval_ChatServer = 0;
    }
}
