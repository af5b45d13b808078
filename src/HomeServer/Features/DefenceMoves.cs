using Google.Protobuf;
using static Cmd.DefensiveCmd;

namespace Ravok.HomeServer;

/// <summary>Buildings moved about on the defence base.</summary>
sealed class DefenceMoves : IFeature
{
    public void Register(CommandTable on) => on.Ask<Network.MoveDefensiveItemEvent>(MoveDefensiveItem, Move);

    /// <summary>Cells come in pairs, from and to. Two may change places, so all are lifted before any is set down.</summary>
    static IMessage? Move(Player player, Network.MoveDefensiveItemEvent move)
    {
        IDictionary<uint, Data.Grid> cells = player.Defence.GridData.GridMap;
        List<(uint To, Data.Grid Building)> lifted = [];
        for (int i = 0; i + 1 < move.MoveCoordinates.Count; i += 2)
        {
            uint from = Number(move.MoveCoordinates[i]);
            if (!cells.TryGetValue(from, out Data.Grid? building) || building.Id == 0) continue;
            cells[from] = new Data.Grid();
            lifted.Add((Number(move.MoveCoordinates[i + 1]), building));
        }

        foreach ((uint to, Data.Grid building) in lifted) cells[to] = building;
        return null;
    }

    static uint Number(Data.CoordinateData cell) => cell.Coordinate.X * 1000 + cell.Coordinate.Y;
}
