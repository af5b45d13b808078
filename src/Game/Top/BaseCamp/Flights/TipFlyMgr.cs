namespace Ravok.Game;

/// <summary>Lets icons fly from where something was gained to where it is counted.</summary>
public sealed partial class TipFlyMgr : Component
{
    const int FewIcons = 10, ContestPoints = 14;
    const float UsualScale = 0.6f, LargeScale = 1.2f, SamePoint = 1;

    [Authored] public WidgetRect tipFlyCanvas = null!;

    /// <summary>How an icon moves across and up on its way, and how it scatters.</summary>
    [Authored] public Curve x_Curve = null!, y_Curve = null!, gemBurst_Curve = null!;

    /// <summary>Seconds for <see cref="distance"/> canvas units, and between icons that start at one point.</summary>
    [Authored] public float time = 0.6f, distance = 900, delayTime = 0.08f;

    /// <summary>Set off in the next frame: until then their messages may be changed.</summary>
    static readonly List<TipFly> tipList = [];

    static TipFlyMgr() => StaticState.OnReset(() =>
    {
        tipList.Clear();
        Instance = null!;
    });

    /// <summary>Stands in the main scene from its start.</summary>
    public static TipFlyMgr Instance { get; private set; } = null!;

    public static WidgetRect TipFlyCanvas => Instance.tipFlyCanvas;

    /// <summary>How everything moves that flies over the screen.</summary>
    public static Curve X_Curve => Instance.x_Curve;

    /// <inheritdoc cref="X_Curve"/>
    public static Curve Y_Curve => Instance.y_Curve;

    public static Curve GemBurst_Curve => Instance.gemBurst_Curve;

    static Camera MapCamera => ScreenGestureTool.Instance.MapCamera;

    static Camera UICamera => ScreenGestureTool.Instance.UICamera;

    /// <summary>One icon. What is changed on the message in this frame still counts.</summary>
    /// <param name="startPostion">In the world of the camera that shows the start; so is the end.</param>
    public TipFlyMessage PlayFlyAnimation(int id, int changeCount, Vector3 startPostion, Vector3 endPostion,
        TipFlyType type, Action<TipFlyMessage>? callBack, float zoomScale, MapObject? mapObject = null) =>
        Launch(new() { iconId = id, count = changeCount, callback = callBack, mapObject = mapObject }, startPostion, endPostion, type, zoomScale).Data;

    /// <inheritdoc cref="PlayFlyAnimation(int, int, Vector3, Vector3, TipFlyType, Action{TipFlyMessage}, float, MapObject)"/>
    public TipFlyMessage PlayFlyAnimation(Article article, Vector3 startPostion, Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack) =>
        PlayFlyAnimation(article.id, article.count, startPostion, endPostion, type, callBack, UsualScale);

    /// <summary>A picture of the main screen in place of an item's.</summary>
    public TipFlyMessage PlayFlyAnimation(string flyStr, Vector3 startPostion, Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack) =>
        Launch(new() { flyStr = flyStr, callback = callBack }, startPostion, endPostion, type, UsualScale).Data;

    /// <summary>More icons for a larger amount, though not one for each. Each calls back when it lands.</summary>
    /// <param name="showNumber">The amount rises at the start.</param>
    public void PlayFlyAnimations(Article article, Vector3 startPostion, Vector3 endPostion, TipFlyType type,
        Action<TipFlyMessage>? callBack, float zoomScale, bool showNumber = false, MapObject? mapObject = null)
    {
        int icons = article.count > FewIcons ? (int)(2 * MathF.Log(article.count + 1, 1.5f)) : article.count;
        for (int i = 0; i < icons; i++)
            PlayFlyAnimation(article.id, icons, startPostion, endPostion, type, callBack, zoomScale, mapObject).IsBurstEffect = true;
        if (!showNumber || article.count < 1) return;
        string? amount = article.id switch
        {
            (int)Data.Variable.Money or (int)Data.Variable.Diamond or (int)Data.Variable.Exp or (int)Data.Variable.Ap => $"+{article.count}",
            ContestPoints => $"+{article.count}{MixedTextUtil.GetMixTextString_Supplies((Data.Variable)ContestPoints)}",
            _ => null,
        };
        if (amount != null) Label(amount, type is TipFlyType.UIToUI or TipFlyType.UIToMap ? UICamera : MapCamera, startPostion);
    }

