namespace Ravok.HomeServer;

public sealed partial class Player
{
    /// <summary>Who a neighbour is; null for everybody else.</summary>
    public Temper? Temper => Neighbours.Has(Id) ? new(Neighbours.Of(World), Id) : null;

    /// <summary>
    /// Has a neighbour do something a little later, whether or not the server runs meanwhile. A real player makes up his own mind: for him
    /// nothing happens, so nobody has to ask which kind he has before him.
    /// </summary>
    /// <param name="seconds">Left out, 5 to 40.</param>
    public void Later<T>(Errand<T> errand, T about, int? seconds = null) where T : class, Google.Protobuf.IMessage<T>, new()
    {
        if (IsSeeded) Errands.Add(this, errand.Name, about, seconds);
    }
}
