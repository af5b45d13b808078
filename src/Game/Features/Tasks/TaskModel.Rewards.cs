namespace Ravok.Game;

// The game pays a task's reward itself and writes down for the server where everything went.
public sealed partial class TaskModel
{
    /// <summary>Holds what found no room, for as long as it floats.</summary>
    static MapObjectGameData? trophyBall;

    public static Network.ClientAddRewardData ReceiveReward(IEnumerable<Article> articles)
    {
        Network.ClientAddRewardData paid = new();
        List<Article> things = [];
        foreach (Article article in articles)
        {
            if (ComUtil.IsSupplies(article.id))
            {
                ComUtil.ModifySupplies(article, false);
                paid.Material.Add(ComUtil.ConvertArticleToMaterial(article));
            }
            else
            {
                things.Add(article);
            }
        }

        // A task may end in a battle or in the base, whose boards are no place for the village's things.
        if (things.Count > 0 && GameMgr.CurrentState == GameState.MergeScene && !MapMgr.IsBoardLeft) things = PlaceInVillage(things, paid);
        if (things.Count > 0) paid.AirStorage = PutIntoBall(things);
        return paid;
    }

    /// <summary>What finds no room from now on gets a ball of its own.</summary>
    public static void RecelyTrophyBall() => trophyBall = null;

    /// <summary>Answers what found no room.</summary>
    static List<Article> PlaceInVillage(List<Article> things, Network.ClientAddRewardData paid)
    {
        // The pointer may be far out at sea, from where the search for room would not reach every cell.
        Point below = MapMgr.GetPoint(ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(Input.PointerPosition, 0)));
        MapGrid[,] cells = MapMgr.MapGrids;
        Vector3 drop = MapMgr.GetGridPostion_Center(Math.Clamp(below.x, 0, cells.GetLength(0) - 1), Math.Clamp(below.y, 0, cells.GetLength(1) - 1));
        (List<MapObject> ground, List<MapObject> floating, List<Article> left, _) = ComUtil.AddMapObjectsToScene(things, drop);
        foreach (MapObject placed in ground)
        {
            VFXMgr.PlayAppearLighting(placed);
            paid.Object.Add(ComUtil.ConverMapObjectToObjectInfo(placed));
        }

        paid.Monster.AddRange(floating.Select(ComUtil.ConverMapObjectToSingleMonsterItem));
        Article stamina = new((int)Data.Variable.Ap, (int)paid.Monster.Sum(monster => monster.AddAp));
        if (stamina.count > 0)
        {
            ComUtil.ModifySupplies(stamina, false);
            AnimMgr.PlayMapToUISuppliesFlyAnim(stamina, drop, true);
        }

        return [.. left];
    }

    static Data.AirStorageItem PutIntoBall(List<Article> things)
    {
        // It floats in the village, wherever the player is.
        if (trophyBall is not null && GameMgr.mergeSceneLoader.GetMapObjectByIdAndOnlyId(trophyBall.Id, trophyBall.OnlyID)?.Data == trophyBall)
            trophyBall.AddToStock(things.Select(thing => new Article(thing.id, thing.count)));
        else if (GameMgr.CurrentState == GameState.MergeScene && !MapMgr.IsBoardLeft) trophyBall = MapMgr.AddTrophyBall(ComUtil.CameraPostion, things)!.Data;
        else trophyBall = MapMgr.AddTrophyBall_MergeScene(things)!.Data;

        Data.AirStorageItem added = new() { OnlyId = (uint)trophyBall.OnlyID };
        foreach (Article thing in things) added.List[(uint)thing.id] = added.List.GetValueOrDefault((uint)thing.id) + (uint)thing.count;
        return added;
    }
}
