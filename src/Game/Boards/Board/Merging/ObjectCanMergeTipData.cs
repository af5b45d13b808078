namespace Ravok.Game;

/// <summary>Three objects that a hint may show, and how far the third would have to go.</summary>
public sealed class ObjectCanMergeTipData
{
    /// <summary>Squared, in cells; -1 while nothing was found.</summary>
    public int distance = -1;
    public List<MapObject> tipList = [];

    public void GetCanMergeObjectTipData(int distance, List<MapObject> tipList) => (this.distance, this.tipList) = (distance, tipList);
}
