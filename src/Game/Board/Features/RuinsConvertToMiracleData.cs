namespace Ravok.Game;

/// <summary>A scrap of a ruin that is about to turn into a part of a miracle.</summary>
public sealed class RuinsConvertToMiracleData
{
    public Point convertPoint;

    /// <summary>A picture of the scrap, and what hides until it vanishes.</summary>
    public MapObject beforeObj = null!, afterObj = null!;
    public float animeDuration;
}
