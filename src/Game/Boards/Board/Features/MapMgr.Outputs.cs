/*
 * Turns articles into objects on the board near a given position and reports the outcome. Begin
 * puts a fresh result and its position into the two static fields, OutputSceneObject fills them
 * article by article, and End compares what is left with the total taken before. Currencies are
 * only noted in increaseNumericalList, and articles that can't be placed go to notPutInList. The
 * public helpers write to the same static result, so a placement must have begun before they are
 * called. OutputSceneObjectListFor1x1Item stands apart: it has its own result and takes its cells
 * from the caller.
 */
using static Data.Variable;

namespace Ravok.Game;

// Articles become objects beside the place where they were made. What finds no room stays with whoever asked.
public sealed partial class MapMgr
{
    const int TextNoRoom = 201000021, TextNeedsRoom = 201000120;

    /// <summary>The placement that runs, or the last one.</summary>
    public static OutputReturnData? outputReturnData;

    /// <inheritdoc cref="outputReturnData"/>
    public static OutputAttachData? outputAttachData;

    static void ResetOutputs()
    {
        outputReturnData = null;
        outputAttachData = null;
    }

    public static OutputReturnData OutputSceneObjectList(List<Article> articles, Vector3 postion, bool showNoPostionTip)
    {
        OutputReturnData result = Begin(postion, showNoPostionTip);
        List<Article> merged = MergeSameID(articles);
        // Must be summed before anything is placed, because a credited currency sets its article's
        // count to 0. Summed afterwards, five credited coins would give 0 of 0, which End reads as
        // None.
        int total = merged.Sum(article => article.count);
        return End(result, total, merged.Sum(OutputSceneObject), showNoPostionTip);
    }

    public static OutputReturnData OutputOneSceneObject(Article article, Vector3 postion, bool showNoPostionTip)
    {
        OutputReturnData result = Begin(postion, showNoPostionTip);
        // Read first for the same reason: the credit empties the caller's own article.
        int total = article.count;
        return End(result, total, OutputSceneObject(article), showNoPostionTip);
    }

    /// <summary>One article of the placement that runs.</summary>
    /// <returns>How many found no room.</returns>
    public static int OutputSceneObject(Article article)
    {
        if (ComUtil.IsSupplies(article.id))
        {
            if (OutputNumericalValueData(article)) return 0;
            AddInNotPutInList(article.id, article.count);
            Debug.Log("数值数据无法识别:" + JsonHelper.ToJson(article));
            return article.count;
        }

        int left = article.count;
        // Builds one object per turn and stops at the first null. With a count of 5 and room for
        // 3, left ends at 2; the article keeps its 5, and a new one with 2 goes to notPutInList.
        for (; left > 0 && OutputOneMapObject(article, outputAttachData!) is { } built; left--)
        {
            outputReturnData!.buildMapObject.Add(built);
            (built.Data.IsMonster ? outputReturnData.buildMonsterList : outputReturnData.buildGridEntityList).Add(built);
        }

        if (left > 0) outputReturnData!.notPutInList.Add(new Article(article.id, left));
        return left;
    }

    /// <summary>One object of the article; null without room.</summary>
    public static MapObject? OutputOneMapObject(Article article, OutputAttachData attachData)
    {
        // An unknown id gives null as well, so the caller books it as not placed.
        if (!TableDataMgr.TryGetSingleMapObjectTableData(article.id, out MapObjectTableData? row)) return null;
        // Objects detached from the grid float at the position and need no free cell.
        if (row.detachGrid) return AddOneMapObject_Floating(article.id, attachData.Postion);
        List<MapGrid> room = [];
        if (!GetCanBePlaceGrids_SameType(GetPoint(attachData.Postion), row, null, room)) return null;
        MapObject? built = AddEntity(room[0], article.id);
        if (built is { Data.IsGoldOverFlowObject: true } && article is CommonItemData { spillOverValue: > 0 } spilt)
            built.Data.AddToStock(new Article((int)Money, spilt.spillOverValue));
        return built;
    }

