/*
 * Keeps a running account of each listed currency by comparing what is held before an update with
 * what was held at the last look. The constructor subscribes Count to the loop and Dispose takes
 * it off again; Flows can be read in between and adds the limits.
 */
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.Drive;

/// <summary>What became of a currency during a visit.</summary>
/// <param name="Limit">What its store holds; 0 for no end.</param>
sealed record Flow(int Earned, int Spent, int Lowest, int Left, int Limit);

/// <summary>Watches every currency, frame by frame, until it is disposed.</summary>
sealed class Purse : IDisposable
{
    public static readonly (string Name, Data.Variable Supply)[] Currencies =
    [
        ("gold", Money), ("stamina", Ap), ("diamonds", Diamond), ("fight tickets", FightTicket), ("raffle tickets", LotteryTicket),
        ("stones", BreakthroughMaterial),
    ];

    /// <summary>
    /// Shares its order with Currencies, as Count and Flows pair the two by position.
    /// </summary>
    readonly Flow[] flows = [.. Currencies.Select(currency => ComUtil.GetSuppliesValue(currency.Supply)).Select(held => new Flow(0, 0, held, held, 0))];

    public Purse() => Loop.BeforeUpdate += Count;

    public Dictionary<string, Flow> Flows =>
        Currencies.Zip(flows).ToDictionary(each => each.First.Name, each => each.Second with { Limit = LimitOf(each.First.Supply) });

    public void Dispose() => Loop.BeforeUpdate -= Count;

    static int LimitOf(Data.Variable supply) =>
        supply == Money ? PlayerModel.GameData.GoldCeiling : supply == Ap ? PlayerModel.GameData.CurrentLevelTableData!.maxStrength : 0;

    void Count()
    {
        for (int i = 0; i < flows.Length; i++)
        {
            (Flow flow, int held) = (flows[i], ComUtil.GetSuppliesValue(Currencies[i].Supply));
            int change = held - flow.Left;
            // With 100 left and 70 now held, change is -30: Spent grows by 30, Earned by 0. A gain
            // and a loss between two looks show only as their difference.
            if (change != 0) flows[i] = new(flow.Earned + Math.Max(0, change), flow.Spent + Math.Max(0, -change), Math.Min(flow.Lowest, held), held, 0);
        }
    }
}
