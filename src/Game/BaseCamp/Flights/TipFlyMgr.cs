namespace Ravok.Game;

/// <summary>Lets icons fly from where something was gained to where it is counted.</summary>
public sealed partial class TipFlyMgr : Component
{
    const int FewIcons = 10;

    [Authored] public WidgetRect tipFlyCanvas = null!;

    /// <summary>How an icon moves across and up on its way, and how it scatters.</summary>
    [Authored] public Curve x_Curve = null!, y_Curve = null!, gemBurst_Curve = null!;

    /// <summary>Seconds for <see cref="distance"/> canvas units.</summary>
    [Authored] public float time = 0.6f, distance = 900;

    static readonly List<TipFlyUI> tipList = [];

    static TipFlyMgr() => StaticState.OnReset(() =>
    {
        tipList.Clear();
        Instance = null!;
    });

    /// <summary>Stands in the main scene from its start.</summary>
    public static TipFlyMgr Instance { get; private set; } = null!;

    /// <summary>How everything moves that flies over the screen.</summary>
    public static Curve X_Curve => Instance.x_Curve;

    /// <inheritdoc cref="X_Curve"/>
    public static Curve Y_Curve => Instance.y_Curve;

    /// <summary>What something has cost in action points rises from the place.</summary>
    public static void PlayApConsumeAnim(int count, Vector3 startPostion) { }

    /// <summary>One icon. What is changed on the message in this frame still counts.</summary>
    public TipFlyMessage PlayFlyAnimation(int id, int changeCount, Vector3 startPostion, Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack, float zoomScale)
    {
        Camera from = type == TipFlyType.MapToUI ? ScreenGestureTool.Instance.MapCamera : ScreenGestureTool.Instance.UICamera;
        TipFlyMessage message = new()
        {
            iconId = id,
            count = changeCount,
            callback = callBack,
            startPos = new(ComUtil.WorldToCanvasPosition(tipFlyCanvas, from, startPostion), 0),
            endPos = new(ComUtil.WorldToCanvasPosition(tipFlyCanvas, ScreenGestureTool.Instance.UICamera, endPostion), 0),
        };
        TipFlyUI tip = PoolMgr_TipFlyUI.GetTipFlyUI();
        tip.SetData(message, zoomScale);
        tipList.Add(tip);
        return message;
    }

    /// <summary>More icons for a larger amount, though not one for each. Each calls back when it lands.</summary>
    public void PlayFlyAnimations(Article article, Vector3 startPostion, Vector3 endPostion, TipFlyType type, Action<TipFlyMessage>? callBack, float zoomScale)
    {
        int icons = article.count > FewIcons ? (int)(2 * MathF.Log(article.count + 1, 1.5f)) : article.count;
        for (int i = 0; i < icons; i++) PlayFlyAnimation(article.id, icons, startPostion, endPostion, type, callBack, zoomScale).IsBurstEffect = true;
    }

    public float GetMoveTime(TipFlyMessage message) => Vector3.Distance(message.startPos, message.endPos) / distance * time;

    public static void ClearAllTipFly()
    {
        tipList.Clear();
        PoolMgr_TipFlyUI.RecycleAllTipFlyUI();
    }

    protected override void OnCreated() => Instance = this;

    protected override void Update()
    {
        if (tipList.Count == 0) return;
        foreach (TipFlyUI tip in tipList) tip.MoveToTagert(0);
        tipList.Clear();
    }
}
