/*
 * Places and removes objects on the player's board and changes his materials, as the developer
 * console reports or asks.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>What the game's developer console does to a village.</summary>
sealed class DeveloperTools : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(DebugAddObject, (Player player, Network.DebugAddObjectEvent added) => player.Place(added.ObjectList));
        on.Report(DebugDeleteObject, (Player player, Network.DebugDeleteObjectEvent deleted) =>
        {
            foreach (Data.CoordinateData one in deleted.ObjectList) player.Board.Take(one);
        });
        on.Ask(DebugUpdateMaterial, (Player player, Network.DebugUpdateMaterialEvent change) =>
        {
            // The count is capped before the cast, which could otherwise turn it negative:
            // 3,000,000,000 becomes 2,147,483,647. The addition comes before the deduction, so
            // what was just added can be spent.
            if (change.Add is { } added) player.Change(added.Variable, (int)Math.Min(added.Count, int.MaxValue));
            player.Pay(change.Deduct);
            return null;
        });
    }
}
