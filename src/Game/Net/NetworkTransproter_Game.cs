using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>Numbers requests, matches replies and pushes, keeps the heartbeat and reports every closing on the main thread.</summary>
public sealed class NetworkTransproter_Game(string name, int heartbeatCmd) : NetworkTransproter(name)
{
    public readonly int heartbeatCmd = heartbeatCmd;
    public Func<PackageBody, InteractiveData?>? Event_OnUnknowPackageReceived;
    public Action<InteractiveData>? Event_OnUnknowInteractiveDataTrigger;
    public Action<DisconnectionType, int>? Event_OnClientDisconnected;

    /// <summary>The flow that the next request takes.</summary>
    public int Flow => throw new NotImplementedException();

    public void CloseConnect(DisconnectionType type) => throw new NotImplementedException();

    public InteractiveData? Send(int cmd, IMessage? message, ServerCallback? callback, object? paraml, string tag, bool canRepeated) => throw new NotImplementedException();

    public InteractiveData<T>? Send<T>(int cmd, IMessage? message, ServerCallback<T>? callback, object? paraml, string tag, bool canRepeated) where T : class, IMessage<T>, new() => throw new NotImplementedException();

    /// <summary>Names the handler of a push for the rest of the run; the first registration wins.</summary>
    public void RegisterServerPushMessage(int receiveCmd, ServerCallback callback, object? paraml, string tag) => throw new NotImplementedException();

    public bool TheCmdIsInteracting(int cmd) => throw new NotImplementedException();

    public void Update() => throw new NotImplementedException();

    public void Clear() => throw new NotImplementedException();
}
