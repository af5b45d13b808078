namespace Ravok.Game;

/// <summary>
/// A short text that pops up at a place, points at what it explains and goes by itself. Each showing has a component of its own: who still
/// holds an earlier one reads null.
/// </summary>
public sealed class MessageDialogueWindow : BindableComponent
{
    public const int DEFAULT_WIDTH = 300;

    const float ShowTime = 1.5f, PopTime = 0.2f, FirstHeight = 80;
    const float RoomAround = 30, RoomAroundLatin = 22;
    const float ScreenMargin = 8, RoundCorner = 44;

    [Authored] public WidgetRect dialoguePanelUpAndDown = null!, dialogueTextUpAndDownPanel = null!;
    [Authored] public Label dialogueUpAndDownText = null!;

    /// <summary>Stays at the place when the bubble has to make way for the screen's edge.</summary>
    [Authored] public WidgetRect? tail;
    [Authored] public WidgetRect dialoguePanelLeftAndRight = null!, dialogueTextLeftAndRightPanel = null!;
    [Authored] public Label dialogueLeftAndRightText = null!;

    public bool autoHide = true;

    /// <summary>Goes back to the pool when its time is over; else its owner brings it there.</summary>
    public bool autoHideRecycle = true;
    public bool playAnimation = true;
    public int minHight = 80;

    float waitTime = 2;

    /// <param name="position">In the world.</param>
    /// <param name="der">1 above the place, -1 below it.</param>
    public void InitUpAndDown(Vector3 position, int der, string msg, float maxWidth, bool autoHideRecycle)
    {
        Appear(dialoguePanelUpAndDown, dialoguePanelLeftAndRight, position, autoHideRecycle);
        Rect.Pivot = new(0.5f, 0);
        Transform.LocalScale = dialogueUpAndDownText.Transform.LocalScale = new(1, der, 1);
        Write(dialogueUpAndDownText, msg, maxWidth);
        bool latin = L10Mgr.IsChinese && (ComUtil.isLetter(msg) || ComUtil.IsNumber(msg));
        Rect.SetHeight(dialogueUpAndDownText.PreferredHeight + (latin ? RoomAroundLatin : RoomAround));
        KeepOnScreen();
    }

    /// <param name="position">In the world.</param>
    /// <param name="der">1 to the right of the place, -1 to the left.</param>
    public void InitLeftAndRight(Vector3 position, int der, string msg, float maxWidth, bool autoHideRecycle)
    {
        Appear(dialoguePanelLeftAndRight, dialoguePanelUpAndDown, position, autoHideRecycle);
        Rect.Pivot = new(0.5f, 1);
        Transform.LocalScale = dialogueLeftAndRightText.Transform.LocalScale = new(der, 1, 1);
        Write(dialogueLeftAndRightText, msg, maxWidth);
        float height = dialogueLeftAndRightText.PreferredHeight;
        Rect.SetHeight(height > minHight ? height + RoomAround : minHight);
    }

    /// <summary>The room left and right of the text.</summary>
    public float GetMessageDialogueWidth() => -2 * (dialogueUpAndDownText.Rect.OffsetMax.X + dialogueTextUpAndDownPanel.OffsetMax.X);

    /// <summary>The component for the bubble's next showing; this one is gone.</summary>
    internal MessageDialogueWindow Renew()
    {
        MessageDialogueWindow next = Object.Add<MessageDialogueWindow>();
        next.dialoguePanelUpAndDown = dialoguePanelUpAndDown;
        next.dialogueTextUpAndDownPanel = dialogueTextUpAndDownPanel;
        next.dialogueUpAndDownText = dialogueUpAndDownText;
        next.tail = tail;
        next.dialoguePanelLeftAndRight = dialoguePanelLeftAndRight;
        next.dialogueTextLeftAndRightPanel = dialogueTextLeftAndRightPanel;
        next.dialogueLeftAndRightText = dialogueLeftAndRightText;
        Scenes.Destroy(this);
        return next;
    }

    protected override void Update()
    {
        if (!autoHide) return;
        waitTime -= Clock.Delta;
        if (waitTime > 0) return;
        Object.Active = false;
        if (autoHideRecycle) PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(this);
    }

    void Appear(WidgetRect panel, WidgetRect other, Vector3 position, bool autoHideRecycle)
    {
        Object.Active = true;
        panel.Object.Active = true;
        other.Object.Active = false;
        this.autoHideRecycle = autoHideRecycle;
        waitTime = ShowTime;
        Transform.Position = position;

        WidgetGroup group = panel.Object.GetOrAdd<WidgetGroup>();
        Tweens.Kill(panel);
        Tweens.Kill(group);
        panel.LocalEuler = new(0, 0, playAnimation ? -15 : 0);
        panel.LocalScale = playAnimation ? new(0.5f) : Vector3.One;
        group.Alpha = playAnimation ? 0 : 1;
        if (!playAnimation) return;
        panel.LocalRotateTo(Vector3.Zero, PopTime);
        panel.ScaleTo(1, PopTime);
        group.FadeTo(1, PopTime);
    }

    void KeepOnScreen()
    {
        if (Object.GetAbove<Canvas>()?.RootCanvas.Rect is not { } screen) return;
        float place = screen.ToLocal(Transform.Position).X, room = (screen.Width - Rect.Width) / 2 - ScreenMargin;
        float shift = room > 0 ? Math.Clamp(place, -room, room) - place : -place;
        dialoguePanelUpAndDown.AnchoredPosition = new(shift, 0);
        float reach = MathF.Max(0, Rect.Width / 2 - RoundCorner);
        if (tail != null) tail.AnchoredPosition = new(Math.Clamp(-shift, -reach, reach), tail.AnchoredPosition.Y);
    }

    /// <summary>As wide as the text is when every letter is as wide as it is high, but no wider than allowed.</summary>
    void Write(Label label, string msg, float maxWidth)
    {
        Rect.SetSize(new(maxWidth, FirstHeight));
        label.Text = msg;
        float width = dialogueUpAndDownText.FontSize * msg.Length;
        if (maxWidth > width) Rect.SetWidth(width + GetMessageDialogueWidth());
    }
}
