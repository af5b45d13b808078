/*
 * Hands out speech bubbles from a pool that is made on first use and remembers which are on show.
 * GetDialogueWindow takes an instance, renews its component and lists it; recycling takes it off
 * the list and returns its object to the pool.
 */
namespace Ravok.Game;

/// <summary>The speech bubbles over all windows.</summary>
public static class PoolMgr_MessageDialogueWindow
{
    static readonly List<MessageDialogueWindow> dialogueWindowList = [];
    static SceneObjectPool? dialogueWindowPool;

    static PoolMgr_MessageDialogueWindow() => StaticState.OnReset(() =>
    {
        dialogueWindowList.Clear();
        dialogueWindowPool = null;
    });

    static SceneObjectPool Pool => dialogueWindowPool ??= new(ResMgr.Load<SceneObject>(nameof(MessageDialogueWindow))!, PoolMgr.TipCanvas);

    /// <inheritdoc cref="MessageDialogueWindow.InitUpAndDown"/>
    public static MessageDialogueWindow GetDialogueWindow(Vector3 position, int der, string msg, float maxWidth, bool autoHide)
    {
        MessageDialogueWindow window = GetDialogueWindow();
        window.InitUpAndDown(position, der, msg, maxWidth, autoHide);
        return window;
    }

    /// <summary>An empty bubble; the caller fills and places it.</summary>
    public static MessageDialogueWindow GetDialogueWindow()
    {
        // The list holds the renewed component, so a reference to an earlier showing finds no
        // entry there.
        MessageDialogueWindow window = Pool.GetInstance().Get<MessageDialogueWindow>()!.Renew();
        dialogueWindowList.Add(window);
        return window;
    }

    /// <summary>Ignores what is not on show any more.</summary>
    public static void RecycleOneDialogueWindow(MessageDialogueWindow? messageDialogueWindow)
    {
        // Remove succeeds once per showing, so a second recycle of the same window does not return
        // its object twice.
        if (messageDialogueWindow is { } window && dialogueWindowList.Remove(window)) Pool.RecycleInstance(window.Object);
    }

    public static void RecycleAllDialogueWindow()
    {
        foreach (MessageDialogueWindow window in dialogueWindowList) Pool.RecycleInstance(window.Object);
        // Cleared after the loop, because a list must not change while it is enumerated.
        dialogueWindowList.Clear();
    }
}
