namespace Ravok.Game;

/// <summary>Traps that wait for new supplies.</summary>
public sealed partial class RedeployChecklistModel : IModel
{
    /// <summary>Lists the traps of the board that has just been bound.</summary>
    public static void GetTrapData() { }
}
