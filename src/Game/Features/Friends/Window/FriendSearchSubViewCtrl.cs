/*
 * Finds players by name and lists them, each with a button that asks for friendship. A search
 * starts from the button or Enter and goes out through FriendModel; its results are read from
 * FriendModel.searchUserData when Init next runs. Leaving the page calls Forget, which takes it
 * back to its first state.
 */
namespace Ravok.Game;

/// <summary>The page that finds players by name.</summary>
public sealed class FriendSearchSubViewCtrl : BindableComponent
{
    const int EventSearch = 11503;

    [Authored] public APScrollView searchScrollView = null!;
    [Authored] public Button searchButton = null!;
    [Authored] public InputField inputField = null!;
    [Authored] public Label noResultText = null!;

    /// <summary>Says where names are to be found, until the first search.</summary>
    [Authored] public SceneObject noPanel = null!;

    /// <summary>
    /// Says that a search has been made, not that one is running: an answer doesn't clear it, only
    /// Forget does.
    /// </summary>
    bool searching;

    public void Init()
    {
        int found = FriendModel.searchUserData.List.Count;
        // Before a search the hint shows, after one with 0 hits the no-result text, and with hits
        // neither.
        noPanel.Active = !searching;
        noResultText.Object.Active = searching && found == 0;
        searchScrollView.Refresh(found);
    }

    public void ClearInput() => inputField.Text = "";

    /// <summary>Drops the last search.</summary>
    public void Forget()
    {
        searching = false;
        // Without this the old hits would be listed again when the page comes back.
        FriendModel.searchUserData.List.Clear();
    }

    protected override void OnCreated()
    {
        searchScrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<SearchItemViewCtrl>()!.Show(FriendModel.searchUserData.List[index]);
        searchScrollView.Initialize(false);
        searchButton.Clicked += Search;
        inputField.EditEnded += _ =>
        {
            // The end of editing is not enough by itself; Enter must have gone down as well.
            if (Input.WentDown(Key.Enter)) Search();
        };
    }

    void Search()
    {
        // The event is reported even for an empty field, which then sends no request and leaves
        // the page as it was.
        GameAnalysisMgr.GameAnalysisMethod(EventSearch);
        if (inputField.Text.Length == 0) return;
        FriendModel.RequestSearchUser(inputField.Text);
        searching = true;
    }
}

/// <summary>A player who was found.</summary>
public sealed class SearchItemViewCtrl : PlayerRow
{
    const int EventApply = 11502;

    [Authored] public Button applyButton = null!;
    [Authored] public Image frame = null!;

    public override void Show(Data.PlayerData player)
    {
        base.Show(player);
        frame.Sprite = SpriteAtlasUtil.GetAvatarFrame(player.MonthCard);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        applyButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(EventApply);
            FriendModel.RequestAddFriend((int)PlayerData.UserId);
        };
    }
}
