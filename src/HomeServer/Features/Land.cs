/*
 * Puts reported cells on the board and records how far the land is open. Ordinary and debug
 * unlocks raise one number, while paid ones are kept as a list of ids.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Forest that gives way, block by block, and land that is opened out of turn.</summary>
sealed class Land : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(UnlockTerrain, (Player player, Network.UnlockTerrainEvent unlock) =>
        {
            Open(player, unlock.List);
            // Never goes back: with 7 reached, a report for 5 leaves 7.
            player.Land.Land = Math.Max(player.Land.Land, unlock.Id);
        });
        on.Report(UnlockPayTerrain, (Player player, Network.UnlockTerrainEvent unlock) =>
        {
            Open(player, unlock.List);
            // A repeated report adds no second entry.
            if (!player.Land.AdvancedLand.Contains(unlock.Id)) player.Land.AdvancedLand.Add(unlock.Id);
        });
        on.Report(DebugUnlockTerrain, (Player player, Network.DebugUnlockTerrainEvent unlock) =>
        {
            Open(player, unlock.List);
            player.Land.Land = Math.Max(player.Land.Land, unlock.Id);
        });
    }

    static void Open(Player player, IEnumerable<Network.ObjectInfo> cells)
    {
        foreach (Network.ObjectInfo cell in cells)
        {
            // A cell without an object, or with id 0, is emptied instead of filled.
            if (cell.Object is not { Id: > 0 })
            {
                player.Board.Put(cell.Coordinate.Coordinate, null);
                continue;
            }

            player.Place(cell);
        }
    }
}
