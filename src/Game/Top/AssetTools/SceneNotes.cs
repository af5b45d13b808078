namespace Ravok.Game;

/// <summary>Room for a scene to note its atlases and the archives that they came from.</summary>
public sealed class SAtlasMgr : Component
{
    public static readonly Dictionary<CanvasSpriteAtlas, string> allAtlasDict = [];
    public static readonly List<AssetArchive> loadedABFiles = [];
}

/// <summary>Pairs words on the board with what hears the pointer for them.</summary>
public sealed class MeshTextTrigger : Component
{
    [Authored] public EventTriggerListener? trigger;
    [Authored] public WorldLabel? text;
}

/// <summary>Pairs a sprite on the board with what hears the pointer for it.</summary>
public sealed class SpriteTrigger : Component
{
    [Authored] public EventTriggerListener? trigger;
    [Authored] public SSprite? sprite;
}
