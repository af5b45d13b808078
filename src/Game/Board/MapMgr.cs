namespace Ravok.Game;

/// <summary>The board that the player sees and touches.</summary>
public sealed partial class MapMgr : Component
{
    /// <summary>The base camp was replaced by its next level; carries the new object's table id.</summary>
    public static Action<int>? Event_BaseCampLevelUp;

    static MapMgr() => StaticState.OnReset(() => Event_BaseCampLevelUp = null);
}
