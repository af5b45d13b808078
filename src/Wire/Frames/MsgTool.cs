namespace Ravok.Wire;

/// <summary>What stands before a body.</summary>
public readonly record struct MsgHeader(int Cmd, int Flow, short ResponseCode = 0);

/// <summary>One frame, taken apart.</summary>
public readonly record struct MsgData(MsgHeader Header, byte[]? Body);

/// <summary>Whole frames in one call each way, for tools that have no connection and so no bytes to carry over.</summary>
public static class MsgTool
{
    public static byte[] Encode(MsgData message) =>
        new Encoder().Encode(PackageHeader.GetMsgHeader(message.Header.Cmd, message.Header.Flow, message.Header.ResponseCode), message.Body.AsSpan());

    /// <summary>A frame that is cut off at the end is left out.</summary>
    public static List<MsgData> Decode(ReadOnlySpan<byte> bytes) =>
        new Decoder().Decode(bytes).ConvertAll(frame => new MsgData(new(frame.cmd, frame.flow, frame.responseCode), frame.data));
}
