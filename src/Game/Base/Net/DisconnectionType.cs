namespace Ravok.Game;

/// <summary>Why a server connection was closed. The name travels through the socket layer as the closing reason.</summary>
public enum DisconnectionType
{
    /// <summary>The server switches between the normal and the test variants of the design tables.</summary>
    TestSwitch = -17,

    /// <summary>An announced maintenance begins.</summary>
    EmergencyStart = -16,

    /// <summary>The network changed while a launch was in progress.</summary>
    NetworkConnectionChanged_Expection = -15,

    /// <summary>The chat connection follows the lost game connection.</summary>
    GameServerDisconnected = -14,
    ChatServerTimeout = -13,
    NetworkConnectionChanged = -12,
    Test_NextStepAutoDisconnected = -11,
    Test_NextStepManualDisconnected = -10,
    Test_MaulDisconnectNoRollback = -9,
    Test_MaulDisconnectRollback = -8,
    Test_AutoDisconnect = -7,
    Logout = -6,
    HeartbeatStopped = -5,

    /// <summary>A reply carried a response code other than 0; the event's code is that response code.</summary>
    ServerReplyError = -4,
    AutoReconnectTimeout = -3,

    /// <summary>Whatever the socket layer reports by itself.</summary>
    SocketException = -1,
}
