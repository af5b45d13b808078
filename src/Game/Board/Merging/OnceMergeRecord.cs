namespace Ravok.Game;

/// <summary>One merge from the drop to the last output in its place.</summary>
public sealed partial class OnceMergeRecord
{
    /// <summary>Every output stands where it belongs.</summary>
    public bool useOver;

    /// <summary>Takes what has not merged yet off the board.</summary>
    public void ClearData() { }
}
