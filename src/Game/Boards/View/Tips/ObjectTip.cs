namespace Ravok.Game;

/// <summary>A small floating bubble over an object that says what can be done with it now.</summary>
public sealed class ObjectTip : BindableComponent
{
    public const float Scale = 0.01f;

    const float FloatTop = 12.2f, FloatWay = -25, FloatTime = 3, IconScale = 2;

    /// <summary>The part that floats.</summary>
    [Authored] public Transform animTran = null!;
    [Authored] public Canvas canvas = null!;
    [Authored] public SceneObject bubble = null!;
    [Authored] public Label tipText = null!;

    /// <summary>Points at the object.</summary>
    [Authored] public Image icon = null!;

    /// <summary>For tips that want an answer.</summary>
    [Authored] public Button clickConfirmButton = null!;
    [Authored] public SceneObject confirmClickSceneObject = null!;

    /// <summary>What it says; none in the pool.</summary>
    public ObjectTipEnum objectTipEnum;

    /// <summary>It is meant to be seen, even while a window hides it.</summary>
    public bool recordShowActive;

    int hideTimer;

    /// <summary>Whose tip it is, once it has said something.</summary>
    public MapObject? tagert { get; private set; }

    public void ShowTip(MapObject mapObject, string str, SenceTipEnum type)
    {
        Show(mapObject, type);
        tipText.Text = str;
    }

    /// <param name="str">A text id.</param>
    public void ShowTip(MapObject mapObject, int str, SenceTipEnum type)
    {
        Show(mapObject, type);
        tipText.SetText(str);
    }

    /// <summary>Seconds. The tip still belongs to its object then.</summary>
    public void HideAfterDelay(int hideTime)
    {
        ClearHideTimer();
        recordShowActive = true;
        hideTimer = TimerMgr.StartTimerWithTimeInterval(hideTime, HideTimerFinish, compensation: true);
    }

    /// <param name="obj">Of the timer.</param>
    public void HideTimerFinish(object? obj)
    {
        recordShowActive = false;
        Object.Active = false;
    }

    public void ClearHideTimer()
    {
        TimerMgr.Close(hideTimer);
        hideTimer = 0;
    }

    /// <summary>Ready for the pool.</summary>
    public void Clear()
    {
        ClearHideTimer();
        Tweens.Kill(animTran);
        tagert = null;
        recordShowActive = false;
        objectTipEnum = ObjectTipEnum.NoneTip;
        icon.Object.Active = true;
        Transform.LocalPosition = default;
    }

    /// <summary>Whatever the bubble says, a click on it is one on its object.</summary>
    public void OnClickConfirmButton()
    {
        if (tagert is not null) SceneObjectGestureMgr.Instance?.ClickSignOf(tagert);
    }

    protected override void OnCreated()
    {
        clickConfirmButton.Clicked += OnClickConfirmButton;
        bubble.Get<Button>()!.Clicked += OnClickConfirmButton;
    }

    /// <summary>Goes along with the turns and the size of a monster.</summary>
    protected override void Update()
    {
        if (tagert is { Data.IsMonster: true } monster) Transform.LocalScale = monster.Transform.LocalScale * Scale;
    }

    void Show(MapObject mapObject, SenceTipEnum type)
    {
        // What an earlier showing has still to hide is not this one.
        ClearHideTimer();
        recordShowActive = true;
        tagert = mapObject;
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        confirmClickSceneObject.Active = type == SenceTipEnum.ClickConfirmButton;
        bubble.Active = type != SenceTipEnum.Icon;
        icon.Object.Active = type != SenceTipEnum.Text;
        icon.Transform.LocalScale = new(IconScale);
        Transform.Position = (mapObject.topTransform ?? mapObject.Transform).Position;
        Transform.LocalScale = new(Scale);
        animTran.LocalScale = Vector3.One;
        AnimMgr.PlayFloatingAnimation(animTran, FloatTop, FloatWay, FloatTime);
    }
}
