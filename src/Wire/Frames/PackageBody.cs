namespace Ravok.Wire;

/// <summary>One received frame: <see cref="data"/> is the plain body, null when the frame had none.</summary>
public readonly struct PackageBody(int cmd, int flow, byte[]? data, short responseCode)
{
    public readonly int cmd = cmd;
    public readonly int flow = flow;
    public readonly byte[]? data = data;
    public readonly short responseCode = responseCode;

    public override string ToString() => $"cmd:{cmd}, flow:{flow}";
}
