/*
 * Flattens what the home server holds for the player and what the game's own models hold into two
 * dictionaries from a name to a number, and reports the names whose numbers part. The two sides
 * are built separately and meet only in those names, so an entry must be spelled alike in both or
 * it shows up as two differences. Server values are read inside the world's Change or under its
 * lock. The narrower check skips the dictionaries and compares supply by supply.
 */
using Ravok.Game;
using static Data.Variable;
using ServerPlayer = Ravok.HomeServer.Player;

namespace Ravok.Drive;

/// <summary>Compares what the game and its home server each think that the player owns.</summary>
static class Agreement
{
    /// <summary>
    /// Caps the full comparison, where one lost board could otherwise name every cell. The check of
    /// supplies needs no cap, being bounded by the list below.
    /// </summary>
    const int MostTold = 8;

    /// <summary>
    /// Account builds its own list from this one, so an entry added here is counted there too. No
    /// entry may stand twice, since ToDictionary throws on a repeated key.
    /// </summary>
    public static readonly Data.Variable[] Supplies =
    [
        Money, Diamond, Ap, Exp, CrownExp, Pvppoints, BreakthroughMaterial, FightTicket, LotteryTicket,
        NormalCloth, HighCloth, Brick, Fudge, Pearl, HolyWater, IronBlock, HerbMedicine, AncientBooks, ChickenLegs, Bolt,
    ];

    /// <summary>Supplies, creatures, reward bubbles and the cells of village and base that differ; empty when none does.</summary>
    public static string Differences()
    {
        HomeServer.World world = Desktop.OwnServer.World ?? throw new LineFailed("this game has no server of its own");
        Dictionary<string, long> there = world.Change(() => OfServer(world.Players.Find((uint)PlayerModel.AccountData.userId)!)), here = OfGame();
        // A name that one side lacks counts as 0 there: creature 7 of id 1203, known only to the
        // server, gives "creature 7: server 1203, game 0".
        return string.Join(", ", there.Keys.Union(here.Keys).Where(name => there.GetValueOrDefault(name) != here.GetValueOrDefault(name)).Take(MostTold)
            .Select(name => $"{name}: server {there.GetValueOrDefault(name)}, game {here.GetValueOrDefault(name)}"));
    }

    /// <summary>Only the supplies; empty also for a guest, whose server is elsewhere.</summary>
    public static string DifferencesInSupplies()
    {
        if (Desktop.OwnServer.World is not { } world) return "";
        lock (world)
        {
            // Join runs the lazy query to its end here, while the lock is still held.
            return world.Players.Find((uint)PlayerModel.AccountData.userId) is not { } player ? "" : string.Join(", ",
                from supply in Supplies
                let there = OfServer(player, supply)
                let here = ComUtil.GetSuppliesValue(supply)
                where there != here
                select $"{supply}: server {there}, game {here}");
        }
    }

    /// <summary>
    /// A supply without an arm of its own is asked of Held.
    /// </summary>
    static long OfServer(ServerPlayer player, Data.Variable supply) => supply switch
    {
        Exp => player.Material.Exp,
        CrownExp => player.Material.Crown.Exp,
        Pvppoints => player.Trophies,
        Ap => player.ActionPower,
        _ => player.Held(supply),
    };

    static Dictionary<string, long> OfServer(ServerPlayer player)
    {
        Dictionary<string, long> owned = Supplies.ToDictionary(supply => $"{supply}", supply => OfServer(player, supply));
        (owned["level"], owned["crown level"], owned["gold ceiling"]) = (player.Level, player.Material.Crown.Level, player.Material.Money.Limit);
        // Keyed by the creature's own number with its id as the value, so a creature that is of
        // another id on the other side differs too.
        foreach ((uint id, Data.MonsterItem kind) in player.Monsters)
            foreach (uint number in kind.List.Keys) owned[$"creature {number}"] = id;
        foreach ((uint number, Data.AirStorageItem bubble) in player.Balls)
            foreach ((uint id, uint count) in bubble.List) owned[$"{id} in bubble {number}"] = count;
        // Cells without an entity, or with id 0, are left out, which the comparison treats like a
        // 0.
        foreach (Data.GridInfo cell in player.Board.Cells.Values.Where(cell => cell.Entity is { Id: > 0 }))
        {
            string place = $"village {cell.Coordinate.X} {cell.Coordinate.Y}";
            owned[place] = cell.Entity.Id;
            foreach ((uint id, uint count) in cell.Entity.Stock?.Data ?? []) owned[$"{id} at {place}"] = count;
        }

        // Rings of wall follow from the buildings, and only the game has them.
        foreach ((uint number, Data.Grid thing) in player.Base.Things.Where(each => each.Thing.Id / 100 != HomeServer.DefenceBoard.WallType))
        {
            // Things are keyed by a cell number, but the game's side names cells by x and y.
            Config.Coordinate cell = HomeServer.DefenceBoard.Coordinate(number);
            owned[$"base {cell.X} {cell.Y}"] = thing.Id;
        }

        return owned;
    }

    public static Dictionary<string, long> OfGame()
    {
        PlayerGameData player = PlayerModel.GameData;
        Dictionary<string, long> owned = Supplies.ToDictionary(supply => $"{supply}", supply => (long)ComUtil.GetSuppliesValue(supply));
        (owned["level"], owned["crown level"], owned["gold ceiling"]) = (player.Level, player.CrownLevel, player.GoldCeiling);
        foreach ((int id, Dictionary<int, MapObjectGameData> kind) in MergeSceneModel.MonsterDataDic)
            foreach (int number in kind.Keys) owned[$"creature {number}"] = id;
        foreach (MapObject bubble in GameMgr.mergeSceneLoader.skyObjectDict.GetValueOrDefault(MapObjectGameData.ObjectId_TrophyBall)?.Values.ToList() ?? [])
            NoteStock(bubble, $"in bubble {bubble.Data.OnlyID}");
        foreach (MapObject thing in Things(GameMgr.mergeSceneLoader))
        {
            string place = $"village {thing.StaticPos.x} {thing.StaticPos.y}";
            owned[place] = thing.Data.Id;
            NoteStock(thing, $"at {place}");
        }

        // Must leave out the same walls as the server's side, which tells them by id / 100
        // instead.
        foreach (MapObject thing in Things(GameMgr.defensiveSceneLoader).Where(thing => thing.Data.ObjectType != MapObjectGameData.WALL_TYPE))
            owned[$"base {thing.StaticPos.x} {thing.StaticPos.y}"] = thing.Data.Id;
        return owned;

        void NoteStock(MapObject holder, string where)
        {
            // Several articles may share an id, while the server's stock has one count for each: 3
            // and 2 of one id become 5.
            foreach (var kind in holder.Data.stockDataList.GroupBy(article => article.id)) owned[$"{kind.Key} {where}"] = kind.Sum(article => article.count);
        }

        static IEnumerable<MapObject> Things(SceneLoaderBase board) => board.entityDict.Values.SelectMany(kind => kind.Values).Where(thing => thing.IsPurified);
    }
}
