/*
 * Locks the reconnect button for a countdown and then lets the player start the reconnect through
 * GameMgr. RefreshUI writes the reason and starts the countdown, Update runs it and unlocks the
 * button, and the click handler hides the window first.
 */
namespace Ravok.Game;

/// <summary>The connection is gone: after a few seconds, in which the network may come back, the player can reconnect.</summary>
public sealed class ManualDisconnectUICtrl : UIBase
{
    const float Countdown = 5;
    const int TextTitle = 224000010, TextNothingLost = 224000011, TextInBattle = 224000013, TextLooking = 224000014, TextReconnect = 224000012;

    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, reconnectText = null!;
    [Authored] public Button reconnectButton = null!;
    [Authored] public Image reconnectImage = null!;

    float timer;
    int shownSeconds;
    /// <summary>
    /// True until RefreshUI is called, so Update stays idle before there is a countdown.
    /// </summary>
    bool canClick = true;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate() => reconnectButton.Clicked += OnReconnectButtonClick;

    public override void OnShow() => background.PlayUIAnimation(UIAnimationEnum.Appear);

    public void RefreshUI(DisconnectionType type, int errorCode)
    {
        title.Text = L10Mgr.GetText(TextTitle);
        // The home server hangs up when it cannot save.
        string comfort = L10Mgr.GetText(BattleSystem.IsUndecided ? TextInBattle : BattleSystem.IsOnlyLooking ? TextLooking : TextNothingLost);
        // A full disk takes precedence over the comforting texts.
        describe.Text = !Disk.HasRoom() ? L10Mgr.GetText(Disk.TextFull)
            : string.Format(comfort, PlayerModel.AccountData.userId, TimerMgr.TimestampMillisecond, errorCode);
        canClick = false;
        timer = Countdown;
        // No second on display equals -1, so the first update writes the label.
        shownSeconds = -1;
        reconnectImage.Sprite = SpriteAtlasUtil.LoadSprite("button_grey", "Share");
    }

    protected override void Update()
    {
        if (canClick) return;
        // Unscaled time, so a slowed or halted game clock does not hold up the button.
        timer -= Clock.UnscaledDelta;
        if (timer <= 0)
        {
            reconnectImage.Sprite = SpriteAtlasUtil.LoadSprite("button_green", "Share");
            reconnectText.Text = L10Mgr.GetText(TextReconnect);
            canClick = true;
        }
        else if ((int)timer != shownSeconds)
        {
            // Cut to whole seconds: from 5 the label runs from (4) to (0), and is written only
            // when the number changes.
            shownSeconds = (int)timer;
            reconnectText.Text = L10Mgr.GetText(TextReconnect) + L10Mgr.Signs($"({shownSeconds})");
        }
    }

    void OnReconnectButtonClick()
    {
        if (!canClick) return;
        UIMgr.HideUI<ManualDisconnectUICtrl>();
        GameMgr.OnGameClientManualReconnect();
    }
}
