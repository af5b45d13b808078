using System.Text;
using Google.Protobuf;
using Ravok.Wire;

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

    /// <summary>0 is success, see <see cref="Network.Status"/>.</summary>
    public int responseCode;
    public byte[]? responseBytes;

    /// <summary>For handlers that parse <see cref="responseBytes"/> themselves: what they put here is shown in the log.</summary>
    public IMessage? responseData;
    public bool successful;
    public ServerCallback? callback;

    /// <summary>The caller's own context.</summary>
    public object? paraml;

    /// <summary>Names the exchange in the log.</summary>
    public string? tag;

    // Set by the thread that receives: a second answer to the same request is none.
    bool answered;

    public static InteractiveData GetInteractiveData(int flow, int cmd, IMessage? message, ServerCallback? callback, object? paraml, string? tag) =>
        new InteractiveData { callback = callback }.Ask(flow, cmd, message, paraml, tag);

    public static InteractiveData<T> GetInteractiveData<T>(int flow, int cmd, IMessage? message,
        ServerCallback<T>? callback, object? paraml, string? tag) where T : class, IMessage<T>, new() =>
        (InteractiveData<T>)new InteractiveData<T> { callback = callback }.Ask(flow, cmd, message, paraml, tag);

    public virtual void TriggerCallback() => callback?.Invoke(this);

    /// <summary>Untyped exchanges leave the body to their callback.</summary>
    public virtual void ParseFrom(byte[]? bytes) { }

    public string GetSendDataContent() => MessageText.Of(sendData);

    public virtual string GetResponseDataContent() => MessageText.Of(responseData);

    public virtual string GetResponseBytesContent() => responseBytes == null ? "空" : Encoding.UTF8.GetString(responseBytes);

    /// <summary>Rebuilds the request of a stored row; it stays null when the row names no message that this program knows.</summary>
    public override void LoadUnsuppoertedTypesField()
    {
        if (string.IsNullOrEmpty(messageName) || Messages.Create(messageName) is not { } message) return;
        try
        {
            if (sendBytes != null) message.MergeFrom(sendBytes);
            sendData = message;
        }
        catch (InvalidProtocolBufferException e)
        {
            Debug.LogError($"本地缓存消息解析失败 id:{id} {messageName}：{e.Message}");
        }
    }

    /// <summary>Empties everything but the row's id.</summary>
    public virtual void Clear()
    {
        flow = sendCMD = responseCMD = responseCode = 0;
        sendData = responseData = null;
        sendBytes = responseBytes = null;
        messageName = tag = "";
        successful = answered = false;
        callback = null;
        paraml = null;
    }

    /// <summary>Takes over what a frame answers; false when the exchange has been answered before.</summary>
    internal bool Answer(PackageBody frame)
    {
        if (answered) return false;
        answered = true;
        flow = frame.flow;
        responseBytes = frame.data;
        responseCMD = frame.cmd;
        responseCode = frame.responseCode;
        return true;
    }

    InteractiveData Ask(int flow, int cmd, IMessage? message, object? paraml, string? tag)
    {
        id = this.flow = flow;
        sendCMD = cmd;
        sendBytes = message?.ToByteArray();
        sendData = message;
        messageName = message?.GetType().FullName;
        this.paraml = paraml;
        this.tag = tag;
        return this;
    }
}

/// <summary>An exchange whose reply arrives parsed.</summary>
public sealed class InteractiveData<T> : InteractiveData where T : class, IMessage<T>, new()
{
    /// <summary>Null until a successful reply has come.</summary>
    public new T? responseData;
    public new ServerCallback<T>? callback;

    public override void TriggerCallback() => callback?.Invoke(this);

    public override void ParseFrom(byte[]? bytes) => responseData = Messages.Parse<T>(bytes);

    public override string GetResponseDataContent() => MessageText.Of(responseData);

    public override string GetResponseBytesContent() =>
        responseBytes != null && MessageText.HoldsSecrets(new T().Descriptor) ? "***" : base.GetResponseBytesContent();

    public override void Clear()
    {
        base.Clear();
        responseData = null;
        callback = null;
    }
}
