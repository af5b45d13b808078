using System.Text;
using static Data.Variable;

namespace Ravok.Game;

// What a player receives, and where it goes: to his numbers, onto the board, into the air.
public static partial class ComUtil
{
    const float MonsterScatter = 2;

    static readonly List<Article> articleList = [];
    static readonly List<MapObject> groundList = [], floatingList = [];

    /// <inheritdoc cref="ReceiveServerReward(Data.RewardData, Vector3)"/>
    public static void ReceiveServerReward(Data.RewardData rewardData) => ReceiveServerReward(rewardData, CameraPostion);

    /// <summary>Hands over what the server has granted already.</summary>
    public static void ReceiveServerReward(Data.RewardData rewardData, Vector3 position)
    {
        foreach ((uint id, int count) in rewardData.MaterialMap) ModifySupplies((Data.Variable)id, count, false);
        bool atHome = MapMgr.IsInVillage;
        if (rewardData.AirStorage is { List.Count: > 0 } contents)
        {
            if (atHome) MapMgr.AddTrophyBall(contents, position);
            else MapMgr.AddTrophyBall_MergeScene(contents, GameMgr.mergeSceneLoader.currentCameraPos);
        }

        foreach (Data.AddSingleMonster added in rewardData.Monster)
            MapMgr.AddMonster(CameraPostion + new Vector3(Chance.InsideUnitCircle * MonsterScatter, 0), added, MonsterSource.ServerCommonReward);
        int strength = (int)rewardData.Monster.Sum(added => added.AddAp);
        Debug.LogI($"通过奖励获得{rewardData.Monster.Count}个生物，以及{strength}体力");
        ModifySupplies(Ap, strength, false);
        if (atHome) AnimMgr.PlayMapToUISuppliesFlyAnim(new((int)Ap, strength), position, true);
    }

    /// <summary>
    /// Puts items into the village, gold up to its ceiling; what finds no room waits in a trophy ball, or is lost when the caller ignores
    /// that. The lists are good until the next call.
    /// </summary>
    public static (List<MapObject> Ground, List<MapObject> Floating, MapObject? TrophyBall) AddMapObjects(
        List<Article> articles, Vector3 position, bool ignoreTrophy)
    {
        StringBuilder log = Place(articles, position, ceilingJudge: true, out _);
        MapObject? trophyBall = null;
        if (!ignoreTrophy && articleList.Count > 0)
        {
            trophyBall = MapMgr.AddTrophyBall(position, articleList);
            log.Append($"\n剩余物品：{Serialize(articleList)}||放置于战利品球{trophyBall?.Object.Name}中");
        }

        Debug.LogI(log.ToString());
        return (groundList, floatingList, trophyBall);
    }

    /// <summary>The same with gold beyond its ceiling; the caller keeps what finds no room.</summary>
    public static (List<MapObject> Ground, List<MapObject> Floating, List<Article> Left, bool AnyAdded) AddMapObjectsToScene(
        List<Article> articles, Vector3 position)
    {
        StringBuilder log = Place(articles, position, ceilingJudge: false, out bool anyAdded);
        if (articleList.Count > 0) log.Append($"\n剩余物品：{Serialize(articleList)}||返回到物品的奖励库存中");
        Debug.LogI(log.ToString());
        return (groundList, floatingList, articleList, anyAdded);
    }

    /// <summary>Works through a copy of the list; what is left in <see cref="articleList"/> found no room.</summary>
    static StringBuilder Place(List<Article> articles, Vector3 position, bool ceilingJudge, out bool anyAdded)
    {
        // The caller may hand back what the last call left over.
        Article[] asked = [.. articles.Select(article => new Article(article.id, article.count))];
        articleList.Clear();
        articleList.AddRange(asked);
        groundList.Clear();
        floatingList.Clear();
        anyAdded = false;
        StringBuilder log = new($"需要将下列物品添加在场景中：{Serialize(articleList)}");
        while (articleList is [var first, ..])
        {
            if (IsSupplies(first.id))
            {
                log.Append($"\n添加物资：{first.id},数量{first.count}");
                ModifySupplies(first, ceilingJudge);
                anyAdded = true;
            }
            else if (!TableDataMgr.TryGetSingleMapObjectTableData(first.id, out MapObjectTableData? row))
            {
                Debug.LogError($"添加物体时出现了既不是物资又不是MapObject的物品：{first.id}");
                break;
            }
            else if (row.detachGrid)
            {
                for (int i = 0; i < first.count; i++)
                {
                    anyAdded = true;
                    if (MapMgr.AddOneMapObject_Floating(first.id, position) is not { } floating) continue;
                    floatingList.Add(floating);
                    log.Append($"\n添加浮空物体：{floating.Object.Name}");
                }
            }
            else if (!PlaceOnGround(first, row, position, log, ref anyAdded))
            {
                break;
            }

            articleList.RemoveAt(0);
        }

        return log;
    }

    /// <summary>False when there was no room for all; the article then counts the rest.</summary>
    static bool PlaceOnGround(Article article, MapObjectTableData row, Vector3 position, StringBuilder log, ref bool anyAdded)
    {
        Point point = MapMgr.GetPoint(position);
        List<MapGrid> room = [];
        for (; article.count > 0; article.count--)
        {
            if (!MapMgr.GetCanBePlaceGrids_SameType(point, row, null, room) || MapMgr.AddEntity(room[0], article.id) is not { } placed) return false;
            groundList.Add(placed);
            log.Append($"\n添加地面物体：{placed.Object.Name}");
            anyAdded = true;
        }

        return true;
    }
}
