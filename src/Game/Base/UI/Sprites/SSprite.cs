namespace Ravok.Game;

/// <summary>A sprite on the board that is known by name and found when the object comes to life.</summary>
public sealed class SSprite : Component
{
    const string MapEditor = "MapEditor";

    [Authored] public SpriteRenderer? spriteRenderer;
    [Authored] public string mAtlasName = "";
    [Authored] public string mSpriteName = "";

    /// <inheritdoc cref="SImage.atlas"/>
    public CanvasSpriteAtlas? atlas { get; set => mAtlasName = (field = value)?.Name ?? ""; }

    public string atlasName => mAtlasName;
    public string spriteName { get => mSpriteName; set => mSpriteName = value; }

    protected override void OnCreated()
    {
        if (Scenes.ActiveScene == MapEditor) return;
        spriteRenderer = spriteRenderer.OrNull() ?? Get<SpriteRenderer>();
        if (spriteRenderer is { Sprite: null } && atlasName.Length > 0 && spriteName.Length > 0)
            spriteRenderer.Sprite = CanvasSpriteAtlasMgr.LoadSprite(spriteName, atlasName);
    }
}
