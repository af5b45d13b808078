/*
 * Handles two reports of an opened box: for one the object stays on its cell and becomes normal,
 * for the other it is taken off the board before the object named in the report is placed; both
 * end in Pay.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Objects that open for a price.</summary>
sealed class Boxes : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(UnlockPayBox, (Player player, Network.UnlockCommonPayBoxEvent opening) =>
        {
            player.Board.Need(opening.Coordinate).Status = Data.MapObjectStatus.Normal;
            Pay(player, opening);
        });
        on.Report(UnlockSpecialBox, (Player player, Network.UnlockCommonPayBoxEvent opening) =>
        {
            player.Board.Take(opening.Coordinate);
            player.Place(opening.AddObject);
            Pay(player, opening);
        });
    }

    static void Pay(Player player, Network.UnlockCommonPayBoxEvent opening)
    {
        player.Pay(opening.Spend);
        player.PayDiamonds(opening.DiamondReplaceCount);
    }
}
