namespace Ravok.Game;

/// <summary>From where to where an icon flies.</summary>
public enum TipFlyType
{
    MapToMap = 0,
    MapToUI = 1,
    UIToMap = 2,
    UIToUI = 3,
}

/// <summary>The flight of one icon.</summary>
public sealed class TipFlyMessage
{
    /// <summary>On the tip canvas for flights that end on the screen.</summary>
    public Vector3 startPos, endPos;
    public int iconId;

    /// <summary>A sprite of the main screen, in place of an item's.</summary>
    public string flyStr = "";

    /// <summary>Once, when the icon has arrived.</summary>
    public Action<TipFlyMessage>? callback;

    /// <summary>How many fly together.</summary>
    public int count;

    /// <summary>What the icon came from, when the caller says so.</summary>
    public MapObject? mapObject;

    /// <summary>Scatters before it sets off.</summary>
    public bool IsBurstEffect;
}
