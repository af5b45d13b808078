namespace Ravok.HomeServer;

/// <summary>Three or more become something better.</summary>
sealed class Merges : IFeature
{
    public void Register(CommandTable on) => on.Report<Network.MergeObjectEvent>(Cmd.GameSerCmd.MergeObject, Merge);

    static void Merge(Player player, Network.MergeObjectEvent merge)
    {
        RepeatRoll(player, merge);
        // Others compete for these points, so only what has stood there counts. A member that the merge leaves over would not have changed them.
        List<Data.MapObjectData> merged = [.. merge.RemoveList.Select(player.Board.Take).OfType<Data.MapObjectData>()];
        if (merged.Find(member => player.World.Tables.Get<MergeEventTableData>((int)member.Id) is not null) is { } kind)
            Contests.Score(player, (int)kind.Id, merged.Count);
        player.Board.Move(merge.MoveList);
        if (merge.ScrapData is { } scraps) Convert(player, scraps);
        player.Place(merge.AddObject);
        if (merge.AddObject is [var single, ..] && merge.Stock.Count > 0)
        {
            Data.MapObjectData entity = player.Board.Need(single.Coordinate);
            entity.Stock ??= new Data.MapData();
            foreach ((uint id, uint count) in merge.Stock) Player.Stack(entity.Stock.Data, id, count);
        }

        player.Add(merge.AddMonster);
        player.Gain(merge.Reward);
        player.Change(Data.Variable.Exp, (int)Math.Min(merge.AddExp, int.MaxValue));
    }

    /// <summary>Fixed sequences stand where the game's stand only after the same roll.</summary>
    static void RepeatRoll(Player player, Network.MergeObjectEvent merge)
    {
        List<uint> got = [.. merge.AddObject.Select(placed => placed.Object.Id), .. merge.AddMonster.Select(added => added.Monster.MonsterId)];
        foreach (int id in merge.RemoveList.Select(consumed => (int)consumed.Id).Distinct())
        {
            if (player.World.Tables.Get<MergeEventTableData>(id) is null) continue;
            if (player.RepeatUntil(player.SaveIndex + 2, roller => roller.MergeOutput(id, MergeRules.Outputs(merge.RemoveList.Count)), IsSame) is not null)
                return;
        }

        // What found no room waits inside one of the others.
        bool IsSame(List<Article> outputs)
        {
            List<uint> rolled = [.. outputs.SelectMany(output => Enumerable.Repeat((uint)output.id, output.count))];
            return got.TrueForAll(rolled.Remove) && (rolled.Count == 0 || merge.AddObject.Any(placed => placed.Object.Stock is not null));
        }
    }

    /// <summary>A first great ruin turns what is left of its scraps into pieces of a miracle, wherever they lie.</summary>
    static void Convert(Player player, Network.MergeBigRuinsScrapData scraps)
    {
        foreach (Network.ReplaceScrapOfGrid piece in scraps.GridList)
        {
            // The merge may have moved the scrap: by now it stands where its piece will.
            player.Board.Take(new Data.CoordinateData { Coordinate = piece.After.Coordinate.Coordinate, Id = piece.Before.Id });
            player.Place(piece.After);
        }

        foreach (Network.ReplaceScrapOfStock stock in scraps.ObjectStock) Convert(player.Board.Need(stock.Grid).Stock?.Data, stock.Data);
        foreach (Network.ReplaceScrapOfAirStorage ball in scraps.AirStorageList)
            if (player.Balls.TryGetValue(ball.OnlyId, out Data.AirStorageItem? item)) Convert(item.List, ball.Data);
        foreach (Network.ReplacePlunderBox chest in scraps.PlunderBoxStock)
            if (player.Chests.TryGetValue(chest.Id, out Data.PlunderBox? box)) Convert(box.ShowList?.Data, chest.Data);
    }

    static void Convert(IDictionary<uint, uint>? stock, IDictionary<uint, uint> into)
    {
        foreach ((uint old, uint piece) in into)
            if (stock is not null && stock.Remove(old, out uint count)) Player.Stack(stock, piece, count);
    }
}
