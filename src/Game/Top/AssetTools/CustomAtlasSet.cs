namespace Ravok.Game;

/// <summary>The atlases in which the editor can dress the tiles below this object.</summary>
public class CustomAtlasSet : Component
{
    [Authored] public List<AtlasFormation> atlasFormationList = [];

    static CustomAtlasSet() => StaticState.OnReset(() => Instance = null);

    public static CustomAtlasSet? Instance { get; private set; }

    public void LoadAllCanvasSpriteAtlas()
    {
        foreach (AtlasFormation formation in atlasFormationList) formation.atlas = CanvasSpriteAtlasMgr.GetOneSpriteAtlas(formation.atlasName);
        AddAllSprite();
    }

    public virtual void AddAllSprite()
    {
        if (atlasFormationList.Count > 0) Object.AllBelow<RefreshCustomTile>().ForEach(HandAtlases);
    }

    public void RefreshChildrenCustomTile(int index)
    {
        foreach (RefreshCustomTile tile in Object.AllBelow<RefreshCustomTile>())
        {
            HandAtlases(tile);
            tile.atlasIndex = index;
            tile.SetDefaultCanvasSpriteAtlas();
        }
    }

    protected override void OnCreated() => Instance = this;

    /// <summary>A missing atlas keeps its place, so that the numbers stay those of the editor's list.</summary>
    void HandAtlases(RefreshCustomTile tile)
    {
        tile.canvasSpriteAtlasList.Clear();
        tile.canvasSpriteAtlasList.AddRange(atlasFormationList.Select(formation => formation.atlas));
    }
}
