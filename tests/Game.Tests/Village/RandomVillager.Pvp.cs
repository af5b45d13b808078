/*
 * Refills one of the villager's armies through the battle model, and writes trophies, free matches
 * and the armies down as named values.
 */
using Ravok.Game;

namespace Ravok.GameTests;

// He rebuilds an army now and then.
sealed partial class RandomVillager
{
    [Sight]
    static void SeeArmies(Dictionary<string, Value> seen)
    {
        seen["trophies"] = PlayerModel.GameData.PvpScore;
        seen["free matches"] = BattleModel.FreeMatchCount;
        foreach ((int index, Data.BattleArrayInfo army) in BattleModel.serverBattleArmy.Index()) seen[$"army {index}"] = new($"{army}");
    }

    [Operation(1)]
    string FillArmy()
    {
        BattleModel.RefreshLineupUnit();
        BattleModel.EditTheArmy(chance.Next(BattleModel.ArmyCount));
        BattleModel.RefreshCurrentLineupUnit(force: true);
        // Emptying comes before filling, so that the army is put together anew and not just topped
        // up. StoreLineup reports by callback, and the operation ends only after that.
        BattleModel.QuickRemoveUnitToTheArmy();
        BattleModel.QuickAddUnitToTheArmy();
        bool isStored = false;
        BattleModel.StoreLineup(() => isStored = true);
        Until(() => isStored);
        return "fill an army";
    }
}
