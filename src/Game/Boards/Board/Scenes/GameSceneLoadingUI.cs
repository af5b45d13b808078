namespace Ravok.Game;

/// <summary>Covers the screen while a board is built or exchanged: with a bar, or with clouds that close and open.</summary>
public sealed class GameSceneLoadingUI : UIBase
{
    const string CloudsClose = "enter", CloudsOpen = "stop";
    const float LowBar = 47, HighBar = 147;
    const int TextLoading = 217000002;

    /// <summary>Between his own two boards, and from one opponent to the next, the player goes all the time.</summary>
    const float QuickClosing = 4.5f, QuickOpening = 2.5f;

    /// <summary>What the closed clouds cover without gaps. Windows that are wider or higher get larger ones.</summary>
    static readonly Vector2 cloudCover = new(2000, 880);

    [Authored] public SceneObject loading = null!, textArea = null!, clound = null!;
    [Authored] public WidgetRect loadingSliderRect = null!;
    [Authored] public Image loadingSlider = null!;
    [Authored] public Label progressText = null!;
    [Authored] public PuppetGraphic cloundAnimation = null!;
    [Authored] public Button m_AgeTipBtn = null!;

    /// <summary>Frames in a row that must have been complete, seconds in which windows still open, and those after which the board is shown as it is.</summary>
    const int CompleteFrames = 3;
    const float Opening = 0.05f, Patience = 4;

    /// <summary>Seconds between two pictures while only a bar moves.</summary>
    internal const float BarInterval = 0.05f;

    /// <summary>And when nothing at all does any more.</summary>
    const float StillInterval = 0.5f;

