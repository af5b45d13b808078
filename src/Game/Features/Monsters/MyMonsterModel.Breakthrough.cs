/*
 * Trades creatures and supplies for the creatures named in a breakthrough table row.
 * CanBreakThrough checks the row, the number of creatures and each cost; the request checks again,
 * then takes, adds and pays locally while it fills the report that goes to the server.
 */
namespace Ravok.Game;

// Some levels do not merge: creatures and supplies are given for fewer, better ones.
public sealed partial class MyMonsterModel
{
    /// <summary>The player has the creatures and can pay.</summary>
    public static bool CanBreakThrough(int monsterId) =>
        TableDataMgr.TryGetSingleMonsterBreakthroughTableData(monsterId, out MonsterBreakthroughTableData? row)
        && row.needCreatureNumber > 0
        && GetDesignatedIDMonster(monsterId)?.GetCanOperateList().Count >= row.needCreatureNumber
        && row.consumeResource.TrueForAll(cost => ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count));

    /// <summary>Does all of it or nothing.</summary>
    public static void Server_RequestBreakThroughMonster(int monsterId, string tag)
    {
        // The check also refreshes canOperateList, from which the loop below takes its creatures.
        if (!ComUtil.CanSendToServer || !CanBreakThrough(monsterId)) return;
        var row = TableDataMgr.Tables.Need<MonsterBreakthroughTableData>(monsterId);
        Network.MonsterBreakthroughEvent report = new();
        // The range is a copy, which the loop needs: GiveUp leads to CheckRedDot, which empties
        // and refills canOperateList. The first in the list, those who came earliest, go first.
        foreach (MapObjectGameData given in GetDesignatedIDMonster(monsterId)!.canOperateList[..row.needCreatureNumber])
        {
            // Written down before GiveUp takes the creature away.
            report.RemoveList.Add(ComUtil.ConverMapObjectGameDataToSingleMonster(given));
            GiveUp(given);
        }

        for (int i = 0; i < row.targetMonstereNumber; i++)
            report.TargetMonster.Add(ComUtil.ConverMapObjectToSingleMonsterItem(MapMgr.AddMonster(Vector3.Zero, row.targetMonster, MonsterSource.Breakout)));
        foreach (Article cost in row.consumeResource)
        {
            ComUtil.ModifySupplies((Data.Variable)cost.id, -cost.count, true);
            report.SpendList.Add(ComUtil.ConvertArticleToMaterial(cost));
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.MonsterBreakthrough, report, tag: tag);
        GainStamina(MergeRules.BreakthroughStamina(TableDataMgr.Tables, monsterId, row.targetMonstereNumber));
    }
}
