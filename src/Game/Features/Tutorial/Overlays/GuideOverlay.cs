namespace Ravok.Game;

/// <summary>
/// The root of a step's overlay. It keeps its pieces on their target whatever moves, and stands back, unseen and letting every touch through,
/// while another window is in front or the target is not there.
/// </summary>
public sealed class GuideOverlay : NoviceGuideUI
{
    /// <summary>The light reaches so far beyond what it is on.</summary>
    internal const float Rim = 14;

    const float Edge = 0.06f, Bars = 0.13f, BackIntoView = 0.4f;

    [Authored] public WidgetGroup pieces = null!;

    List<NoviceGuideUI> parts = [];
    Func<GuideSpot?>? hole, light;
    Func<bool> isInFront = IsBoardInFront;
    bool follows;

    /// <summary>The player sees it.</summary>
    public bool IsUp { get; private set; }

    /// <summary>Its target is drawn by the board's camera.</summary>
    public bool IsOnBoard { get; private set; }

    /// <summary>No window covers the board.</summary>
    public static bool IsBoardInFront() => UIMgr.CurrentUI is BaseCampUICtrl or DefensiveSceneUICtrl;

    public override void Show(int guide)
    {
        base.Show(guide);
        (hole, light, isInFront, follows) = (null, null, IsBoardInFront, true);
        Stand(up: false);
    }

    /// <summary>The pieces leave by themselves, from where they are.</summary>
    public override void Hide()
    {
        follows = IsUp = pieces.BlocksRaycasts = false;
        Invoke(nameof(Hide), NoviceGuideUI_Dialog.LeavingTime, () => Object.Active = follows);
    }

    /// <summary>The step plays with this window in front.</summary>
    public GuideOverlay Over<T>() where T : UIBase
    {
        isInFront = () => UIMgr.CurrentUI is T;
        return this;
    }

    /// <param name="lit">What is lit, where that is more than what may be touched.</param>
    public void Follow(Func<GuideSpot?> spot, Func<GuideSpot?>? lit = null) => (hole, light) = (spot, lit);

    /// <summary>At a widget of a window, or at one that floats over the board.</summary>
    public void PointAt(Func<Component?> widget)
    {
        isInFront = () => widget().OrNull()?.Object.GetAbove<UIBase>() is { } window ? UIMgr.CurrentUI == window : IsBoardInFront();
        Follow(() => GuideSpot.OfWidget(widget()));
    }

    protected override void OnCreated() => parts = pieces.Object.AllBelow<NoviceGuideUI>();

    protected override void LateUpdate()
    {
        if (!follows) return;
        bool inFront = MapMgr.MapEnabled && !MapMgr.IsBoardLeft && !UIMgr.IsOpen<GameSceneLoadingUI>() && isInFront();
        GuideSpot? target = inFront ? hole?.Invoke() : null;
        Stand(inFront && (hole is null || target is not null));
        if (target is not { } spot) return;

        IsOnBoard = spot.Camera == NoviceGuideMgr.MapCamera;
        Rect open = spot.In(Rect), lit = (light?.Invoke() ?? spot).In(Rect);
        lit = new(lit.X - Rim, lit.Y - Rim, lit.Width + 2 * Rim, lit.Height + 2 * Rim);
        foreach (NoviceGuideUI part in parts) part.Place(open, lit, Rect.LocalRect);
        if (IsOnBoard && parts.Exists(part => part is NoviceGuideUI_ActualClickRange or NoviceGuideUI_ShowClickRange)) KeepInView(spot);
    }

    /// <summary>While the light is on something the player can't move the map himself. Under the bars at the top a click would be theirs.</summary>
    static void KeepInView(GuideSpot spot)
    {
        if (Tweens.IsTweening(spot.Camera.Transform) || Input.PointerHeld) return;
        if (spot.Camera.WorldToViewport(spot.Middle) is { X: > Edge and < 1 - Edge, Y: > Edge and < 1 - Bars }) return;
        ScreenGestureTool.Instance.MoveCamera(spot.Middle, BackIntoView);
    }

    void Stand(bool up)
    {
        bool rises = up && !IsUp;
        (IsUp, pieces.BlocksRaycasts, pieces.Alpha) = (up, up, up ? 1 : 0);
        if (rises) parts.ForEach(part => part.Enter());
    }
}
