/*
 * Lends pooled hands and stops their timers and tweens when they come back, so that a hand in the
 * pool does not go on dragging.
 */
namespace Ravok.Game;

/// <summary>Keeps the hands that show nothing.</summary>
public static class PoolMgr_TutorialFingerDrag
{
    static readonly TemplatePool<TutorialFingerDrag> tutorialFingerDragList = new(() => PoolMgr.PoolRoot);

    public static TutorialFingerDrag GetTutorialFingerDrag() => tutorialFingerDragList.Get();

    public static void RecycleOneTutorialFingerDrag(TutorialFingerDrag hand)
    {
        // The hand is stopped only if the pool reports that it took it back.
        if (tutorialFingerDragList.Recycle(hand)) hand.Recycle();
    }

    public static void RecycleAllTutorialFingerDrag()
    {
        // Stopped first, while Shown still lists them.
        foreach (TutorialFingerDrag hand in tutorialFingerDragList.Shown) hand.Recycle();
        tutorialFingerDragList.RecycleAll();
    }
}
