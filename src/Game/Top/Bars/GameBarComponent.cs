/*
 * Keeps one row of resource bars and moves it between windows as they open and close. OnCreated
 * initializes the bars, files them by flag and listens to UIMgr; each opened or closed window then
 * asks suppliesBarDisplayData which bars are due. ShowBar switches their slots and hangs the row
 * into the window. RefreshGameBarComponent has the bars read the player's amounts, and
 * ShowSuppliesBar can lift a single bar above a window.
 */
namespace Ravok.Game;

/// <summary>The row of resource bars. There is one, and it moves into whichever window wants bars.</summary>
public sealed class GameBarComponent : BindableComponent, IManualDisconnected
{
    const string NoWindow = "BarComponent,uIBase为空";

    /// <summary>The row; each of its slots holds one bar.</summary>
    [Authored] public WidgetRect barTransfrom = null!;
    [Authored] public Transform barTransform = null!;
    [Authored] public ScreenAdaptationUtil screenAdaptationUtil = null!;
    [Authored] public Transform aPBar = null!, goldBar = null!, keyBar = null!, lotteryTicketBar = null!, breakThroughBar = null!, diamondBar = null!;

    /// <summary>
    /// Keyed by barEnum, which a bar's Initialize sets; barList holds the same bars in the order
    /// they were found.
    /// </summary>
    readonly Dictionary<SuppliesBarEnum, BaseBarComponent> barDic = [];
    readonly List<BaseBarComponent> barList = [];
    readonly SuppliesBarDisplayData suppliesBarDisplayData = new();

    static GameBarComponent? instance;

    static GameBarComponent() => StaticState.OnReset(() => instance = null);

    /// <summary>Made when it is first asked for.</summary>
    public static GameBarComponent Instance
    {
        get
        {
            // A row that is no longer alive is replaced by a new clone, so callers should ask here
            // again and not keep the reference.
            if (instance.Alive()) return instance;
            instance = Scenes.Clone(ResMgr.Load<SceneObject>(nameof(GameBarComponent))!, UIMgr.UIRoot).Get<GameBarComponent>()!;
            instance.Transform.LocalScale = Vector3.One;
            instance.Transform.LocalPosition = Vector3.Zero;
            return instance;
        }
    }

    static bool InMainScene => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene;

    public void RefreshGameBarComponent()
    {
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = Vector3.Zero;
        // Gold, diamonds and stamina also enter themselves in ComUtil here, where ShowSuppliesBar
        // looks for them.
        foreach (BaseBarComponent bar in barList) bar.Refresh(true);
    }

    /// <summary>Lays the row out at once.</summary>
    public void RefreshBarTransfrom() => barTransfrom.RebuildLayout();

    public void ShowBarOnOpenUI(UIBase uIBase)
    {
        if (!InMainScene) return;
        (_, SuppliesBarEnum bars) = suppliesBarDisplayData.ShowBarOnShowUI(uIBase);
        // With None, the row stays where it is and keeps its bars.
        if (bars != SuppliesBarEnum.None) ShowBar((int)bars, uIBase);
    }

    public void ShowBarOnHideUI(UIBase uIBase)
    {
        // Whatever the scene: a closed window left on the list would get the bars one day.
        (UIBase? previous, SuppliesBarEnum bars) = suppliesBarDisplayData.ShowBarOnHideUI(uIBase);
        if (!InMainScene) return;
        // The window to return to may be null; ShowBar then switches the slots but doesn't move
        // the row.
        if (bars != SuppliesBarEnum.None) ShowBar((int)bars, previous);
        if (GameMgr.CurrentState == GameState.DefensiveScene && (uIBase is TaskMainCompleteUICtrl || UIMgr.IsOpen<TaskMainCompleteUICtrl>()))
            aPBar.Object.Active = true;
    }

