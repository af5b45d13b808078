namespace Ravok.Game;

/// <summary>Keeps the hands that show nothing.</summary>
public static class PoolMgr_TutorialFingerDrag
{
    static readonly TemplatePool<TutorialFingerDrag> hands = new(() => PoolMgr.PoolRoot);

    public static TutorialFingerDrag GetTutorialFingerDrag() => hands.Get();

    public static void RecycleOneTutorialFingerDrag(TutorialFingerDrag hand)
    {
        if (hands.Recycle(hand)) hand.Recycle();
    }

    public static void RecycleAllTutorialFingerDrag()
    {
        foreach (TutorialFingerDrag hand in hands.Shown) hand.Recycle();
        hands.RecycleAll();
    }
}
