namespace Ravok.Game;

/// <summary>Shows the simulated battle. None is running.</summary>
public sealed partial class BattleSystem : Component
{
    /// <summary>The player arms or moves a unit: the map stands still meanwhile.</summary>
    public static bool longPress, dragging;

    static BattleSystem() => StaticState.OnReset(() => longPress = dragging = IsOpenAttackUI = false);

    /// <summary>The merge scene opens the attack window at the return from a battle.</summary>
    public static bool IsOpenAttackUI { get; private set; }

    public static void RefreshIsOpenAttackUI() => IsOpenAttackUI = false;

    public static void ClearBattleSystem() { }

    /// <summary>Before the battle nobody moves in step.</summary>
    public static void IdleStatusEnter(MapObject mapObject) => mapObject.IdleStatusEnter(showIdle2: true, random: true);
}