    readonly List<SceneLoaderBase> loaders = [];
    Action? enterCallback, loadFriendSceneCallback;
    bool showLoading, showCloudAnime, cloudsAreClosed, isHidden, isBound;
    int completeFrames;
    float boundFor;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        cloundAnimation.Puppet.Initialize();
        cloundAnimation.Puppet.Complete += CloundAnimaitonCompletedHandler;
        SceneLoaderBase.Event_BindMapMgrFinished += BindMapMgrFinishedHandler;
        SceneLoaderBase.Event_CreateMapFinished += CreateMapFinishedHandler;
        m_AgeTipBtn.Clicked += OnClickAgeTipBtn;
    }

    /// <summary>The bar, until one of the loaders' boards is bound.</summary>
    public void ShowLoading(List<SceneLoaderBase> loaders)
    {
        CheckFirstLoading(loaders);
        SetLoaders(loaders, bar: true);
        ShowProgress(0);
    }

    /// <summary>Clouds close, the callback runs behind them, and they open when the loader's board is bound.</summary>
    public void ShowCloundEnter(SceneLoaderBase loader, Action enterCallback)
    {
        this.enterCallback = enterCallback;
        CloseClouds([loader]);
    }

    /// <summary>The same while the boards are still being built; the callback runs when the first of them exists.</summary>
    public void ShowCloundEnter(List<SceneLoaderBase> loaders, Action loadFriendSceneCallback)
    {
        this.loadFriendSceneCallback = loadFriendSceneCallback;
        showCloudAnime = true;
        CloseClouds(loaders);
    }

    public void OnClickAgeTipBtn() => UIMgr.ShowUI<AgeTipUICtrl>();

    /// <summary>However it goes.</summary>
    public override void OnHide()
    {
        Picture.IsCovered = isBound = false;
        Picture.Interval = 0;
    }

    protected override void Update()
    {
        // Time stands still when the connection is lost, but the dialog about that does not.
        bool isStill = isBound && isHidden && Clock.TimeScale > 0;
        Picture.Interval = isStill ? StillInterval : showLoading && UIMgr.CurrentUI == this ? BarInterval : 0;
        if (isBound) LeaveWhenComplete();
        EnterBehindClouds();
        if (!showLoading) return;
        int total = loaders.Sum(loader => loader.TotalLoadCount);
        ShowProgress(total == 0 ? 0 : (float)loaders.Sum(loader => loader.LoadedCount) / total);
    }

    /// <summary>Before the village is seen for the first time there is more to read.</summary>
    void CheckFirstLoading(List<SceneLoaderBase> loaders)
    {
        bool first = loaders.Exists(loader => loader is MergeSceneLoader);
        textArea.Active = first;
        m_AgeTipBtn.Object.Active = first;
        loadingSliderRect.AnchoredPosition = new(0, first ? HighBar : LowBar);
    }

    void ShowProgress(float share)
    {
        loadingSlider.FillAmount = share;
        progressText.Text = L10Mgr.GetText(TextLoading) + L10Mgr.Signs($"......({(int)(share * 100)}%)");
    }

    void SetLoaders(List<SceneLoaderBase> loaders, bool bar)
    {
        this.loaders.Clear();
        this.loaders.AddRange(loaders);
        showLoading = isHidden = bar;
        Picture.IsCovered = true;
        loading.Active = bar;
        clound.Active = !bar;
    }

    void CloseClouds(List<SceneLoaderBase> loaders)
    {
        SetLoaders(loaders, bar: false);
        cloudsAreClosed = false;
        cloundAnimation.Puppet.SetupPose();
        PlayClouds(CloudsClose);
    }

    void PlayClouds(string clip)
    {
        bool atHome = (GameMgr.LastState, GameMgr.CurrentState)
            is (GameState.MergeScene, GameState.DefensiveScene) or (GameState.DefensiveScene, GameState.MergeScene);
        bool quick = atHome || GameMgr.CurrentState == GameState.FightingScene;
        Vector2 window = UICanvas.RootCanvas.Rect.Size;
        cloundAnimation.Transform.LocalScale = new(MathF.Max(1, MathF.Max(window.X / cloudCover.X, window.Y / cloudCover.Y)));
        cloundAnimation.Puppet.TimeScale = !quick ? 1 : clip == CloudsClose ? QuickClosing : QuickOpening;
        cloundAnimation.Puppet.ClearTracks();
        cloundAnimation.Puppet.Play(0, clip, false);
        cloundAnimation.Puppet.Advance(0);
    }

    void CloundAnimaitonCompletedHandler(PuppetEntry entry)
    {
        if (entry.Clip == CloudsOpen) UIMgr.HideUI<GameSceneLoadingUI>();
        if (entry.Clip == CloudsClose) cloudsAreClosed = isHidden = true;
    }

    /// <summary>The boards are exchanged in one long frame: the last gap in the clouds has to be gone from the screen by then.</summary>
    void EnterBehindClouds()
    {
        if (!cloudsAreClosed) return;
        cloudsAreClosed = false;
        Action? entered = enterCallback;
        enterCallback = null;
        entered?.Invoke();
    }

    void BindMapMgrFinishedHandler(SceneLoaderBase loader)
    {
        if (!loaders.Contains(loader)) return;
        (isBound, completeFrames, boundFor) = (true, 0, 0);
    }

    /// <summary>Pictures are fetched when they are first to be seen: the board and its windows would fill before the player's eyes.</summary>
    void LeaveWhenComplete()
    {
        boundFor += Clock.Delta;
        completeFrames = Picture.IsComplete ? completeFrames + 1 : 0;
        if ((completeFrames < CompleteFrames || boundFor < Opening) && boundFor < Patience) return;
        Picture.IsCovered = isBound = false;
        Picture.Interval = 0;
        if (showLoading) UIMgr.HideUI<GameSceneLoadingUI>();
        else PlayClouds(CloudsOpen);
    }

    void CreateMapFinishedHandler(SceneLoaderBase loader)
    {
        if (!showCloudAnime || !loaders.Contains(loader)) return;
        showCloudAnime = false;
        Action? created = loadFriendSceneCallback;
        loadFriendSceneCallback = null;
        created?.Invoke();
    }
}
