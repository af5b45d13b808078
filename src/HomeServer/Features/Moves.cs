/*
 * Hands each reported list of moves to the player's board, which carries it out.
 */
namespace Ravok.HomeServer;

/// <summary>Objects that change their cells.</summary>
sealed class Moves : IFeature
{
    public void Register(CommandTable on) =>
        on.Report(Cmd.GameSerCmd.MoveObject, (Player player, Network.MoveObjectEvent drop) => player.Board.Move(drop.MoveList));
}
