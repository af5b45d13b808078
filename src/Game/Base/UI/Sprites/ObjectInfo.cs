/*
 * Gathers the display data of an item from one of two tables, so that callers need not know which
 * table an id belongs to. Each constructor ends in a Fill overload that copies the row, or keeps
 * the bare id when no row is found. The properties have private setters and do not change
 * afterwards.
 */
namespace Ravok.Game;

/// <summary>What players read about an item: a currency, a material or a board object.</summary>
public sealed class ObjectInfo
{
    const int CreatureGroup = 5;

    public ObjectInfo(int id)
    {
        // A supplies id without a row still gets a try in the map object table. When both fail
        // only Id is set: Rarity stays 1, Name empty and both flags for creatures false.
        if (ComUtil.IsSupplies(id) && TableDataMgr.TryGetSingleVariableTableData(id, out VariableTableData? supplies)) Fill(supplies);
        else if (TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? thing)) Fill(thing);
        else Id = id;
    }

    public ObjectInfo(MapObjectTableData row) => Fill(row);

    public ObjectInfo(VariableTableData row) => Fill(row);

    public int Id { get; private set; }

    /// <summary>A text id.</summary>
    public int Describe { get; private set; }
    public int Rarity { get; private set; } = 1;
    public string Name { get; private set; } = "";

    /// <summary>The name's text id.</summary>
    public int NameById { get; private set; }

    /// <summary>0 for currencies and materials.</summary>
    public int Level { get; private set; }

    public bool IsSupplies { get; private set; }

    /// <summary>Walks about freely.</summary>
    public bool IsMonster { get; private set; }
    public bool IsEgg { get; private set; }

    /// <summary>
    /// Group 5 holds both kinds: with detachGrid the row is a creature, without it an egg, so
    /// IsMonster and IsEgg are never both true.
    /// </summary>
    internal static bool IsCreature(MapObjectTableData row) => row.group == CreatureGroup && row.detachGrid;

    void Fill(VariableTableData row)
    {
        Id = row.id;
        Describe = row.describe;
        NameById = row.name;
        // Resolved once, so a later change of language does not reach Name; NameById allows
        // looking it up again.
        Name = L10Mgr.GetText(row.name);
        Rarity = row.quality;
        IsSupplies = true;
    }

    void Fill(MapObjectTableData row)
    {
        Id = row.id;
        Describe = row.describe;
        NameById = row.name;
        Name = L10Mgr.GetText(row.name);
        Rarity = row.rarity;
        Level = row.level;
        IsMonster = IsCreature(row);
        IsEgg = row.group == CreatureGroup && !row.detachGrid;
    }
}
