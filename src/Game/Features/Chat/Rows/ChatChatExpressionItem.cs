/*
 * Shows one emoji of the chat's picker and reports a click on it. Init copies the entry from
 * ChatModel.chatEmojis and paints it; the click handler later works from that stored entry, so a
 * reused cell acts for the emoji it was last given.
 */
namespace Ravok.Game;

/// <summary>One emoji to choose.</summary>
public sealed class ChatChatExpressionItem : APScrollViewItem
{
    const int TextOpensWith = 208100001;

    [Authored] public Button expressionButton = null!;
    [Authored] public Image expressionImage = null!;
    [Authored] public SceneObject lockMask = null!;

    public Action<int>? Event_OnExpressionButtonClick;

    ChatEmoji currentEmoji = new(0);

    ChatEmojiTableData? Row => TableDataMgr.GetSingleChatEmojiTableData(currentEmoji.id);

    public void Init(int index)
    {
        currentEmoji = ChatModel.chatEmojis[index];
        expressionImage.Sprite = SpriteAtlasUtil.LoadSprite(Row?.emojiPictureName ?? "", AtlasDef.Chat);
        expressionImage.Material = currentEmoji.isUnlock ? null : ComUtil.GreyMaterial;
        lockMask.Active = !currentEmoji.isUnlock;
    }

    protected override void OnCreated() => expressionButton.Clicked += () =>
    {
        // A locked emoji is not reported: its unlockNumber names a map object, whose level and
        // name fill the toast.
        if (currentEmoji.isUnlock) Event_OnExpressionButtonClick?.Invoke(currentEmoji.id);
        else if (TableDataMgr.GetSingleMapObjectTableData(Row!.unlockNumber) is { } needed) Toast.Say(TextOpensWith, needed.level, L10Mgr.GetText(needed.name));
    };
}
