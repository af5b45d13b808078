namespace Ravok.Rules;

/// <summary>Id = emoji id, sent in chat as text.</summary>
public sealed class ChatEmojiTableData : TableDataBase
{
    /// <summary>Animation name; two digits after the first underscore pick it.</summary>
    [AssetName("animation")]
    public string emojiAnimationName;

    /// <summary>Picture in the emoji picker.</summary>
    [AssetName("sprite", Atlas = "Chat")]
    public string emojiPictureName;

    /// <summary>2 by handbook; anything else open from the start.</summary>
    public int unlockType;

    /// <summary>Type 2: object whose type must reach this object's level.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int unlockNumber;
}
