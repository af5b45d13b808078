namespace Ravok.Game;

// A great ruin makes the scraps of its kind useless: they become parts of the miracle that follows.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> mergeLeftList = [], mergeCrowdList = [];

    /// <summary>Where a merge moved objects from, and where to.</summary>
    public static readonly Dictionary<Point, Point> moveMergeCrowdDic = [];

    public static readonly Dictionary<MapObject, MapGrid> animationOutputDic = [];
    public static readonly List<RuinsConvertToMiracleData> convertToMiracleList = [];
    public static bool isPlayingConvertAnime;
    public static Network.MergeObjectEvent? mergeObject;

    static void ResetRuinsConversion()
    {
        mergeLeftList.Clear();
        mergeCrowdList.Clear();
        moveMergeCrowdDic.Clear();
        animationOutputDic.Clear();
        convertToMiracleList.Clear();
        isPlayingConvertAnime = false;
        mergeObject = null;
    }

    public static void Server_MergeObjectAddMergeBigRuinsScrapData(Network.MergeObjectEvent mergeObjectEvent) { }

    public static void ConvertRuinsMiracleMapObject(int mergeId, List<MapObject> mergeCrowdOutList) { }

    public static void ConvertRuinsMiracleDataReplace(Dictionary<MapObject, MapGrid?> dic) { }

    public static void GetMoveMergeCrowdDicData(Point before, Point after, int moveMergeId) { }

    public static void MoveCameraToGreatRuins(int miracleId) { }

    public static void ClearConvertAnimeData() { }

    /// <summary>The board may not be touched while it changes.</summary>
    public static bool ShowClickTipOnConvertAnimePlaying() => false;
}
