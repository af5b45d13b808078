/*
 * Warns of full gold and reports the player's choice, with the state of the toggle, to whoever
 * subscribed. From the merge scene GoToShop opens the shop directly; from the defensive scene it
 * sets isChangeScene and changes the scene, and OpenShopOnArrival opens the shop later.
 */
namespace Ravok.Game;

/// <summary>Before an attack: the store of gold is full. Whoever opens it subscribes afterwards.</summary>
public sealed class GoldToCelingGoShopUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, oKButton = null!, goShopButton = null!;
    [Authored] public Toggle toggle = null!;

    /// <summary>True: the player doesn't want to be reminded again.</summary>
    public Action<bool>? Event_OkButtonClick, Event_GoShopButtonClick;
    public Action? Event_CancelButtonClick;

    /// <summary>The shop is to open when the village has come.</summary>
    bool isChangeScene;

    public override void OnCreate()
    {
        // Kept until the window is destroyed, not just while it is shown, because GoToShop hides
        // the window before the new scene has come.
        SceneLoaderBase.Event_BindMapMgrFinished += OpenShopOnArrival;
        toggle.IsOn = false;
        goShopButton.Clicked += GoToShop;
        oKButton.Clicked += () =>
        {
            Event_OkButtonClick?.Invoke(toggle.IsOn);
            this.Close(panel);
        };
        closeButton.Clicked += () =>
        {
            Event_CancelButtonClick?.Invoke();
            this.Close(panel);
        };
    }

    /// <summary>
    /// Drops the handlers of the previous showing, so that an earlier caller gets no answer meant
    /// for the next; handlers added before showing are lost.
    /// </summary>
    public override void OnShow()
    {
        (Event_OkButtonClick, Event_GoShopButtonClick, Event_CancelButtonClick) = (null, null, null);
        panel.Appear();
    }

    protected override void OnDestroyed() => SceneLoaderBase.Event_BindMapMgrFinished -= OpenShopOnArrival;

    void GoToShop()
    {
        Event_GoShopButtonClick?.Invoke(toggle.IsOn);
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            UIMgr.HideUI<AttackUICtrl>();
            UIMgr.HideUI(this);
            UIMgr.ShowUI<ShopUICtrl>();
        }
        else if (GameMgr.CurrentState == GameState.DefensiveScene)
        {
            UIMgr.HideUI(this);
            isChangeScene = true;
            GameMgr.InMergeScene();
        }
    }

    void OpenShopOnArrival(SceneLoaderBase loader)
    {
        // The event also comes for loads that GoToShop didn't ask for, and those are ignored.
        // Clearing the flag makes one request open the shop once.
        if (!isChangeScene || GameMgr.CurrentState != GameState.MergeScene) return;
        isChangeScene = false;
        UIMgr.ShowUI<ShopUICtrl>();
    }
}
