namespace Ravok.Game;

/// <summary>The speech bubble of the board. Who speaks brings it to its place.</summary>
public sealed class MessageDialogueWindowInMap : Component
{
    const float BASE_POINT_POSITION_Y = -0.55f, BASE_POSITION_Y = 1.83f, BASE_POSITION_Y_CANTEAT = 2.53f;
    const float RoomBeside = 0.4f, RoomAbove = 0.3f, ReadingTime = 5;

    public static MessageDialogueWindowInMap? instance;

    [Authored] public SpriteRenderer dialoguePanelRender = null!;
    [Authored] public WorldLabel dialogueUpAndDownText = null!;

    /// <summary>Points at the speaker.</summary>
    [Authored] public Transform dialoguePanelUpAndDownPoint = null!;

    bool autoHide;
    float waitTime;

    static MessageDialogueWindowInMap() => StaticState.OnReset(() => instance = null);

    /// <param name="maxWidth">In units; longer words are broken.</param>
    /// <param name="canEat">The speaker is small enough for the bubble to hang lower.</param>
    public void Show(string msg, float maxWidth, bool canEat)
    {
        (autoHide, waitTime) = (true, ReadingTime);
        dialoguePanelRender.Object.Active = true;
        dialogueUpAndDownText.Text = msg;
        float words = dialogueUpAndDownText.PreferredWidth, width = words < maxWidth ? words + RoomBeside : maxWidth;
        // A hair more than the words need, or rounding breaks the line.
        dialogueUpAndDownText.Size = new(width - RoomBeside + 0.01f, 0);
        float height = dialogueUpAndDownText.PreferredHeight + RoomAbove;
        dialoguePanelRender.Size = new(width, height);
        dialoguePanelRender.Transform.LocalPosition = new(0, height / 2 + (canEat ? BASE_POSITION_Y : BASE_POSITION_Y_CANTEAT), 0);
        dialoguePanelUpAndDownPoint.LocalPosition = new(0, (1 - height) / 2 + BASE_POINT_POSITION_Y, 0);
    }

    public void Hide()
    {
        autoHide = false;
        dialoguePanelRender.Object.Active = false;
    }

    protected override void OnCreated() => instance = this;

    protected override void Update()
    {
        if (!autoHide) return;
        waitTime -= Clock.Delta;
        if (waitTime <= 0) Hide();
    }
}
