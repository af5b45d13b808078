namespace Ravok.Game;

/// <summary>What a tile of the map editor is.</summary>
public enum CustomEnum
{
    Land = 0,
    SealLock = 1,
}

/// <summary>Dresses a tile of the map editor in the pictures of another atlas.</summary>
public sealed class RefreshCustomTile : Component
{
    [Authored] public CustomEnum customEnum;

    /// <summary>The skins to choose from, and the chosen one.</summary>
    public readonly List<CanvasSpriteAtlas?> canvasSpriteAtlasList = [];

    /// <inheritdoc cref="canvasSpriteAtlasList"/>
    public int atlasIndex;
    public CanvasSpriteAtlas? canvasSpriteAtlas;

    public CustomRuleTile? landTile;
    public LockTile? lockTile;

    public void SetDefaultCanvasSpriteAtlas() => canvasSpriteAtlas = canvasSpriteAtlasList.Count > 0 ? canvasSpriteAtlasList[atlasIndex] : null;

    public void OnRenderTile(int x, int y, SceneObject? obj)
    {
        if (obj is null) return;
        if (customEnum == CustomEnum.Land) landTile = obj.Get<CustomRuleTile>();
        else if ((lockTile = obj.Get<LockTile>()) is null) return;
        SetDefaultCanvasSpriteAtlas();
        if (customEnum == CustomEnum.SealLock && canvasSpriteAtlas is { } atlas && lockTile?.ssprite is { spriteRenderer: { } view } named)
            view.Sprite = atlas.GetSprite(named.mSpriteName);
    }
}

/// <summary>A sealed tile of the map editor.</summary>
public sealed class LockTile : Component
{
    [Authored] public SSprite? ssprite;
}
