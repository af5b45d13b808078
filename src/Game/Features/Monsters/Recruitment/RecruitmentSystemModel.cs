namespace Ravok.Game;

/// <summary>Recruiting monsters.</summary>
public sealed class RecruitmentSystemModel : IModel
{
    /// <summary>A free recruitment waits.</summary>
    public static Action<bool>? Event_RedDotChange;

    static RecruitmentSystemModel() => StaticState.OnReset(() => Event_RedDotChange = null);

    public static void CheckReddot() => Event_RedDotChange?.Invoke(false);
}
