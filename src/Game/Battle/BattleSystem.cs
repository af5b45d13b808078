namespace Ravok.Game;

/// <summary>Shows the simulated battle. None is running.</summary>
public sealed partial class BattleSystem : Component
{
    /// <summary>The merge scene opens the attack window at the return from a battle.</summary>
    public static bool IsOpenAttackUI { get; private set; }

    public static void RefreshIsOpenAttackUI() => IsOpenAttackUI = false;

    public static void ClearBattleSystem() { }

    public static void IdleStatusEnter(MapObject mapObject) { }
}
