/*
 * Fills one side of a chat row and returns the size that the row needs. GetSizeAndRefreshElement
 * picks one panel by message type, measures it, then adds the name and the optional time line.
 * Measuring and showing share this path: measuring still writes texts and toggles panels, but
 * skips the avatar, the emoji and the details of the card. The message stays in elementData, from
 * which the click handlers read.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Shows a text, an emoji or a card about a lent hero, and knows how high that makes its row.</summary>
public abstract class ChatItemBaseElement : BindableComponent
{
    const int NameOffset = 30, FontOffset = 12, EmojiHeight = 100, DonateHeight = 132, OneLineBubble = 50;
    const int TextLent = 214000255, TextExpired = 214100005;

    [Authored] public APAvatarComponent APAvatar = null!, helperAvatar = null!;
    [Authored] public Label sendTimeText = null!, nameText = null!, msgText = null!, donateText = null!, expiredText = null!, guildLevel = null!;
    [Authored] public WidgetRect dialogImageRect = null!;
    [Authored] public SceneObject dialogPanel = null!, emojiPanel = null!, donatePanel = null!, startPanel = null!, noTypePanel = null!, finishPanel = null!;
    [Authored] public ChatEmojiAnimItem emojiAnim = null!;
    [Authored] public HeroInfoBorderCom hasTypePanel = null!, donateMonster = null!;
    [Authored] public Button donateButton = null!;

    /// <summary>
    /// The last message passed in, even if it was only measured; a click acts on this one.
    /// </summary>
    protected SingleChatMessage elementData = new();

    /// <param name="showAvatar">False when the row is only measured.</param>
    public virtual Vector2 GetSizeAndRefreshElement(SingleChatMessage data, bool showAvatar)
    {
        elementData = data;
        dialogPanel.Active = data.messageType == Data.ChatMessageType.Text;
        emojiPanel.Active = data.messageType == Data.ChatMessageType.Img;
        // A donation message without its data shows no panel, and so falls back to the default row
        // height below.
        donatePanel.Active = data is { messageType: Data.ChatMessageType.StartDonateSoldier or Data.ChatMessageType.DonateSoldierResult, donateData: not null };
        if (showAvatar && emojiPanel.Active) emojiAnim.PlayEmojiAnimById(int.TryParse(data.content, CultureInfo.InvariantCulture, out int id) ? id : 0);
        if (showAvatar && donatePanel.Active) ShowDonation(data, data.donateData!);

        float height = dialogPanel.Active ? ShowText(data.content) : emojiPanel.Active ? EmojiHeight : donatePanel.Active ? DonateHeight : 0;
        float time = ShowTime(data, data.needShowTime && height > 0);
        return new(ChatModel.ItemWidth, height > 0 ? height + NameOffset + time : ChatModel.ItemHeight);
    }

    protected virtual void Init() => donateButton.Clicked += OnDonateButtonClick;

    protected override void OnCreated() => Init();

    float ShowText(string text)
    {
        // The bubble starts at full width, so that the line count does not depend on the narrow
        // width an earlier short message left behind.
        dialogImageRect.SetWidth(ChatModel.ImageMaxWidth);
        msgText.Text = text;
        // One line shrinks the bubble to its text: a preferred width of 100.3 gives 101 + 1 + 24 =
        // 126. Longer texts keep the full width and grow in height, with 12 above and below.
        dialogImageRect.SetSize(msgText.LineCount <= 1
            ? new(MathF.Ceiling(msgText.PreferredWidth) + 1 + 2 * FontOffset, OneLineBubble)
            : new(ChatModel.ImageMaxWidth, msgText.PreferredHeight + 2 * FontOffset));
        return dialogImageRect.Height;
    }

    float ShowTime(SingleChatMessage data, bool shown)
    {
        sendTimeText.Object.Active = shown;
        if (shown) sendTimeText.Text = ComUtil.ConverTimestampToTimeString(data.timestamp / 1000);
        float height = shown ? sendTimeText.PreferredHeight : 0;
        // With a time 20 high, the label sits at 10 and the content moves down to -50; without
        // one, the content sits at -30.
        sendTimeText.Rect.AnchoredPosition = new(0, height / 2);
        Rect.AnchoredPosition = new(0, -NameOffset - height);
        return height;
    }

    void ShowDonation(SingleChatMessage data, Data.DonateSoldiersBroadcastData card)
    {
        bool request = data.messageType == Data.ChatMessageType.StartDonateSoldier;
        // Only somebody else's request can be answered, so the button is hidden on the player's
        // own card and on a result.
        donateButton.Interactable = donateButton.Object.Active = request && !data.IsSelf;
        startPanel.Active = request;
        finishPanel.Active = !request;
        expiredText.Object.Active = request && data.isExpired;
        donateText.Object.Active = !expiredText.Object.Active;
        donateText.Text = request ? card.Content : L10Mgr.GetText(TextLent);
        if (request)
        {
            noTypePanel.Active = card.Type == 0;
            hasTypePanel.Object.Active = card.Type != 0;
            // Type 0 asks for no particular type, so the guild level is shown instead of a hero.
            // Otherwise type and level are packed into one number: type 3 at level 7 gives 307.
            if (card.Type == 0) guildLevel.Text = string.Format(L10Mgr.GetText(RewardLooks.TextLevel), card.GuildLevel);
            else hasTypePanel.InitCom((int)(card.Type * 100 + card.GuildLevel));
        }
        else
        {
            helperAvatar.ShowAvatar(card.DonateUser ?? new(), false);
            donateMonster.InitCom((int)(card.Type * 100 + card.Level));
        }
    }

    void OnDonateButtonClick()
    {
        if (elementData.donateData is not { } card) Debug.LogError("聊天数据中未填充捐赠数据");
        else if (elementData.isExpired) Toast.Say(TextExpired);
        else
            UnionModel.TryOpenDonateHero(new()
            {
                RecordId = card.Id,
                ApplyDonatePlayer = elementData.sendPlayer,
                HeroType = (int)card.Type,
                UnionBuildingLevel = card.GuildLevel,
                Content = card.Content,
            });
    }
}
