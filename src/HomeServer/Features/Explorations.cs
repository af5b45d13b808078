using Config;
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Errands on which miracles send creatures. The server names them, and how long each takes.</summary>
sealed class Explorations : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask<Network.UnlockExploreTaskEvent>(UnlockExploreTask, Unlock);
        on.Ask<Network.DispatchExploreEvent>(DispatchExplore, Dispatch);
        on.Ask<Network.FinishExploreEvent>(FinishExplore, Finish);
    }

    /// <summary>Comes whenever such a miracle enters the board; most times there is nothing to add.</summary>
    static Network.UnlockExploreTaskResponse Unlock(Player player, Network.UnlockExploreTaskEvent unlock)
    {
        (uint type, int star) = Miracle(player, unlock.Id);
        IList<Data.ExplorerTask> errands = Errands(player, type);
        Network.UnlockExploreTaskResponse reply = new();
        while (errands.Count < Constant(player, Define.MiracleQuest2001, star) && Next(player, type) is { } errand)
        {
            errands.Add(errand);
            reply.Data.Add(errand);
        }

        return reply;
    }

    static Network.DispatchExploreResponse Dispatch(Player player, Network.DispatchExploreEvent dispatch)
    {
        (uint type, int star) = Miracle(player, dispatch.Id);
        Data.ExplorerTask errand = Errands(player, type).First(errand => errand.Id == dispatch.TaskId);
        double pace = Math.Round(Constant(player, Define.MiracleQuest2005, star) / 10000.0, 2);
        errand.FinishTime = player.World.Now + (int)(pace * player.World.Tables.Need<ExploreTaskTableData>((int)dispatch.TaskId).taskDuration);
        errand.Monsters.Clear();
        errand.Monsters.Add(dispatch.Monsters);
        return new() { TaskId = dispatch.TaskId, FinishTime = errand.FinishTime };
    }

    static Network.FinishExploreResponse Finish(Player player, Network.FinishExploreEvent finish)
    {
        (uint type, _) = Miracle(player, finish.Id);
        IList<Data.ExplorerTask> errands = Errands(player, type);
        Network.FinishExploreResponse reply = new();
        player.PayDiamonds(finish.UseDiamond);
        foreach (Network.FinishExplorerInfo claim in finish.ExplorerInfo)
        {
            int place = errands.IndexOf(errands.First(errand => errand.Id == claim.TaskId));
            foreach (Data.Material reward in claim.Reward) player.Gain(reward, capped: reward.Variable == Data.Variable.Money);
            if (claim.StockOutput is { } objects) Player.Store(player.Board.Need(finish.Coordinate), objects);
            errands[place].FinishTime = 0;
            if (Next(player, type) is { } next) errands[place] = next;
            reply.Tasks.Add(errands[place]);
        }

        return reply;
    }

    static IList<Data.ExplorerTask> Errands(Player player, uint type)
    {
        if (!player.Explorer.ExplorerTask.TryGetValue(type, out Data.ExplorerInfo? info)) player.Explorer.ExplorerTask[type] = info = new();
        return info.Tasks;
    }

    /// <summary>An errand that isn't on the list yet: the first ones in a fixed order, then by chance.</summary>
    static Data.ExplorerTask? Next(Player player, uint type)
    {
        DesignTables tables = player.World.Tables;
        Data.ExplorerInfo info = player.Explorer.ExplorerTask[type];
        List<int> first = tables.Get<ExploreTaskFirstRefreshTableData>((int)type) is { } row ? [.. row.taskId ?? [], .. row.nextTaskId ?? []] : [];
        ExploreTaskTableData? chosen = null;
        while (chosen is null && info.RefreshCount < first.Count) chosen = Free(tables.Get<ExploreTaskTableData>(first[(int)info.RefreshCount++]));
        if (chosen is null)
        {
            List<ExploreTaskTableData> open =
                [.. tables.All<ExploreTaskTableData>().Where(row => row.id / 10000 == type && Free(row) is not null && player.IsOffered(row.unlockID, row.stopRefreshID))];
            chosen = player.World.Pick(open, row => row.taskWeight);
        }

        if (chosen is null) return null;
        List<int> wishes = chosen.taskFactor ?? [];
        return new()
        {
            Id = (uint)chosen.id,
            ConditionId = wishes.Count > 0 ? (uint)wishes[player.World.Random.Next(wishes.Count)] : 0,
            ExtraRewardCount = (uint)player.World.Draw(chosen.extraRewardNumbers),
        };

        ExploreTaskTableData? Free(ExploreTaskTableData? row) => row is null || info.Tasks.Any(errand => errand.Id == row.id) ? null : row;
    }

    static (uint Type, int Star) Miracle(Player player, uint id) =>
        ((uint)player.World.Tables.Need<MapObjectTableData>((int)id).objectType, player.World.Tables.Need<ItemUpgradeTableData>((int)id).starLevel);

    /// <summary>Values that stand in a row, one for each star from none on.</summary>
    static int Constant(Player player, Define first, int star) => player.World.Tables.Constant(first + Math.Clamp(star, 0, 3));
}
