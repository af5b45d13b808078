namespace Ravok.Game;

/// <summary>The ring at a creature's feet, in the colour of its side's bars.</summary>
public sealed class BattleSideRing : Component
{
    [Authored] public SpriteRenderer ring = null!;
    [Authored] public Sprite? attacker, defender;

    public void Show(MapObject creature, bool attacks)
    {
        ring.Sprite = attacks ? attacker : defender;
        Transform.SetParent(creature.Transform, keepWorld: false);
        Transform.LocalPosition = creature.EntityTransform.LocalPosition;
        Transform.LocalScale = new(Math.Clamp(creature.Width, 1.35f, 2));
    }
}
