/*
 * Applies reported taps to the player's board, goods and daily flight counts. Tap uses up a charge
 * or removes the object before placing its output, Refill sets charges anew, and TapFlying books
 * the output and then counts the tap by id.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Objects that give something when they are tapped, on the ground and in the air.</summary>
sealed class Taps : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report<Network.TapObjectEvent>(TapObject, Tap);
        on.Report<Network.TapChargeFinishEvent>(TapChargeFinish, Refill);
        on.Report<Network.TapFlyObjectEvent>(TapFlyObject, TapFlying);
    }

    static void Tap(Player player, Network.TapObjectEvent tap)
    {
        player.Repeat(tap.RandSeed, roller => roller.TapEventTableData_ClickOutput((int)tap.Coordinate.Id));
        Data.MapObjectData tapped = player.Board.Need(tap.Coordinate);
        if (tap.IsDestroy) player.Board.Take(tap.Coordinate);
        else
        {
            tapped.Tap ??= new Data.TapData();
            // Stays at 0 when no charge is recorded, as with tap data just created.
            tapped.Tap.Count = Math.Max(0, tapped.Tap.Count - 1);
            tapped.Tap.Time = Player.Seconds(tap.ChargeEndTime);
            Player.Store(tapped, tap.StockOutput);
        }

        player.Place(tap.GridOutput);
        player.Add(tap.AddMonster);
        player.Gain(tap.Reward);
    }

    static void Refill(Player player, Network.TapChargeFinishEvent refill)
    {
        // Replaces the tap data as a whole, so the earlier Time goes too. The limit is applied
        // before the cast, which could otherwise turn a large count negative.
        foreach (Network.TapChargeFinishData charged in refill.List)
            player.Board.Need(charged.Coordinate).Tap = new Data.TapData { Count = (int)Math.Min(charged.ChargeTimes, int.MaxValue) };
    }

    static void TapFlying(Player player, Network.TapFlyObjectEvent tap)
    {
        player.Place(tap.AddOutput);
        player.Gain(tap.Reward);
        // Ids outside the flying output table still give their goods but are not counted.
        if (player.World.Tables.Get<FlyingOutputTableData>((int)tap.OnlyId) is null) return;
        // Counts are cleared by the first counted tap once RefreshTime is reached, not by a timer.
        if (player.Flights.RefreshTime <= player.World.Now)
        {
            player.Flights.Data.Clear();
            player.Flights.RefreshTime = player.World.EndOfDay;
        }

        Player.Stack(player.Flights.Data, tap.OnlyId, 1);
    }
}
