using static Data.Variable;

namespace Ravok.HomeServer;

// Currencies and materials. The game changes them by the same rules before it reports.
public sealed partial class Player
{
    // Far more than all levels ask for together, and far from an overflow.
    const int MostExp = 1_000_000_000;

    public int Gold
    {
        get => Sum(Material.Money);
        set => Split(Material.Money, value, (int)Material.Money.Limit);
    }

    /// <summary>How much more the treasury can hold.</summary>
    public int GoldRoom => Math.Max(0, (int)Material.Money.Limit - Gold);

    public int ActionPower
    {
        get => Sum(Material.Ap);
        private set => Split(Material.Ap, value, ActionPowerCeiling);
    }

    public int Level => (int)card.Peek(this).Level;

    public bool HasMonthCard => Card.MonthCardEndTime > World.Now;

    /// <summary>The most action points that return by themselves.</summary>
    public int ActionPowerCeiling => CeilingAt(World.Now);

    /// <summary>Whether an id names a currency or material; all others are objects.</summary>
    public static bool IsSupply(uint id) => id is > 0 and < (uint)Max && Enum.IsDefined((Data.Variable)id);

    public void Gain(IEnumerable<Data.Material> gains, bool capped = false)
    {
        foreach (Data.Material gain in gains) Gain(gain, capped);
    }

    /// <summary>Trophies come of battles alone: others compete for them, so no game may name its own.</summary>
    public void Gain(Data.Material? gain, bool capped = false)
    {
        if (gain is not null and not { Variable: Pvppoints }) Change(gain.Variable, Positive(gain.Count), capped);
    }

    /// <summary>Of gold, diamonds, and what lies in the warehouse.</summary>
    public long Held(Data.Variable supply) => supply switch
    {
        Money => Gold,
        Diamond => Material.Diamond,
        _ => Material.Warehouse.GetValueOrDefault((uint)supply),
    };

    public void Pay(IEnumerable<Data.Material> costs)
    {
        foreach (Data.Material cost in costs) Pay(cost);
    }

    public void Pay(Data.Material? cost)
    {
        if (cost is not null) Change(cost.Variable, -Positive(cost.Count));
    }

    public void PayDiamonds(uint count) => Change(Diamond, -Positive(count));

    /// <summary>Adds to a supply, or takes from it. Capped gains stop at the gold ceiling and at the limit of action points.</summary>
    /// <param name="at">When it happened, for whatever recovers from then on; now unless told.</param>
    public void Change(Data.Variable supply, int count, bool capped = false, long at = 0)
    {
        if (count == 0) return;
        switch (supply)
        {
            case Money:
                if (capped && count > 0) count = Math.Min(count, GoldRoom);
                Gold = Add(Gold, count);
                break;
            case Diamond:
                Material.Diamond = (int)Math.Clamp((long)Material.Diamond + count, int.MinValue, int.MaxValue);
                break;
            case Exp:
                Learn(count);
                StartRecovery();
                break;
            case Pvppoints:
                Battles.Trophy = (uint)Add((int)Battles.Trophy, count);
                break;
            case CrownExp:
                LevelState crown = LevelRules.AddCrownExp(World.Tables, new((int)Material.Crown.Level, (int)Material.Crown.Exp), count);
                (Material.Crown.Level, Material.Crown.Exp) = ((uint)crown.Level, (uint)crown.Exp);
                StartRecovery();
                break;
            case Ap:
                ChangeActionPower(count, capped, at == 0 ? World.Now : at);
                break;
            case BreakthroughMaterial or FightTicket or LotteryTicket or >= NormalCloth and <= Brick or >= Fudge and <= Bolt:
                Material.Warehouse.TryGetValue((uint)supply, out uint held);
                Material.Warehouse[(uint)supply] = (uint)Add((int)held, count);
                break;
        }
    }

    /// <summary>Points that returned while the player was away. The game adds only those that return before its eyes.</summary>
    public void Rest()
    {
        // A month card that has ended meanwhile made room until then.
        if (Card.MonthCardEndTime is > 0 and var end && end <= World.Now) RestUntil(end, CeilingAt(end - 1));
        RestUntil(World.Now, ActionPowerCeiling);
    }

    /// <summary>
    /// Points that returned before the game's eyes. The month card under which the first of them set out may have ended when the report comes.
    /// </summary>
    public void Recover(int count, long restoreTime)
    {
        int ceiling = CeilingAt(Material.Ap.RestoreTime);
        if (ActionPower < ceiling) ActionPower = Math.Min(ceiling, Add(ActionPower, count));
        Material.Ap.RestoreTime = restoreTime;
    }

    /// <summary>The ceiling may have risen above the points.</summary>
    public void StartRecovery()
    {
        if (Material.Ap.RestoreTime == 0 && ActionPower < ActionPowerCeiling) Material.Ap.RestoreTime = World.Now;
    }

    void RestUntil(long moment, int ceiling)
    {
        Data.LimitData power = Material.Ap;
        if (ActionPower < ceiling)
        {
            if (power.RestoreTime == 0) power.RestoreTime = moment;
            int period = Math.Max(1, World.Tables.Need<RoleLevelTableData>(Level).strengthRecoveryTime);
            long returned = Math.Max(0, (moment - power.RestoreTime) / period);
            power.RestoreTime += returned * period;
            ActionPower = (int)Math.Min(ceiling, ActionPower + returned);
        }

        if (ActionPower >= ceiling) power.RestoreTime = 0;
    }

    int CeilingAt(long second) =>
        LevelRules.ActionPowerCeiling(World.Tables, Level, (int)Material.Crown.Level, hasMonthCard: Card.MonthCardEndTime > second);

    void ChangeActionPower(int count, bool capped, long at)
    {
        int ceiling = ActionPowerCeiling, before = ActionPower;
        if (count > 0 && capped) ActionPower = before < ceiling ? Math.Min(ceiling, Add(before, count)) : before;
        else ActionPower = Add(before, count);

        if (ActionPower >= ceiling) Material.Ap.RestoreTime = 0;
        else if (before >= ceiling) Material.Ap.RestoreTime = at;
    }

    void Learn(int exp)
    {
        int before = Level;
        LevelState after = LevelRules.AddExp(World.Tables, new(before, (int)Material.Exp), Math.Min(exp, MostExp));
        (Card.Level, Material.Exp) = ((uint)after.Level, (uint)Math.Max(0, after.Exp));
        foreach (Article reward in LevelRules.LevelRewards(World.Tables, before, after.Level)) Change((Data.Variable)reward.id, reward.count);
    }

    static int Sum(Data.LimitData amount) => (int)Math.Min(int.MaxValue, (long)amount.Count + amount.Overflow);

    static void Split(Data.LimitData amount, int value, int limit)
    {
        amount.Count = (uint)Math.Min(value, limit);
        amount.Overflow = (uint)(value - amount.Count);
    }

    static int Add(int held, int count) => (int)Math.Clamp((long)held + count, 0, int.MaxValue);

    static int Positive(uint count) => (int)Math.Min(count, int.MaxValue);
}
