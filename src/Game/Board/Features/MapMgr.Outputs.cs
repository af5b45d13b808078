namespace Ravok.Game;

// Articles become objects beside the place where they were made.
public sealed partial class MapMgr
{
    public static OutputReturnData? outputReturnData;
    public static OutputAttachData? outputAttachData;
    public static readonly List<Article> unableToProduceDataList = [];

    static void ResetOutputs()
    {
        outputReturnData = null;
        outputAttachData = null;
        unableToProduceDataList.Clear();
    }

    public static OutputReturnData OutputSceneObjectList(List<Article> articles, Vector3 postion, bool showNoPostionTip) => new();

    public static OutputReturnData OutputOneSceneObject(Article article, Vector3 postion, bool showNoPostionTip) => new();

    /// <returns>How many found no room.</returns>
    public static int OutputSceneObject(Article article) => article.count;

    public static MapObject? OutputOneMapObject(Article article, OutputAttachData attachData) => null;

    /// <summary>Takes note of a currency that is credited instead of placed.</summary>
    public static bool OutputNumericalValueData(Article article) => false;

    public static void AddInNotPutInList(int id, int count) { }

    public static void ShowNoPostionTip(OutputReturnData returnData) { }

    public static OutputReturnData? OutputSceneObjectListFor1x1Item(List<Article> articles, List<Point> points) => null;
}
