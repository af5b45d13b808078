/*
 * Lists the players who have applied for friendship and lets the user accept or refuse each,
 * remove all at once, or switch the setting that refuses applications. Page and rows only send
 * requests through FriendModel; what is shown changes when Init runs again and reads the model's
 * count.
 */
namespace Ravok.Game;

/// <summary>The page of those who want to be friends.</summary>
public sealed class FriendApplySubViewCtrl : BindableComponent
{
    [Authored] public APScrollView applyScrollView = null!;
    [Authored] public Button applyDeleteButton = null!;
    [Authored] public SwitchButton switchButton = null!;
    [Authored] public SceneObject noPanel = null!;

    public void Init()
    {
        // Notice and delete button exclude each other: 0 applicants show the notice, 1 or more the
        // button.
        noPanel.Active = FriendModel.applyCount == 0;
        applyDeleteButton.Object.Active = !noPanel.Active;
        switchButton.InitState(FriendModel.RefuseAnyApply);
        applyScrollView.Refresh(FriendModel.applyCount);
    }

    /// <summary>Both buttons of each row in view swell once. The page does not do it by itself.</summary>
    public void PlayAnimation()
    {
        // Each button has a sequence of its own, so they swell together: 0.15 s up to 1.15 and
        // 0.15 s back, 0.3 s in all.
        const float Swell = 1.15f, Seconds = 0.15f;
        foreach (FriendApplyItem row in applyScrollView.ItemList.Select(row => row.Get<FriendApplyItem>()!))
            foreach (Transform button in (Transform[])[row.agressButton.Transform, row.delButton.Transform])
                Tweens.Sequence().Append(button.ScaleTo(Swell, Seconds)).Append(button.ScaleTo(1, Seconds));
    }

    protected override void OnCreated()
    {
        switchButton.Event_SwitchButtonClick += _ => FriendModel.RequestOpenOrCloseApplySet();
        // Null and true stand for the whole list, where a row passes its own player and false.
        applyDeleteButton.Clicked += () => FriendModel.RequestRemoveApplyFriend(null, true);
        // An application without player data is drawn as an empty player.
        applyScrollView.Event_OnRefreshScrollViewItem += (row, index) =>
            row.Get<FriendApplyItem>()!.Show(FriendModel.friendData.ApplicationList[index].Player ?? new());
        applyScrollView.Initialize(false);
    }
}

/// <summary>One applicant.</summary>
public sealed class FriendApplyItem : PlayerRow
{
    const int EventRefuse = 11505;

    [Authored] public Button agressButton = null!, delButton = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        agressButton.Clicked += () =>
        {
            // A full friend list is caught here, before any request goes out.
            if (FriendModel.IsFull) Toast.Say(FriendModel.TextListFull);
            else FriendModel.RequestAgreeApplyFriend(PlayerData);
        };
        delButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(EventRefuse);
            FriendModel.RequestRemoveApplyFriend(PlayerData, false);
        };
    }
}
