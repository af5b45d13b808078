namespace Ravok.HomeServer;

/// <summary>The gold that an attacker can take from a base: a share of the store, which lies in the camp, and of each full mine.</summary>
static class Plunder
{
    public const int Percent = 100;
    public const Config.Define CampShare = Config.Define.Pvp1107, MineShare = Config.Define.Pvp1109;

    /// <summary>By the buildings' own ids.</summary>
    public static Dictionary<uint, uint> AtStake(World world, StoredBase stored, int gold)
    {
        Dictionary<uint, uint> held = [];
        foreach (StoredObject thing in stored.Defenders)
        {
            long share = IsCamp(world, thing.Id) ? (long)gold * world.Tables.Constant(CampShare)
                : (long)Stock(world, thing.Id, thing.State) * world.Tables.Constant(MineShare);
            if (share >= Percent) held[(uint)thing.OnlyId] = (uint)(share / Percent);
        }

        return held;
    }

    /// <summary>What the attacker carries off.</summary>
    public static Data.PVPResourcePlunder Taken(World world, FoughtBattle battle)
    {
        Data.PVPResourcePlunder taken = new();
        ICollection<Data.Grid> things = battle.Match.Defensive.GridData.GridMap.Values;
        foreach ((int onlyId, int gold) in battle.Result.Plundered)
            if (things.Any(thing => thing.OnlyId == onlyId && IsCamp(world, (int)thing.Id))) taken.PlunderFromCamp += (uint)gold;
            else taken.PlunderFromMine += (uint)gold;
        taken.Plunder = taken.Plundered = taken.PlunderFromCamp + taken.PlunderFromMine;
        (taken.LoseFromCamp, taken.LoseFromMine) = (taken.PlunderFromCamp, taken.PlunderFromMine);
        return taken;
    }

    /// <summary>What the attacker's treasury can't hold is lost to both sides, and no record names it as his.</summary>
    public static void Fit(Data.PVPResourcePlunder taken, uint room)
    {
        taken.PlunderFromCamp = Math.Min(taken.PlunderFromCamp, room);
        taken.PlunderFromMine = Math.Min(taken.PlunderFromMine, room - taken.PlunderFromCamp);
        taken.Plunder = taken.PlunderFromCamp + taken.PlunderFromMine;
    }

    /// <summary>Takes gold and the traps' charges from the defender, as far as he still has them: he may have come home during the battle.</summary>
    /// <returns>What is left in each mine and trap that has changed.</returns>
    public static Dictionary<uint, uint> Suffer(Player defender, BattleResult result, Data.PVPResourcePlunder plunder)
    {
        plunder.LoseFromCamp = (uint)Math.Min(plunder.LoseFromCamp, defender.Gold);
        defender.Change(Data.Variable.Money, -(int)plunder.LoseFromCamp);
        plunder.LoseFromMine = 0;
        Dictionary<uint, uint> left = [];
        foreach ((int onlyId, int gold) in result.Plundered)
        {
            if (StateOf(onlyId) is not { } mine || Stock(defender.World, (int)mine.BuildingId, mine) is not (> 0 and var stock)) continue;
            // A count of 0 would read as a full mine, and one that is untouched needs none: it is full on its next level too.
            uint lost = Math.Min((uint)gold, stock - 1);
            if (lost == 0) continue;
            plunder.LoseFromMine += lost;
            left[(uint)onlyId] = mine.Count = stock - lost;
        }

        foreach (int onlyId in result.SpentTraps)
            if (StateOf(onlyId) is { Count: > 0 } trap) left[(uint)onlyId] = --trap.Count;
        plunder.Plundered = plunder.LoseFromCamp + plunder.LoseFromMine;
        return left;

        Data.Building? StateOf(int onlyId) => defender.Base.Find((uint)onlyId) is { } cell ? defender.Base.StateAt(cell) : null;
    }

    static bool IsCamp(World world, int id) => world.Tables.Get<HouseTableData>(id) is not null;

    /// <summary>A mine holds nothing while it works.</summary>
    static uint Stock(World world, int id, Data.Building? state) =>
        world.Tables.Get<TimeEventTableData>(id) is not { resourcesOutput: (int)Data.Variable.Money, outputCount: { } output } ? 0
        : state is { Count: > 0 } ? state.Count
        : (state?.EndTime ?? 0) <= world.NowMilliseconds ? (uint)output.max : 0;
}
