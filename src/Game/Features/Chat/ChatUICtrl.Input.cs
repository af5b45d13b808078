/*
 * Runs the input row of the chat: typing, sending, the pause between messages and the emoji tray.
 * CreateInput wires the field, the buttons and the emoji grid. Enter and the send button both end
 * in Send, a clicked emoji in SendEmoji, and both ask the channel's CanSend before anything goes
 * to ChatModel. Update draws the remaining pause. ToggleEmojis and CloseEmojis share emojiMove, so
 * that a new movement of the tray replaces the old one.
 */
using System.Globalization;

namespace Ravok.Game;

// Writing, and the emojis.
public sealed partial class ChatUICtrl
{
    const int TextWriteSomething = 201000017, TextPause = 208000072;
    const int EventSaidInCountry = 11601, EventSaidInGuild = 11603, EventSaidPrivately = 11604;

    Sequence? emojiMove;

    /// <summary>The field holds words that have not been sent.</summary>
    public bool IsWriting => chatView.inputField.Text.Length > 0;

    protected override void Update()
    {
        // Until OnCreate has fetched the view there is nothing to draw on.
        if (chatView is null) return;
        ChatChannelGameData channel = ChatModel.CurrentChannelGameData;
        float left = channel.RemianCoolingTime;
        chatView.sendMsgIcon.Object.Active = left > 0;
        // The icon shows the share of the pause still to run: 3 seconds left of a Countdown of 10
        // fill 0.3 of it.
        if (left > 0) chatView.sendMsgIcon.FillAmount = left / channel.Countdown;
    }

    void CreateInput()
    {
        InputField field = chatView.inputField;
        field.Filter = (text, index, added) => ComUtil.OnValidateInput(text, index, added, TableDataMgr.GetConstById(Config.Define.Chat1214), true);
        field.EditEnded += _ =>
        {
            // An edit can also end without Enter, and then nothing is sent. The button's
            // Interactable speaks for the whole row, as InitSendComponent sets it together with
            // the field's.
            if (!Input.WentDown(Key.Enter) || !chatView.sendMsgButton.Interactable) return;
            // Who clicks on the button sees the pause on it.
            float pause = ChatModel.CurrentChannelGameData.RemianCoolingTime;
            // Must come before Send, which returns without a word when CanSend refuses. Rounded
            // up, so 2.1 seconds are told as 3 and a running pause is never told as 0.
            if (pause > 0 && IsWriting) Toast.Say(TextPause, (int)MathF.Ceiling(pause));
            Send();
            // Goes through Invoke and not a direct call, because this handler still runs inside
            // the end of the edit.
            Invoke(nameof(WriteOn), 0, WriteOn);
        };
        chatView.sendMsgButton.Clicked += () =>
        {
            Send();
            // Send empties the field when it goes through, so words left here mean it was refused
            // and the player can go on with them.
            if (IsWriting) WriteOn();
        };
        chatView.expressionButton.Clicked += ToggleEmojis;
        APScrollView grid = chatView.chatExpressionScrollView;
        grid.Event_OnCreateScrollViewItem += cell => cell.Get<ChatChatExpressionItem>()!.Event_OnExpressionButtonClick += SendEmoji;
        grid.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<ChatChatExpressionItem>()!.Init(index);
        grid.Initialize(false);
        ChatModel.Event_OnCoolingTimeEnd += () => chatView.sendMsgIcon.Object.Active = false;
    }

    /// <summary>Behind what could not be sent yet: marked, it would be lost with the next letter.</summary>
    void WriteOn()
    {
        chatView.inputField.Focus();
        chatView.inputField.CaretPosition = chatView.inputField.Text.Length;
    }

    void InitSendComponent(bool enabled)
    {
        chatView.sendMsgButtonContentImage.Material = chatView.expressionButtonContentImage.Material = enabled ? null : ComUtil.GreyMaterial;
        chatView.sendMsgButton.Interactable = chatView.expressionButton.Interactable = chatView.inputField.Interactable = enabled;
    }

    void Send()
    {
        PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();
        if (!ChatModel.CurrentChannelGameData.CanSend()) return;
        if (string.IsNullOrWhiteSpace(chatView.inputField.Text))
        {
            Toast.Say(TextWriteSomething);
            return;
        }

        ChatModel.TrySendChatMessage(Data.ChatMessageType.Text, chatView.inputField.Text);
        // Guild and GuildRecruit share one event. A channel not named here gives 0 and is not
        // counted.
        int counted = ChatModel.CurrentChannel switch
        {
            Data.ChatChannel.Country => EventSaidInCountry,
            Data.ChatChannel.Guild or Data.ChatChannel.GuildRecruit => EventSaidInGuild,
            Data.ChatChannel.PrivateChat => EventSaidPrivately,
            _ => 0,
        };
        if (counted != 0) GameAnalysisMgr.GameAnalysisMethod(counted, 1);
        chatView.inputField.Text = "";
    }

    void SendEmoji(int id)
    {
        if (!ChatModel.CurrentChannelGameData.CanSend()) return;
        ChatModel.TrySendChatMessage(Data.ChatMessageType.Img, id.ToString(CultureInfo.InvariantCulture));
        // Empties the field as Send does, so words typed before the emoji go too.
        chatView.inputField.Text = "";
        CloseEmojis();
    }

    void ToggleEmojis()
    {
        Transform tray = chatView.chatExpressionParent;
        if (tray.Object.Active)
        {
            CloseEmojis();
            return;
        }

        // RefreshUI can switch the tray off while a move still runs. Left alive, a closing move
        // would hide the freshly opened tray when it completes.
        emojiMove?.Kill();
        tray.Object.Active = true;
        chatView.chatExpressionScrollView.Refresh(ChatModel.chatEmojis.Count);
        // The tray starts flat and overshoots: up to 1.1 in 4 FT, back to 0.9 in 2 and to 1 in 2,
        // so 8 FT in all.
        tray.LocalScale = new(1, 0, 1);
        emojiMove = Tweens.Sequence()
            .Append(tray.ScaleYTo(1.1f, 4 * ComUtil.FT)).Append(tray.ScaleYTo(0.9f, 2 * ComUtil.FT)).Append(tray.ScaleYTo(1, 2 * ComUtil.FT));
    }

    void CloseEmojis()
    {
        Transform tray = chatView.chatExpressionParent;
        emojiMove?.Kill();
        tray.LocalScale = Vector3.One;
        emojiMove = Tweens.Sequence().Append(tray.ScaleYTo(0, 3 * ComUtil.FT));
        // The tray counts as open until this runs, so a click on the emoji button during the move
        // starts the closing again from full height.
        emojiMove.OnComplete(() => tray.Object.Active = false);
    }
}
