namespace Ravok.Game;

/// <summary>One cell of the bag: a material with the amount that the player had when the cell was made, or nothing.</summary>
public sealed class BagItemData
{
    public int Id;
    public int count;
    public VariableTableData? tbData;
    public bool isEmptyGrid;

    public BagItemData(bool isEmptyGrid) => this.isEmptyGrid = isEmptyGrid;

    public BagItemData(int id, int count) => (Id, this.count, tbData) = (id, count, TableDataMgr.GetSingleVariableTableData(id));

    /// <summary>A miracle makes it.</summary>
    public bool IsProductionSupplies => (Config.SupplyType?)tbData?.supplyType is Config.SupplyType.MarketMaterial or Config.SupplyType.TrapMaterial;

    public bool IsOccupy => tbData?.occupy == 1;

    public bool CanSell => tbData?.forSale == true && count > 0;

    public int Capacity => count * (tbData?.occupy ?? 0);

    public override string ToString() => $"{Id} x {count}";
}
