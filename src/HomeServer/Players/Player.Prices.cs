namespace Ravok.HomeServer;

// Requests that cost something. The game waits for their answers, so one that is not in order can be refused.
public sealed partial class Player
{
    /// <summary>Seconds by which a game's clock may be ahead when it names a price or claims what is due.</summary>
    public const int ClockSlack = 60;

    /// <summary>Only a game that is out of step gets here; the refusal makes it log in again, and so puts it right.</summary>
    public void Insist([System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool isInOrder, string wish)
    {
        if (isInOrder) return;
        World.Fault($"Player {Id} may not {wish}.");
        throw new Refusal(Network.Status.Failed);
    }

    /// <summary>Takes what is offered for a price, if the player has it and the diamonds make up for what is not paid in kind.</summary>
    public void Charge(IEnumerable<Article>? price, IEnumerable<Data.Material?> inKind, uint diamonds = 0)
    {
        Dictionary<Data.Variable, long> offered = new() { [Data.Variable.Diamond] = diamonds };
        foreach (Data.Material part in inKind.OfType<Data.Material>()) offered[part.Variable] = offered.GetValueOrDefault(part.Variable) + part.Count;

        long diamondsDue = 0;
        foreach (Article part in price ?? [])
        {
            int missing = (int)Math.Max(0, part.count - offered.GetValueOrDefault((Data.Variable)part.id));
            if (part.id == (int)Data.Variable.Diamond) diamondsDue += part.count;
            else if (missing > 0) diamondsDue += Prices.Supplies(World.Tables, part.id, missing) is > 0 and var worth ? worth : uint.MaxValue;
        }

        Insist(offered[Data.Variable.Diamond] >= diamondsDue, "pay less than the price");
        foreach ((Data.Variable supply, long count) in offered.Where(part => part.Value > 0))
        {
            Insist(Held(supply) >= count, $"spend more {supply} than he has");
            Change(supply, -(int)count);
        }
    }

    /// <inheritdoc cref="Charge"/>
    public void ChargeDiamonds(int price, uint offered) => Charge([new((int)Data.Variable.Diamond, price)], [], offered);

    /// <summary>
    /// The second that a game names in a request, unless that is still to come or was before this visit. Earlier than that nobody can have asked,
    /// however long the machine slept meanwhile or its clock was wrong: only reports are kept and repeated.
    /// </summary>
    public long Believe(long second) => Math.Clamp(second, LastVisit, World.Now + ClockSlack);
}