    /// <param name="suppliesBarType">The <see cref="SuppliesBarEnum"/> flags of the bars to show.</param>
    public void ShowBar(int suppliesBarType, UIBase? uIBase)
    {
        // Switches the slot, not the bar, so that a bar can hide on its own. For 18, gold (2) and
        // diamonds (16) are on and stamina (1) is off, while the fight ticket slot and a visiting
        // ticket bar stay on regardless.
        foreach ((SuppliesBarEnum kind, BaseBarComponent bar) in barDic)
            bar.Transform.Parent!.Object.Active = kind == SuppliesBarEnum.FightTicketBar || bar is TicketBar { IsVisiting: true }
                || CheckHaveTheAction(suppliesBarType, (int)kind);

        if (uIBase == null)
        {
            Log.Info(NoWindow);
            return;
        }

        SetCurrentBarParent(uIBase.Transform);
        // Must follow the choice of slots: during the opening guide gold and diamonds stay hidden
        // whatever the flags ask.
        if (!NoviceGuideMgr.IsDoingGameStartGuide) return;
        goldBar.Object.Active = diamondBar.Object.Active = false;
    }

    /// <summary>Fills the window, clear of the screen's cutouts.</summary>
    public void SetCurrentBarParent(Transform parent)
    {
        // The new parent comes first, since scale, position and stretching are all relative to it;
        // the cutouts are allowed for last, on the stretched row.
        Transform.SetParent(parent, keepWorld: false);
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = Vector3.Zero;
        Rect.Stretch();
        screenAdaptationUtil.ForceRestAdjustUI();
    }

    /// <summary>
    /// True only if all bits of flags are in set: 18 holds 16 but not 17. Flags of 0 are held by
    /// any set.
    /// </summary>
    public bool CheckHaveTheAction(int set, int flags) => (set & flags) == flags;

    public void RefreshBarPos(bool isOpenUI, UIBase? uIBase)
    {
        if (uIBase == null)
        {
            Log.Info(NoWindow);
            return;
        }

        // Lifts or sinks gold and diamonds together; both must have been refreshed before.
        ShowSuppliesBar(isOpenUI, uIBase, (int)Data.Variable.Money);
        ShowSuppliesBar(isOpenUI, uIBase, (int)Data.Variable.Diamond);
    }

    /// <summary>Lifts one bar above everything in the window, and lets it sink back.</summary>
    public void ShowSuppliesBar(bool isOpen, UIBase currentUI, int variableType)
    {
        // A bar enters ComUtil in its Refresh, so that must have run first. Only stamina, diamonds
        // and gold can be lifted; any other variable throws.
        SceneObject bar = ((Data.Variable)variableType switch
        {
            Data.Variable.Ap => ComUtil.CurrentApBar,
            Data.Variable.Diamond => ComUtil.CurrentDiamondBar,
            Data.Variable.Money => (BaseBarComponent?)ComUtil.CurrentGoldBar,
            _ => throw new ArgumentOutOfRangeException(nameof(variableType)),
        })!.Object;
        if (isOpen)
        {
            // Reuses a canvas from an earlier call, so lifting twice adds no second one.
            Canvas canvas = bar.GetOrAdd<Canvas>();
            canvas.OverrideSorting = true;
            canvas.SortingLayerName = currentUI.UICanvas.SortingLayerName;
            // Relative to the window: an order of 300 puts the bar at 400.
            canvas.SortingOrder = currentUI.UICanvas.SortingOrder + 100;
        }
        else
        {
            // Without a canvas of its own the bar is sorted with the row again.
            Scenes.Destroy(bar.Get<Canvas>());
        }
    }

    /// <summary>The loss has ended every flight.</summary>
    public void OnManualDisconnected()
    {
        // Numbers already shown stay; the next count runs to the full amount.
        foreach (BaseBarComponent bar in barList) bar.ForgetFlights();
    }

    public void OnManualStarReconnection() { }

    public void OnManualFinishReconnection() { }

    protected override void OnCreated()
    {
        DisconnectMgr.RegisterManualDisconnect(this);
        UIMgr.Event_UIShow += ShowBarOnOpenUI;
        UIMgr.Event_UIHide += ShowBarOnHideUI;
        foreach (BaseBarComponent bar in barTransform.Object.AllBelow<BaseBarComponent>())
        {
            // Has to run before the bar is filed, because it sets barEnum. Two bars with the same
            // flag would make Add throw.
            bar.Initialize();
            barDic.Add(bar.barEnum, bar);
            barList.Add(bar);
        }

        suppliesBarDisplayData.Initialize();
    }

    protected override void OnDestroyed()
    {
        // The events belong to UIMgr and outlive the row, so they would go on calling it after its
        // end.
        UIMgr.Event_UIShow -= ShowBarOnOpenUI;
        UIMgr.Event_UIHide -= ShowBarOnHideUI;
    }
}
