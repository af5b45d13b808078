namespace Ravok.Game;

/// <summary>An emoji that moves. Only the one on show exists.</summary>
public sealed class ChatEmojiAnimItem : BindableComponent
{
    int currentEmojiId = -1;

    /// <summary>A number that is no emoji's shows nothing.</summary>
    public void PlayEmojiAnimById(int emojiId)
    {
        if (emojiId == currentEmojiId) return;
        currentEmojiId = emojiId;
        Transform.ClearChildren();
        if (TableDataMgr.TryGetSingleChatEmojiTableData(emojiId, out _)) Scenes.Clone(ResMgr.Load<SceneObject>($"ChatEmoji_{emojiId}")!, Transform);
    }
}
