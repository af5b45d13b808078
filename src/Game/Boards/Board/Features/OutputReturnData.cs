namespace Ravok.Game;

public enum OutputResultEnum
{
    /// <summary>Everything found a place.</summary>
    All = 0,
    Parts = 1,
    None = 2,
}

/// <summary>What became of articles that were put onto the board.</summary>
public sealed class OutputReturnData
{
    public OutputResultEnum outputResultType;

    /// <summary>All new objects, and the same apart: monsters and the rest.</summary>
    public readonly List<MapObject> buildMapObject = [], buildMonsterList = [], buildGridEntityList = [];

    /// <summary>What found no room.</summary>
    public readonly List<Article> notPutInList = [];

    /// <summary>Currencies to credit.</summary>
    public readonly List<Article> increaseNumericalList = [];

    /// <param name="ceilingJudge">Gold stops at the player's ceiling.</param>
    public void AddNumericalInGame(bool ceilingJudge)
    {
        foreach (Article currency in increaseNumericalList) ComUtil.ModifySupplies(currency, ceilingJudge);
    }
}

/// <summary>From where articles are put onto the board.</summary>
public sealed class OutputAttachData(Vector3 postion, bool showNoPostionTip)
{
    public Vector3 Postion { get; set; } = postion;

    public bool showNoPostionTip = showNoPostionTip;
    public int radius = -1;
}
