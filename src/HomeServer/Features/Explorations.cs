/*
 * Keeps a list of errands for each type of miracle, in the player's Explorer data, and takes each
 * errand from offer to reward. Unlock fills the list up to the slots the star allows, Dispatch
 * sends creatures and sets FinishTime, and Finish pays out and puts a new errand in the same
 * place. A FinishTime of 0 means the errand is on offer, above 0 that creatures are out on it.
 * Errands must run before Next, which expects the type's entry to exist.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Errands on which miracles send creatures. The server names them, how long each takes and what it brings.</summary>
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
        // This also creates the entry for the type, which Next reads by its key.
        IList<Data.ExplorerTask> errands = Errands(player, type);
        Network.UnlockExploreTaskResponse reply = new();
        // Stops when the slots are full or Next has nothing left. With 3 slots and 1 errand
        // listed, two are added, and the reply holds just those two.
        while (errands.Count < MiracleRules.ExploreSlots(player.World.Tables, star) && Next(player, type) is { } errand)
        {
            errands.Add(errand);
            reply.Data.Add(errand);
        }

        return reply;
    }

    static Network.DispatchExploreResponse Dispatch(Player player, Network.DispatchExploreEvent dispatch)
    {
        (uint type, int star) = Miracle(player, dispatch.Id);
        // First throws when the errand isn't listed or is already out, so the same one can't be
        // sent twice.
        Data.ExplorerTask errand = Errands(player, type).First(errand => errand.Id == dispatch.TaskId && errand.FinishTime == 0);
        DesignTables tables = player.World.Tables;
        var row = tables.Need<ExploreTaskTableData>((int)errand.Id);
        player.Insist(player.Board.Has(dispatch.Id), "use a miracle that he doesn't have");
        // The place in the list is the slot. It is measured by the best star among his miracles of
        // this type, while the duration below goes by the star of the miracle he named.
        player.Insist(Errands(player, type).IndexOf(errand) < MiracleRules.ExploreSlots(tables, BestStar(player, type)), "use a star that he doesn't have");
        // Exactly as many creatures as the row asks, and of each kind no more than are at home:
        // three of a kind with two at home are refused.
        player.Insist(dispatch.Monsters.Count == row.taskNumbers && dispatch.Monsters.CountBy(id => id).All(kind => kind.Value <= AtHome(player, kind.Key)),
            "send these creatures");
        // From here on the errand counts as out, and AtHome subtracts its creatures.
        errand.FinishTime = player.World.Now + MiracleRules.ExploreSeconds(row, MiracleRules.ExploreTimeScale(tables, star));
        errand.Monsters.Clear();
        errand.Monsters.Add(dispatch.Monsters);
        return new() { TaskId = dispatch.TaskId, FinishTime = errand.FinishTime };
    }

    static Network.FinishExploreResponse Finish(Player player, Network.FinishExploreEvent finish)
    {
        (uint type, _) = Miracle(player, finish.Id);
        // What stands on the given cell must be of the same type as the named miracle, though it
        // may have another star. Finds that aren't supplies go into its stock.
        player.Insist(player.Board.At(finish.Coordinate.Coordinate) is { } miracle && Miracle(player, miracle.Id).Type == type,
            "use a miracle that he doesn't have");
        IList<Data.ExplorerTask> errands = Errands(player, type);
        Network.FinishExploreResponse reply = new();
        DesignTables tables = player.World.Tables;
        List<Article> finds = [];
        int price = 0;
        foreach (Network.FinishExplorerInfo claim in finish.ExplorerInfo)
        {
            // The place is kept because the next errand must take the same slot.
            int place = errands.IndexOf(errands.First(errand => errand.Id == claim.TaskId && errand.FinishTime > 0));
            // The price comes from the time still left at the moment the game reports, as far as
            // Believe accepts it. Prices of several claims are added up and charged once.
            price += Prices.SkipExploration(tables, errands[place].FinishTime - player.Believe(finish.Ts));
            // Must come before the creatures are cleared, since the bonus depends on who was sent.
            finds.AddRange(Finds(tables, errands[place]));
            // Where the tables have no other, the same errand is offered again.
            errands[place].FinishTime = 0;
            errands[place].Monsters.Clear();
            // The finished errand is still on the list here, so Next passes over it and gives a
            // different one or null.
            if (Next(player, type) is { } next) errands[place] = next;
            reply.Tasks.Add(errands[place]);
        }

        player.ChargeDiamonds(price, finish.UseDiamond);
        foreach (Article find in finds)
        {
            // Supplies go to the player himself, other finds are stacked in the stock of the
            // miracle on the cell.
            if (Player.IsSupply((uint)find.id)) player.Change((Data.Variable)find.id, find.count);
            else Player.Stack((player.Board.Need(finish.Coordinate).Stock ??= new()).Data, (uint)find.id, (uint)find.count);
        }

        return reply;
    }

    static List<Article> Finds(DesignTables tables, Data.ExplorerTask errand)
    {
        // One fitting creature is enough for the bonus. Without a condition row, or with nobody
        // who fits, Finds is given null instead of a count.
        bool earnsBonus = tables.Get<ExploreTaskFactorTableData>((int)errand.ConditionId) is { } condition
            && errand.Monsters.Any(id => MiracleRules.Meets(condition, tables.Need<MonsterTableData>((int)id)));
        return MiracleRules.Finds(tables.Need<ExploreTaskTableData>((int)errand.Id), earnsBonus ? (int)errand.ExtraRewardCount : null);
    }

    /// <summary>Creatures of one kind who are on no errand.</summary>
    static int AtHome(Player player, uint id) => (player.Monsters.TryGetValue(id, out Data.MonsterItem? kind) ? kind.List.Count : 0)
        - player.Explorer.ExplorerTask.Values.SelectMany(family => family.Tasks).SelectMany(errand => errand.Monsters).Count(away => away == id);

    static IList<Data.ExplorerTask> Errands(Player player, uint type)
    {
        // A new entry is stored at once, so what callers add to the returned list stays with the
        // player.
        if (!player.Explorer.ExplorerTask.TryGetValue(type, out Data.ExplorerInfo? info)) player.Explorer.ExplorerTask[type] = info = new();
        return info.Tasks;
    }

    /// <summary>An errand that isn't on the list yet: the first ones in a fixed order, then by chance.</summary>
    static Data.ExplorerTask? Next(Player player, uint type)
    {
        DesignTables tables = player.World.Tables;
        Data.ExplorerInfo info = player.Explorer.ExplorerTask[type];
        // The fixed order is taskId followed by nextTaskId. A type without a row has none and goes
        // straight to chance.
        List<int> first = tables.Get<ExploreTaskFirstRefreshTableData>((int)type) is { } row ? [.. row.taskId ?? [], .. row.nextTaskId ?? []] : [];
        // RefreshCount counts the entries used up, skipped ones too. With 5, 6, 7 as the order and
        // 5 already listed, a count of 0 moves to 2 and 6 is chosen. It isn't set back here, so
        // each entry has one turn.
        ExploreTaskTableData? chosen = null;
        while (chosen is null && info.RefreshCount < first.Count) chosen = Free(tables.Get<ExploreTaskTableData>(first[(int)info.RefreshCount++]));
        if (chosen is null)
        {
            // Candidates belong to this type of miracle, aren't on the list and are offered to the
            // player at present. One is drawn by taskWeight.
            List<ExploreTaskTableData> open =
                [.. tables.All<ExploreTaskTableData>().Where(row => MiracleRules.MiracleTypeOf(row.id) == type && Free(row) is not null
                    && player.IsOffered(row.unlockID, row.stopRefreshID))];
            chosen = player.World.Pick(open, row => row.taskWeight);
        }

        if (chosen is null) return null;
        // One of the row's conditions is drawn by chance; 0 stands for none, and Finds then looks
        // up no creature.
        List<int> wishes = chosen.taskFactor ?? [];
        return new()
        {
            Id = (uint)chosen.id,
            ConditionId = wishes.Count > 0 ? (uint)wishes[player.World.Random.Next(wishes.Count)] : 0,
            ExtraRewardCount = (uint)player.World.Draw(chosen.extraRewardNumbers),
        };

        ExploreTaskTableData? Free(ExploreTaskTableData? row) => row is null || info.Tasks.Any(errand => errand.Id == row.id) ? null : row;
    }

    /// <summary>
    /// Max throws when no cell matches, so Dispatch checks first that the board has the miracle. A
    /// thing without an upgrade row counts as star 0.
    /// </summary>
    static int BestStar(Player player, uint type) => player.Board.Cells.Values
        .Where(cell => cell.Entity is { Id: > 0 } thing && player.World.Tables.Need<MapObjectTableData>((int)thing.Id).objectType == type)
        .Max(cell => player.World.Tables.Get<ItemUpgradeTableData>((int)cell.Entity.Id)?.starLevel ?? 0);

    /// <summary>
    /// Errands are kept by objectType, so miracles of one type share a list whatever their star.
    /// </summary>
    static (uint Type, int Star) Miracle(Player player, uint id) =>
        ((uint)player.World.Tables.Need<MapObjectTableData>((int)id).objectType, player.World.Tables.Need<ItemUpgradeTableData>((int)id).starLevel);
}
