namespace Ravok.Game;

/// <summary>A hand that shows how to drag.</summary>
public sealed partial class TutorialFingerDrag : BindableComponent;

/// <summary>Keeps the hands that show nothing.</summary>
public static partial class PoolMgr_TutorialFingerDrag
{
    public static void RecycleOneTutorialFingerDrag(TutorialFingerDrag hand) => hand.Object.Active = false;

    public static void RecycleAllTutorialFingerDrag() { }
}
