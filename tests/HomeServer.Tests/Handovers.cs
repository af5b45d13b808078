using Ravok.HomeServer;

namespace Ravok.HomeServerTests;

/// <summary>A feature for tests that changes two players and the world at once: one pays diamonds, the other gets it.</summary>
sealed class Handovers : IFeature
{
    /// <summary>This amount makes the handler fail when it has done everything.</summary>
    public const uint Unlucky = 13;

    public const string Excuse = "Failed on purpose";

    public static readonly KeptMany<Saved.Number> Receipts = new("test-receipts");

    public enum Command { Hand = 0x3FF1, Handed = 0x3FF4, Order = 0x3FF5, List = 0x3FF7 }

    public static Network.UpdateTaskEvent To(uint player, uint diamonds) => new() { Id = player, AddCount = diamonds };

    public void Register(CommandTable on)
    {
        on.Report<Network.UpdateTaskEvent>(Command.Hand, HandOver);
        on.Ask(Command.Order, _ => throw new InvalidOperationException(Excuse));
        on.Look(Command.List, _ => throw new InvalidOperationException(Excuse));
    }

    static void HandOver(Player giver, Network.UpdateTaskEvent gift)
    {
        Player taker = giver.World.Players.Find(gift.Id)!;
        giver.Material.Diamond -= (int)gift.AddCount;
        taker.Material.Diamond += (int)gift.AddCount;
        Shelf<Saved.Number> receipts = Receipts.Of(giver.World);
        receipts.Put(giver.World.NextNumber(Receipts.Name), new() { Value = gift.AddCount });
        receipts.KeepNewest(2);
        taker.Push(Command.Handed, gift);
        if (gift.AddCount == Unlucky) throw new InvalidOperationException(Excuse);
    }
}
