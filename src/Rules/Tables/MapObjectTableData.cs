namespace Ravok.Rules;

/// <summary>Id = objectType * 100 + level.</summary>
[AssetName("sprite", Atlas = "MapObject_*")]
public sealed class MapObjectTableData : TableDataBase
{
    /// <summary>Designers' name; shown only in developer tools.</summary>
    public string? standbyName;

    /// <summary>Second designers' name; searched only in developer tools.</summary>
    public string? currentName;

    /// <summary>Display name.</summary>
    [TextId]
    public int name;

    /// <summary>Object group; 5 marks monsters and their eggs.</summary>
    [EnumValue(typeof(MapobjectGroupEnum), Optional = true)]
    public int group;

    /// <summary>Type label of the developer console's filter.</summary>
    public string? illustrationType;

    /// <summary>Player experience for the first handbook unlock; 0 none.</summary>
    public int handBookExp;

    /// <summary>Currencies claimed from the object's handbook entry.</summary>
    [RowId(typeof(VariableTableData))]
    public Article[]? handBookEnergy;

    /// <summary>Type shared by all levels of one object.</summary>
    public int objectType;

    /// <summary>Kind of unit in battle; 0 takes no role.</summary>
    [EnumValue(typeof(CombatUnitEnum), Optional = true)]
    public int defensiveType;

    /// <summary>Unused.</summary>
    public string? typeName;

    /// <summary>Task tags of the object; [] when none.</summary>
    public int[] targetTag;

    /// <summary>Unused.</summary>
    public int originalPrice;

    /// <summary>Diamonds to buy this object out of a special ball.</summary>
    public int discountPrice;

    /// <summary>Footprint [width, height] in cells; exactly two numbers.</summary>
    public int[] area;

    /// <summary>Unused.</summary>
    public bool save;

    /// <summary>Rarity 1 (D) to 5 (S); chooses the reward frame.</summary>
    [EnumValue(typeof(RarityEnum), Optional = true)]
    public int rarity;

    /// <summary>Unused.</summary>
    public int showRarity;

    /// <summary>Level within the type, from 1; 0 for ruins.</summary>
    public int level;

    /// <summary>First handbook unlock opens the new-miracle window.</summary>
    public bool miracleShow;

    /// <summary>Description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>1 stands on water, 0 on land.</summary>
    public int specialTerrain;

    /// <summary>Can be dragged; otherwise it takes no share in merges.</summary>
    public bool canDrag;

    /// <summary>Pressing it outlines it and its merge mates.</summary>
    public bool haveSelectBox;

    /// <summary>Unused.</summary>
    public bool haveFunctionalSelect;

    /// <summary>Gold paid when sold.</summary>
    public int salePrice;

    /// <summary>Can be sold from the info bar.</summary>
    public bool canSale;

    /// <summary>Selling asks for confirmation first.</summary>
    public bool ensureSale;

    /// <summary>Can be deleted from the info bar.</summary>
    public bool canDelete;

    /// <summary>Deleting asks for confirmation first.</summary>
    public bool deleteSale;

    /// <summary>Unused.</summary>
    public bool bottomShadow;

    /// <summary>Created locked, like a closed chest.</summary>
    public bool initLock;

    /// <summary>Floats above the board and occupies no cells.</summary>
    public bool detachGrid;

    /// <summary>Released for play; other monsters stay out of all lists.</summary>
    public bool putIn;

    /// <summary>Special role, one value compared whole; 0 ordinary.</summary>
    [EnumValue(typeof(Config.ObjectIdentification), Optional = true)]
    public int objectIdentification;

    /// <summary>Unused.</summary>
    public int appearParticle;

    /// <summary>Idle motion: 2 breathing, 3 floating, others none.</summary>
    public int idleAnimation;

    /// <summary>Icon sprite used for blind boxes.</summary>
    [AssetName("sprite", Atlas = "BaseCamp")]
    public string? UIIcon;

    /// <summary>Ground picture drawn under the object; empty none.</summary>
    [AssetName("sprite", Atlas = "TerrainEditor1")]
    public string? terrainImage;

    /// <summary>Branch miracle without function yet; produces nothing.</summary>
    public bool noFunctionMark;

    /// <summary>Why nothing that players do leads to it, such as that the game sets it up itself; empty for what can be found.</summary>
    public string? sourceless;
}