    /// <summary>Fewer icons, which the caller may follow.</summary>
    public List<TipFly> PlayFlyAnimationsBackTipFlys(Article article, Vector3 startPostion,
        Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack)
    {
        int icons = article.count <= 25 ? Math.Clamp(article.count, 1, 3) : Math.Clamp(article.count / 25, 4, 20);
        List<TipFly> tips = [];
        for (int i = 0; i < icons; i++)
        {
            (TipFly tip, TipFlyMessage message) = PlayFlyAnimationBackTipFly(article.id, icons, startPostion, endPostion, type, callBack);
            message.IsBurstEffect = true;
            tips.Add(tip);
        }

        return tips;
    }

    /// <summary>One large icon.</summary>
    public (TipFly Tip, TipFlyMessage Message) PlayFlyAnimationBackTipFly(int id, int changeCount,
        Vector3 startPostion, Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack)
    {
        TipFly tip = Launch(new() { iconId = id, count = changeCount, callback = callBack }, startPostion, endPostion, type, LargeScale);
        return (tip, tip.Data);
    }

    /// <summary>What something has cost in action points rises from the place.</summary>
    public static void PlayApConsumeAnim(int count, Vector3 startPostion) =>
        Label($"{MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Ap)}-{count}", MapCamera, startPostion);

    public float GetMoveTime(TipFlyMessage message) => Vector3.Distance(message.startPos, message.endPos) / distance * time;

    public static void AddTipFly(TipFly item) => tipList.Add(item);

    public static void RecycleTipFly(TipFly tipFly)
    {
        if (tipFly is TipFlyUI overScreen) PoolMgr_TipFlyUI.RecycleOneTipFlyUI(overScreen);
        else if (tipFly is TipFlyWorld overBoard) PoolMgr_TipFlyWorld.RecycleOneTipFlyWorld(overBoard);
    }

    public static void ClearAllTipFly()
    {
        // Those that were to set off with the next frame are waited for as well.
        foreach (TipFly tip in tipList)
            if (tip.isUI) tip.MoveToTagert(0);
        tipList.Clear();
        PoolMgr_TipFlyUI.RecycleAllTipFlyUI();
        PoolMgr_TipFlyWorld.RecycleAllTipFlyWorld();
    }

    protected override void OnCreated() => Instance = this;

    protected override void Update()
    {
        if (tipList.Count == 0) return;
        Vector3 first = tipList[0].Data.startPos;
        int together = 0;
        for (int i = 0; i < tipList.Count; i++)
        {
            TipFly tip = tipList[i];
            bool waits = i > 0 && tip.DelayForSamePoint && Vector3.Distance(tip.Data.startPos, first) < SamePoint;
            tip.MoveToTagert(waits ? delayTime * ++together : 0);
        }

        tipList.Clear();
    }

    TipFly Launch(TipFlyMessage message, Vector3 start, Vector3 end, TipFlyType type, float scale)
    {
        TipFly tip;
        if (type is TipFlyType.MapToUI or TipFlyType.UIToUI)
        {
            start = OnCanvas(type == TipFlyType.MapToUI ? MapCamera : UICamera, start);
            end = OnCanvas(UICamera, end);
            tip = PoolMgr_TipFlyUI.GetTipFlyUI();
        }
        else
        {
            if (type == TipFlyType.UIToMap) start = MapCamera.ScreenToWorld(UICamera.WorldToScreen(start));
            tip = PoolMgr_TipFlyWorld.GetTipFlyWorld();
        }

        message.startPos = start;
        message.endPos = end;
        tip.SetData(message, scale);
        AddTipFly(tip);
        return tip;
    }

    static Vector3 OnCanvas(Camera camera, Vector3 place) => new(ComUtil.WorldToCanvasPosition(TipFlyCanvas, camera, place), 0);

    static void Label(string text, Camera camera, Vector3 place)
    {
        if (!DebugUI_VisualBranchInterface.isHideTipText) PoolMgr_MeshTextLabel.GetMeshTextLabel().Init(text, OnCanvas(camera, place));
    }
}
