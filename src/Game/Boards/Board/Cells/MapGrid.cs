namespace Ravok.Game;

/// <summary>A cell of a loaded board with the objects that show its layers.</summary>
public sealed class MapGrid
{
    public MapGridGameData Data { get; set; } = null!;
    public MapObject? Clound { get; set; }
    public MapObject? Forest { get; set; }
    public MapObject? Land { get; set; }

    /// <summary>What stands here; an object of several cells is on each of them.</summary>
    public MapObject? Entity { get; set; }

    /// <summary>The cell must have a land object.</summary>
    public bool IsLand => Land!.Data.Id > 0;

    public void BindLand(MapObject land)
    {
        Data.Land = land.Data;
        Land = land;
    }

    public void BindEntity(MapObject entity)
    {
        Data.Entity = entity.Data;
        Entity = entity;
    }

    public void BindForest(MapObject forest)
    {
        Data.Forest = forest.Data;
        Forest = forest;
    }

    public void BindClound(MapObject clound)
    {
        Data.Clound = clound.Data;
        Clound = clound;
    }

    public void UnbindLand()
    {
        Data.UnbindLand();
        Land = null;
    }

    public void UnbindEntity()
    {
        Data.UnbindEntity();
        Entity = null;
    }

    public void UnbindForest()
    {
        Data.UnbindForest();
        Forest = null;
    }

    public void UnbindClound()
    {
        Data.UnbindClound();
        Clound = null;
    }

    /// <summary>Hides what lies under a cloud or a forest.</summary>
    public void RefreshContent()
    {
        if (Forest is not null) Forest.Object.Active = Clound is null;
        if (Entity is not null) Entity.Object.Active = Clound is null && Forest is null;
    }

    /// <summary>Forgets record and objects.</summary>
    public void Clear()
    {
        Data = null!;
        Clound = Forest = Land = Entity = null;
    }
}
