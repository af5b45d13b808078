using System.Numerics;

namespace Ravok.Game;

/// <summary>The creature that the player carries from the bar to the board.</summary>
public sealed class DraggingCombatUnit : Component
{
    [Authored] public PuppetRenderer creature = null!;

    /// <summary>Where it will stand.</summary>
    [Authored] public Transform creatureBottom = null!;

    /// <summary>The guild's sign beside a lent creature.</summary>
    [Authored] public SpriteRenderer reinfoce = null!;

    public void RefreshDisplay(CombatUnitItemData data)
    {
        reinfoce.Object.Active = data.unitType == CombatUnitType.Reinforce;
        creature.Data = ComUtil.GetMapObjectSkeleton(data.monsterId);
        creature.Puppet.Restart("idle", loop: true);
    }

    public void RefreshPosition(Vector3 position) => Transform.Position = position - creature.Transform.LocalPosition;
}
