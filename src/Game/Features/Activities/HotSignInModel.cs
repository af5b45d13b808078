namespace Ravok.Game;

/// <summary>The daily sign-in.</summary>
public sealed class HotSignInModel : IModel
{
    /// <summary>1 while today's sign-in is waiting.</summary>
    public static Action<int>? Event_RefreshHotSignInRedDot;

    static HotSignInModel() => StaticState.OnReset(() => Event_RefreshHotSignInRedDot = null);

    public static int RefreshHotSignInRedDot() => 0;
}
