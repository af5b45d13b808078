namespace Ravok.Game;

/// <summary>The console's pages: account, player, tutorial, objects, tasks, battle, looks, tests, activities. The names are their titles.</summary>
public enum DebugUIEnum
{
    账号登录,
    玩家数据,
    引导,
    物体操作,
    任务,
    战斗,
    视觉,
    单元测试,
    活动,
}

/// <summary>The developers' console: a panel over the game that shows one of its pages. Release builds never make it.</summary>
public sealed class DebugUI : Component
{
    public static DebugUI? Instance;

    [Authored] public SceneObject panel = null!;

    /// <summary>Its children are the pages, in the order of their titles.</summary>
    [Authored] public SceneObject content = null!;
    [Authored] public Button openButton = null!, closeButton = null!;
    [Authored] public Dropdown modelSelectDropDown = null!;

    /// <summary>Tells of the object that the pointer was last over.</summary>
    [Authored] public Label mapObjectDetailContent = null!;

    static DebugUI() => StaticState.OnReset(() => Instance = null);

    /// <summary>The console is there before the login too, when there is no player to change.</summary>
    public static bool IsLoggedIn => LaunchMgr.CurrentProgress == LaunchProgress.LaunchCompleted;

    protected override void OnCreated()
    {
        Instance = this;
        openButton.Clicked += () => Open(true);
        closeButton.Clicked += () => Open(false);
        modelSelectDropDown.SetOptions(Enum.GetNames<DebugUIEnum>().Select(name => Literal.Of(name)));
        modelSelectDropDown.Changed += ShowPage;
        ShowPage(0);
        Open(false);
    }

    protected override void Update()
    {
        if (Input.WentDown(Key.F1)) Open(!panel.Active);
        if (!panel.Active || MapMgr.IsBoardLeft || GestureMgr.IsOverWindow(Input.PointerPosition)) return;
        if (MapMgr.GetEntity(ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(Input.PointerPosition, 0))) is { Data: { } data } mapObject)
            mapObjectDetailContent.Text = $"<b>{data.Id}</b> {data.BasicTableData?.standbyName}  #{data.OnlyID}  {mapObject.StaticPos}";
    }

    void Open(bool open)
    {
        panel.Active = open;
        openButton.Object.Active = !open;
    }

    void ShowPage(int index)
    {
        for (int i = 0; i < Enum.GetValues<DebugUIEnum>().Length; i++) content.Transform.GetChild(i).Object.Active = i == index;
    }
}
