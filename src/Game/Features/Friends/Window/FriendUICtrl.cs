/*
 * Runs the friends window, whose four tabs show one page at a time from the static data in
 * FriendModel. OnShow draws what is known, then loads from the server and draws again through
 * DataCallBack. A redraw goes through InitAllTapButtonImageSprite, which stores the page in
 * FriendModel and marks the tabs, and on to RefreshFriendItem, which fills that page and hides the
 * others. Later changes arrive through FriendModel's events and keep the current page. FriendView
 * only holds references, and OnCreate must fetch it before any of this can run.
 */
using static Ravok.Game.SocialTabs;

namespace Ravok.Game;

/// <summary>Friends, the search for more, applications and the blacklist, a page each.</summary>
public sealed class FriendUICtrl : UIBase
{
    const int TextApplications = 204000004, TextSoManyApplications = 204000003;

    [Authored] public MyFriendSubViewCtrl myFriendViewCtrl = null!;
    [Authored] public FriendSearchSubViewCtrl friendSearchSubViewCtrl = null!;
    [Authored] public FriendApplySubViewCtrl friendApplySubViewCtrl = null!;
    [Authored] public FriendBlackListSubViewCtrl friendBlackListSubViewCtrl = null!;

    FriendView friendView = null!;
    /// <summary>
    /// Raised on opening and again when the data arrives, then lowered once the friends page has
    /// been given it, so a later change of tabs doesn't pass it on again.
    /// </summary>
    bool playAnimation;

    /// <summary>An answer is awaited. It will tell of the gifts again, which must not ask again.</summary>
    bool loading;

    public override void OnCreate()
    {
        friendView = Get<FriendView>()!;
        friendView.closeButton.Clicked += () => this.Close(friendView.panel);
        friendView.myFriendTapButton.Clicked += () => InitAllTapButtonImageSprite(FriendUIWindowsEnum.MyFriend);
        friendView.searchFriendTapButton.Clicked += () => InitAllTapButtonImageSprite(FriendUIWindowsEnum.SearchFriend);
        friendView.applyTapButton.Clicked += () => InitAllTapButtonImageSprite(FriendUIWindowsEnum.ApplyFriend);
        friendView.blackListTapButton.Clicked += () => InitAllTapButtonImageSprite(FriendUIWindowsEnum.BlackList);
        FriendModel.Event_Apply_ReceiveAp_CountChange += Event_ApplyCountChangeHandler;
        FriendModel.Event_FriendSendApRedDot += Event_FriendSendApRedDotHandler;
        // Assigned, not added: this window takes the place of whatever listened before.
        FriendModel.Event_DataRefresh = Event_DataRefreshHandler;
        // The delegate goes by reference, which lets the red dot attach itself to it.
        friendView.myFriendRedDot.RegisterEvent(FriendModel.GetFriendSendApRedDot(), ref FriendModel.Event_FriendSendApRedDot);
    }

    public override void OnShow()
    {
        friendSearchSubViewCtrl.ClearInput();
        friendView.panel.Appear();
        // What is known stands there until the answer comes.
        DataCallBack(true);
        Load(DataCallBack);
    }

    public override void OnHide() => FriendModel.ClearServerRquestDic();

    public void DataCallBack(bool success)
    {
        playAnimation = true;
        // The handler ignores its argument and reads FriendModel.applyCount, so the 0 means
        // nothing.
        Event_ApplyCountChangeHandler(0);
        // With 1 or more applications waiting their page comes up first, with 0 the list of
        // friends. A failed load takes the same path and draws what the model still holds.
        InitAllTapButtonImageSprite(FriendModel.applyCount > 0 ? FriendUIWindowsEnum.ApplyFriend : FriendUIWindowsEnum.MyFriend);
    }

    public void InitAllTapButtonImageSprite(FriendUIWindowsEnum page)
    {
        FriendView view = friendView;
        // This must be stored before RefreshFriendItem, which takes the page from here. A data
        // refresh reads it too, and so stays on the same page.
        FriendModel.friendUIWindowsType = page;
        view.myFriendHasButtonText.Text = $"({FriendModel.friendData.FriendList.Count}/{FriendModel.MostFriends})";
        SetButtonTipImageSprite(view.myFriendTapButton, page == FriendUIWindowsEnum.MyFriend, view.myFriendTapButtonText, view.myFriendHasButtonText);
        SetButtonTipImageSprite(view.searchFriendTapButton, page == FriendUIWindowsEnum.SearchFriend, view.searchFriendTapButtonText);
        SetButtonTipImageSprite(view.applyTapButton, page == FriendUIWindowsEnum.ApplyFriend, view.applyTapButtonText);
        SetButtonTipImageSprite(view.blackListTapButton, page == FriendUIWindowsEnum.BlackList, view.blackListTapButtonText);
        RefreshFriendItem();
    }

    public void RefreshFriendItem()
    {
        FriendUIWindowsEnum page = FriendModel.friendUIWindowsType;
        // The assigned value is also the condition: one comparison shows or hides the page and
        // decides whether it is filled.
        if (myFriendViewCtrl.Object.Active = page == FriendUIWindowsEnum.MyFriend)
        {
            myFriendViewCtrl.Init(playAnimation);
            playAnimation = false;
        }

        // Drawing any other page drops the last search, so the user comes back to the hint and not
        // to old hits.
        if (friendSearchSubViewCtrl.Object.Active = page == FriendUIWindowsEnum.SearchFriend) friendSearchSubViewCtrl.Init();
        else friendSearchSubViewCtrl.Forget();
        if (friendApplySubViewCtrl.Object.Active = page == FriendUIWindowsEnum.ApplyFriend) friendApplySubViewCtrl.Init();
        if (friendBlackListSubViewCtrl.Object.Active = page == FriendUIWindowsEnum.BlackList) friendBlackListSubViewCtrl.Init();
    }

    void Event_DataRefreshHandler() => InitAllTapButtonImageSprite(FriendModel.friendUIWindowsType);

    void Event_ApplyCountChangeHandler(int count) =>
        friendView.applyTapButtonText.SetText(FriendModel.applyCount > 0 ? TextSoManyApplications : TextApplications, FriendModel.applyCount);

    /// <summary>The giver may be a friend who isn't listed yet.</summary>
    void Event_FriendSendApRedDotHandler(int count)
    {
        // The handler stays attached while the window is hidden, so it checks that the window is
        // open. Unlike the load in OnShow, this one leaves the user on the current page.
        if (count > 0 && !loading && UIMgr.IsOpen<FriendUICtrl>()) Load(_ => Event_DataRefreshHandler());
    }

    void Load(Action<bool> then)
    {
        // Set before the request goes out, since the gift event can come before the callback does.
        loading = true;
        FriendModel.LoadGameDataFromServer(success =>
        {
            // Lowered after a failure too, or no later gift would start a load.
            loading = false;
            then(success);
        });
    }
}

/// <summary>Its frame and tabs.</summary>
[Authored]
public sealed class FriendView : BindableComponent
{
    public Transform panel = null!;
    public Button closeButton = null!, myFriendTapButton = null!, searchFriendTapButton = null!, applyTapButton = null!, blackListTapButton = null!;
    public Label myFriendTapButtonText = null!, myFriendHasButtonText = null!, searchFriendTapButtonText = null!;
    public Label applyTapButtonText = null!, blackListTapButtonText = null!;
    public RedDotComponent myFriendRedDot = null!;
}