    /// <summary>Takes note of a currency that is credited instead of placed.</summary>
    public static bool OutputNumericalValueData(Article article)
    {
        if (!CreditedSupplies.Has(article.id)) return false;
        // Copies the count before the next line clears it; the other way round the note would say
        // 0.
        outputReturnData!.increaseNumericalList.Add(new Article(article.id, article.count));
        article.count = 0;
        return true;
    }

    public static void AddInNotPutInList(int id, int count)
    {
        List<Article> list = outputReturnData!.notPutInList;
        // One entry per id: 2 and then 3 of the same id become a single entry of 5.
        if (list.Find(article => article.id == id) is { } same) same.count += count;
        else list.Add(new Article(id, count));
    }

    public static void ShowNoPostionTip(OutputReturnData returnData)
    {
        // Speaks only if nothing at all was placed, and about the first leftover that isn't a
        // supply. A partial result stays silent.
        if (returnData.outputResultType != OutputResultEnum.None || returnData.notPutInList.Find(article => !ComUtil.IsSupplies(article.id)) is not { } left)
            return;
        // Free cells here and there don't help something large.
        if (TableDataMgr.GetSingleMapObjectTableData(left.id) is { area: [> 1 and var width, var height] }) Toast.Say(TextNeedsRoom, width, height);
        else Toast.Say(TextNoRoom);
    }

    /// <summary>Says how the placement went, for whoever places piece by piece.</summary>
    /// <param name="putInGame">Something may count as placed at all.</param>
    /// <param name="buildCount">Objects that have found a place.</param>
    public static void GetOutputType(bool putInGame, int buildCount)
    {
        // Counts entries, not pieces: one entry of 5 is 1. With no entries, putInGame decides
        // between All and None.
        int left = outputReturnData!.notPutInList.Count;
        outputReturnData.outputResultType = left == 0 && putInGame ? OutputResultEnum.All
            : left == 0 || left == buildCount ? OutputResultEnum.None : OutputResultEnum.Parts;
    }

    /// <summary>One object a cell, in order: for places that are known to be free.</summary>
    public static OutputReturnData? OutputSceneObjectListFor1x1Item(List<Article> articles, List<Point> points)
    {
        // Checked before the first object is built, so a mismatch returns null and leaves the
        // board as it was.
        if (articles.Sum(article => article.count) != points.Count)
        {
            Log.Error("目标物品总数量和空格位置数量不一致");
            return null;
        }

        OutputReturnData result = new();
        int next = 0;
        foreach (Article article in articles)
        {
            for (int i = 0; i < article.count; i++)
            {
                // The cell is used up even if AddEntity fails, so later pieces keep the cells
                // meant for them. A failed piece is missing from the result's lists.
                Point cell = points[next++];
                if (AddEntity(cell, article.id) is not { } built) continue;
                result.buildMapObject.Add(built);
                result.buildGridEntityList.Add(built);
                Debug.Log($"产出:{article.id},位置：{cell}");
            }
        }

        return result;
    }

    static OutputReturnData Begin(Vector3 postion, bool showNoPostionTip)
    {
        outputAttachData = new(postion, showNoPostionTip);
        // A new object each time, so results handed out earlier don't change with the next
        // placement.
        return outputReturnData = new();
    }

    static OutputReturnData End(OutputReturnData result, int total, int left, bool showNoPostionTip)
    {
        // Of 5 pieces, 5 left is None, 2 left is Parts and 0 left is All. The order matters for a
        // total of 0, which counts as None. The tip below reads this value, so it has to be set
        // first.
        result.outputResultType = left == total ? OutputResultEnum.None : left > 0 ? OutputResultEnum.Parts : OutputResultEnum.All;
        if (showNoPostionTip) ShowNoPostionTip(result);
        return result;
    }
}
