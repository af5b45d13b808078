namespace Ravok.Game;

/// <summary>A package that is offered once.</summary>
public sealed partial class DisposablePackageActivityData
{
    /// <summary>Server time in milliseconds; 0 without an end.</summary>
    public long EndTimeStamp;
}
