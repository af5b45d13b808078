using Google.Protobuf;

namespace Ravok.Game;

public delegate void ServerCallback(InteractiveData data);

public delegate void ServerCallback<T>(InteractiveData<T> data) where T : class, IMessage<T>, new();

/// <summary>One exchange with a server: the request, who asked, and the answer. Also the stored row of a cached operation.</summary>
public class InteractiveData : LocalDBBase
{
    public int flow;
    public int sendCMD;
    public byte[]? sendBytes;
    public IMessage? sendData;

    /// <summary>Full class name of the request ("Network.MergeObjectEvent").</summary>
    public string? messageName;
    public int responseCMD;
    public int responseCode;
    public byte[]? responseBytes;
    public IMessage? responseData;
    public bool successful;
    public ServerCallback? callback;

    /// <summary>The caller's own context.</summary>
    public object? paraml;

    /// <summary>Names the exchange in the log.</summary>
    public string? tag;
}

/// <summary>An exchange whose reply arrives parsed.</summary>
public sealed class InteractiveData<T> : InteractiveData where T : class, IMessage<T>, new()
{
    /// <summary>Null until a successful reply has come.</summary>
    public new T? responseData;
    public new ServerCallback<T>? callback;
}
