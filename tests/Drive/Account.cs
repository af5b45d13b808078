using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>Sets the gains that one kind of words has named against those that have come. Each of them counts once.</summary>
/// <param name="words">Where the player reads them.</param>
sealed class Account(string words)
{
    /// <summary>Seconds for which a gain is remembered, and for which it may follow after its words.</summary>
    const float Memory = 30, Patience = 3;

    /// <summary>Points are no supplies that the player keeps, and experience begins anew with each level.</summary>
    static readonly Data.Variable[] counted = [.. Agreement.Supplies.Except([Data.Variable.Exp, Data.Variable.CrownExp])];

    readonly List<Gain> gains = [];
    readonly List<(Amount Amount, float Time)> named = [];

    public void Enter(int id, long count) => gains.Add(new() { Id = id, Left = count });

    public void Name(Amount amount)
    {
        if (!ComUtil.IsSupplies(amount.Id) || counted.Contains((Data.Variable)amount.Id)) named.Add((amount, Clock.RealTime));
    }

    public void Forget()
    {
        gains.Clear();
        named.Clear();
    }

    /// <summary>Not while answers are on their way.</summary>
    /// <param name="passed">Seconds since the last time. None as long as a window is open, since it may hold back what is said about a gain.</param>
    public void Settle(float passed)
    {
        named.RemoveAll(each => IsSettled(each.Amount, isDue: each.Time < Clock.RealTime - Patience));
        foreach (Gain gain in gains) gain.Age += passed;
        gains.RemoveAll(gain => gain.Left == 0 || gain.Age > Memory);
    }

    bool IsSettled(Amount amount, bool isDue)
    {
        List<Gain> fitting = gains.FindAll(gain => gain.Id == amount.Id);
        long came = fitting.Sum(gain => gain.Left), left = amount.Least;
        if (came < left && !isDue) return false;
        if (came < left || amount.Most == 0) Log.Error($"{words} says {amount}, and {came} came.");
        foreach (Gain gain in fitting)
        {
            long part = Math.Min(gain.Left, left);
            gain.Left -= part;
            left -= part;
        }

        return true;
    }

    sealed class Gain
    {
        public int Id;
        public long Left;
        public float Age;
    }
}
