/*
 * Plays the fall of the camp and holds back the result until it is over. Play puts a copy in the
 * camp's place and starts the effect clip; the clip's "start" event swaps the copy for the burst,
 * and its end calls for the settlement. The copy is borrowed, and Clear gives it back.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The camp's fall: a copy of it trembles, then bursts and shakes the whole view.</summary>
public sealed class BasecampDestroyed : Component
{
    const float ShakeTime = 0.5f, ShakeStrength = 1.5f, ShakeRandomness = 90;
    const int ShakeVibrato = 25;

    [Authored] public PuppetRenderer skeleton = null!;
    [Authored] public SceneObject burst = null!;

    MapObject? copyBasecamp;

    public void Play(MapObject camp)
    {
        // Returns a copy left from an earlier call, which would otherwise be lost when the field
        // is overwritten.
        Clear();
        copyBasecamp = CopyMapObjectPropertiesModel.GetOneMapobject(camp);
        copyBasecamp.Object.Active = true;
        copyBasecamp.Transform.Position = camp.Transform.Position;
        (string layer, int order) = camp.GetSortingLayer();
        copyBasecamp.SetMapObjectSortingLayer(layer, order);
        copyBasecamp.PlayTrapTriggerAnimation();
        (burst.Active, Object.Active, Transform.Position) = (false, true, camp.Feet);
        skeleton.Puppet.Restart("effect_camp");
    }

    public void Clear()
    {
        if (copyBasecamp is not null) CopyMapObjectPropertiesModel.RecycleOneMapobject(copyBasecamp);
        (copyBasecamp, Object.Active) = (null, false);
    }

    protected override void OnCreated()
    {
        skeleton.Puppet.Event += BasecampDestroyedAnimationEventHandler;
        skeleton.Puppet.Complete += BasecampDestroyedAnimationCompletedHandler;
    }

    void BasecampDestroyedAnimationEventHandler(PuppetEntry entry, string name)
    {
        // Other events of the clip are ignored, and so is a copy that is gone or has no data.
        if (name != "start" || copyBasecamp is not { Data: not null } camp) return;
        FightingSystem.PlayDeadEffect(camp);
        (camp.Object.Active, burst.Active) = (false, true);
        ScreenGestureTool.Instance.ShakeCamera(ShakeTime, new Vector2(ShakeStrength), ShakeVibrato, ShakeRandomness);
    }

    void BasecampDestroyedAnimationCompletedHandler(PuppetEntry entry)
    {
        // Only the effect is switched off here; the copy stays in the field until Clear or the
        // next Play.
        Object.Active = false;
        BattleSystem.TryShowSettlement();
    }
}
