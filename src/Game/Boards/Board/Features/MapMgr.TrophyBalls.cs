/*
 * Makes trophy balls, sky objects that carry articles in their stock, and lets the contents out on
 * a tap. New contents pass through the shared trophyBallItemList: SetContents fills it, then
 * NewTrophyBall copies it into the ball, so nothing may change the list in between. Balls made
 * from a server record load that record and leave the list alone. ClickTrophyBall places what it
 * can, reports it and keeps the ball while anything is left.
 */
namespace Ravok.Game;

// Rewards that found no room float over the board as balls until they are tapped.
public sealed partial class MapMgr
{
    /// <summary>What the next trophy ball holds.</summary>
    public static readonly List<Article> trophyBallItemList = [];

    /// <summary>Lets out what finds room.</summary>
    /// <returns>Whether anything did.</returns>
    public static bool ClickTrophyBall(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        Vector3 start = mapObject.Transform.Position;
        Network.UpdateFloatingEvent release = new() { OnlyId = (uint)data.OnlyID };
        VFXMgr.PlaytreasureChestOpenEffects(start);
        (List<MapObject> ground, List<MapObject> floating, List<Article> left, bool anyAdded) = ComUtil.AddMapObjectsToScene(data.stockDataList, start);
        // Returns before the stock is rewritten and before an event goes out, so the ball can be
        // tapped again later.
        if (!anyAdded)
        {
            Toast.Say(TextNoRoom);
            return false;
        }

        data.stockDataList.Clear();
        data.stockDataList.AddRange(left);
        foreach (MapObject placed in ground) release.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(placed));
        FlyToCells(ground, start);
        foreach (MapObject monster in floating) release.AddMonster.Add(ComUtil.ConverMapObjectToSingleMonsterItem(monster));
        // Read after the leftovers are back in the stock: of 3 articles, 1 left keeps the ball,
        // none left deletes it.
        release.Delete = !data.HasStock;
        if (release.Delete) RemoveOneMapObject(mapObject);
        else mapObject.RefreshTrophyBallData();
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.UpdateFloating, release);
        GainStrength(release.AddMonster, start);
        return true;
    }

    public static MapObject? AddTrophyBall(Vector3 position, Article article) => AddTrophyBall(position, [article]);

    public static MapObject? AddTrophyBall(Vector3 position, List<Article> articles)
    {
        SetContents(articles);
        return AddTrophyBall(position);
    }

    public static MapObject? AddTrophyBall(Vector3 position, int id) => AddTrophyBall(position, new Article(id, 1));

    /// <summary>With the contents that wait for it.</summary>
    public static MapObject? AddTrophyBall(Vector3 position)
    {
        // The list is not emptied by this, so a second call without new contents makes another
        // ball with the same articles.
        MapObject ball = currentSceneMapLoad.AddSkyObject(NewTrophyBall(), position);
        Wake(ball);
        VFXMgr.PlayAppearLighting(ball);
        return ball;
    }

    /// <summary>A ball that the server knows already.</summary>
    public static MapObject? AddTrophyBall(Data.AirStorageItem record, Vector3 position)
    {
        MapObject ball = currentSceneMapLoad.AddSkyObject(KnownTrophyBall(record), position);
        Wake(ball);
        VFXMgr.PlayAppearLighting(ball);
        return ball;
    }

    /// <summary>Into the village, wherever the player is.</summary>
    public static MapObject? AddTrophyBall_MergeScene(List<Article> rewardlist)
    {
        SetContents(rewardlist);
        return AtHome(NewTrophyBall(), GameMgr.MergeSceneLoader.currentCameraPos);
    }

    /// <inheritdoc cref="AddTrophyBall_MergeScene(List{Article})"/>
    public static MapObject? AddTrophyBall_MergeScene(Data.AirStorageItem record, Vector3 position) => AtHome(KnownTrophyBall(record), position);

    static void SetContents(List<Article> articles)
    {
        // The argument must not be trophyBallItemList itself, which is cleared before the argument
        // is read.
        trophyBallItemList.Clear();
        foreach (Article article in articles) trophyBallItemList.Add(new Article(article.id, article.count));
    }

    static MapObjectGameData NewTrophyBall()
    {
        MapObjectGameData data = new(MapObjectGameData.ObjectId_TrophyBall);
        // Each ball gets articles of its own, so changing a count in its stock does not reach the
        // shared list or another ball.
        foreach (Article article in trophyBallItemList) data.AddToStock(new Article(article.id, article.count));
        return data;
    }

    static MapObjectGameData KnownTrophyBall(Data.AirStorageItem record)
    {
        MapObjectGameData data = new(MapObjectGameData.ObjectId_TrophyBall);
        data.LoadTrophyBallData(record);
        return data;
    }

    /// <summary>The ball wakes with the village.</summary>
    static MapObject AtHome(MapObjectGameData data, Vector3 position)
    {
        // Goes through the village's loader instead of currentSceneMapLoad, so it works while
        // another board is the current one.
        MapObject ball = GameMgr.MergeSceneLoader.AddSkyObject(data, position);
        if (IsInVillage) Wake(ball);
        VFXMgr.PlayAppearLighting(ball);
        return ball;
    }
}
