using Google.Protobuf;

namespace Ravok.Game;

/// <summary>Deletes the account for good. The button that does it works only after a wait long enough to read what will be lost.</summary>
public sealed class LogoutAccountUICtrl : UIBase
{
    const string WEB_SERVICE_DELETE = "/api/v1/account/delete";
    const string WaitingButton = "button_grey", ReadyButton = "button_red";
    const int ConfirmText = 210000093;
    const float ConfirmWait = 10;
    const int TextTitle = 210000090, TextForGood = 210000091, TextKeepIt = 210000092;

    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, confirmButtonText = null!, cancelButtonText = null!;
    [Authored] public Button confirmButton = null!, cancelButton = null!;
    [Authored] public Image confirmImage = null!;

    float timer;
    bool canClick;

    public override void OnCreate()
    {
        title.SetText(TextTitle);
        describe.SetText(TextForGood);
        confirmButtonText.SetText(ConfirmText);
        cancelButtonText.SetText(TextKeepIt);
        confirmButton.Clicked += OnConfirmButtonClick;
        cancelButton.Clicked += OnCancelButtonClick;
    }

    public override void OnShow()
    {
        background.PlayUIAnimation(UIAnimationEnum.Appear);
        canClick = false;
        timer = ConfirmWait;
        confirmImage.Sprite = SpriteAtlasUtil.LoadSprite(WaitingButton, AtlasDef.Share);
    }

    protected override void Update()
    {
        if (canClick) return;
        // A machine that stood still meanwhile has shown the player nothing.
        timer -= MathF.Min(Clock.UnscaledDelta, Clock.LongestDelta);
        if (timer > 0)
        {
            confirmButtonText.Text = L10Mgr.GetText(ConfirmText) + L10Mgr.Signs($"({(int)timer})");
            return;
        }

        confirmImage.Sprite = SpriteAtlasUtil.LoadSprite(ReadyButton, AtlasDef.Share);
        confirmButtonText.SetText(ConfirmText);
        canClick = true;
    }

    void OnConfirmButtonClick()
    {
        if (!canClick) return;
        UIMgr.HideUI<LogoutAccountUICtrl>();
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + WEB_SERVICE_DELETE,
            new Network.DeleteAccountEvent { Token = PlayerModel.AccountData.token }.ToByteArray(), data =>
        {
            if (!data.succeed) return;
            // The server drops a deleted player's line at his next word. The game may be yet to hear of that loss: the logout comes after it.
            if (GameNetMgr.GameNetwork.client.State is not (SocketState.Connected or SocketState.Connecting))
                ThreadUtil.QueueActionToMainThread(GameMgr.LogoutAccount);
            else GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.Logout);
        });
    }

    void OnCancelButtonClick() => UIMgr.HideUI<LogoutAccountUICtrl>();
}
