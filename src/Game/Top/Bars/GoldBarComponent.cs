/*
 * Shows gold against its ceiling and plays the scene of a plundering. Player events and Refresh
 * lead to the base class's counting, whose every step comes back to Animation_RefreshCountText for
 * the text. PlayBeAttackedAnim runs a timed sequence of message, red flashes and countdown to the
 * remaining gold. ResetAttackedState ends that sequence and restores the normal look, and it runs
 * at Initialize, at Refresh and before a new attack.
 */
namespace Ravok.Game;

/// <summary>Gold and how much fits into the stores. Tells when another player has plundered some.</summary>
public sealed class GoldBarComponent : BaseBarComponent
{
    const string Full = "<color=#FFF27A>{0}</color>/{1}", NotFull = "{0}/{1}";
    const string AttackMessage = "<color=#FF3A56>{0}</color> {1} {2}{3}";
    const string AttackClip = "idle";
    /// <summary>
    /// The names ending in Frame are moments on the attack's timeline, in units of frameTime: 55 is
    /// about 1.83 seconds. CountFrames is a length, about 0.17 seconds.
    /// </summary>
    const int MessageFontSize = 22, MessageFrame = 55, RedFrame = 58, CountFrame = 59, CountFrames = 5, EndFrame = 67;
    const float MessageTime = 3, TipWidth = 320, TipDistance = 0.33f;
    const int TextTreasuryLimit = 201000033, TextReports = 213000159, TextLooted = 213000158;

    public static readonly float frameTime = 1 / 30f;

    [Authored] public Image? sliderForeground;
    [Authored] public PuppetGraphic? skeleton;
    [Authored] public CommonDialog_Text? commonDialog;
    [Authored] public Button? dialogTextBtn;
    [Authored] public Label? dialogTextBtnText;

    /// <summary>
    /// Set only while an attack plays; null otherwise.
    /// </summary>
    Sequence? beAttackeSeq;
    MessageDialogueWindow? messageDialogueWindow;

    protected override bool Sparkles => true;

    static PlayerGameData Player => PlayerModel.GameData;

    public override void Initialize()
    {
        InitAwake();
        barEnum = SuppliesBarEnum.GoldBar;
        addButton.Object.Active = false;
        InitBarData(Player.Gold, Player.GoldCeiling);
        Player.Event_OnGoldChanged += GoldChangedHandler;
        Player.Event_OnGoldCeilingChanged += GoldCeilingChangedHandler;
        if (dialogTextBtn != null) dialogTextBtn.Clicked += OndialogTextBtnClick;
        ResetAttackedState();
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentGoldBar = this;
        // RefreshBarData overwrites currentValue, from which the count starts. Showing 100 with
        // 150 owned, the bar would start at 150 and have nothing to count; putting 100 back makes
        // it run from 100 to 150.
        int shown = currentValue;
        RefreshBarData(Player.Gold, Player.GoldCeiling);
        currentValue = shown;
        if (isPlayValueChangeAnim) SetValueWithAnimation(Player.Gold, CountTime);
        else SetValueWithoutAnimation(Player.Gold);
        // A Refresh in the middle of an attack therefore cuts its scene short.
        ResetAttackedState();
    }

    public override void Animation_RefreshCountText(int value)
    {
        // The base fills the slider and writes the bare amount, which the next step replaces, so
        // the order matters.
        base.Animation_RefreshCountText(value);
        // Reaching the ceiling already counts as full: 500 of 500 is coloured, 499 is not.
        countText.Text = string.Format(value >= Player.GoldCeiling ? Full : NotFull,
            ComUtil.ConvertIntToString_K(value), ComUtil.ConvertIntToString_K(Player.GoldCeiling));
    }

    public override void OnTipButtonClick()
    {
        // Takes back the last tip, so that at most one from this bar is open.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        Vector3 place = tipButton.Transform.Position - new Vector3(0, TipDistance, 0);
        messageDialogueWindow = PoolMgr_MessageDialogueWindow.GetDialogueWindow(place, -1, L10Mgr.GetText(TextTreasuryLimit), TipWidth, true);
    }

    /// <summary>The message of an attack: who it was, and what is gone.</summary>
    public void PlayBeAttackedAnim(string beAttackedName, int coldCount)
    {
        // Stops an attack still playing, whose remaining steps would mix with the new ones.
        ResetAttackedState();
        dialogTextBtnText?.SetText(TextReports);
        string gold = MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Money);
        // The loss appears only in this text; the bar itself counts to Player.Gold, which must be
        // reduced before the count starts.
        string message = string.Format(AttackMessage, OthersWords.Plain(beAttackedName), L10Mgr.GetText(TextLooted), gold, coldCount);
        if (skeleton != null)
        {
            skeleton.Object.Active = true;
            icon.Object.Active = false;
            skeleton.Puppet.ClearTracks();
            skeleton.Puppet.Play(0, AttackClip, false);
        }

        // Steps run by their time, not in the order written: message at frame 55, red at 58,
        // counting at 59, white at 61, red at 64, white at 67. The message goes last, 3 seconds
        // after it came, at about 4.83 seconds.
        beAttackeSeq = Tweens.Sequence()
            .InsertCallback(MessageFrame * frameTime, () =>
            {
                if (commonDialog == null) return;
                commonDialog.content.FontSize = MessageFontSize;
                commonDialog.Show(message, MessageFontSize, (dialogTextBtnText?.PreferredWidth ?? 0) + 20);
            })
            .InsertCallback(MessageFrame * frameTime + MessageTime, () => commonDialog?.Hide())
            .InsertCallback(RedFrame * frameTime, () => Paint(Color.Red))
            .InsertCallback(CountFrame * frameTime, () => SetValueWithAnimation(Player.Gold, CountFrames * frameTime))
            .InsertCallback((RedFrame + 3) * frameTime, () => Paint(Color.White))
            .InsertCallback((RedFrame + 6) * frameTime, () => Paint(Color.Red))
            .InsertCallback(EndFrame * frameTime, () => Paint(Color.White));
        beAttackeSeq.OnComplete(() =>
        {
            beAttackeSeq = null;
            ShowIcon();
        });
    }

    public void OndialogTextBtnClick() => UIMgr.ShowUI<BeAttackedShowUICtrl>();

    void GoldChangedHandler(int change, bool animate)
    {
        // Otherwise the reward on its way to the bar counts it.
        if (animate) SetValueWithAnimation(Player.Gold, CountTime);
    }

    void GoldCeilingChangedHandler(int ceiling)
    {
        // Passes the amount shown, not the player's, so a running count goes on undisturbed from
        // where it is.
        RefreshBarData(currentValue, ceiling);
        Animation_RefreshCountText(currentValue);
    }

    void ResetAttackedState()
    {
        // Killed before the repainting, since a step still due could turn the bar red again.
        beAttackeSeq?.Kill();
        beAttackeSeq = null;
        if (commonDialog != null) commonDialog.Object.Active = false;
        Paint(Color.White);
        ShowIcon();
    }

    /// <summary>
    /// Icon and skeleton take turns; an attack shows the skeleton only, and this swaps them back.
    /// </summary>
    void ShowIcon()
    {
        icon.Object.Active = true;
        if (skeleton != null) skeleton.Object.Active = false;
    }

    void Paint(Color color)
    {
        if (sliderForeground != null) sliderForeground.Color = color;
    }
}
