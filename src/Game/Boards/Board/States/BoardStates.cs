/*
 * Ties state names to the handlers that do the work, nearly all of them in MapMgr. The classes
 * keep no fields, because one instance serves all objects; whatever belongs to a single object
 * must live on the MapObject passed in. A callback that a class leaves out falls back to the empty
 * default in IStatus.
 */
namespace Ravok.Game;

/// <summary>At rest.</summary>
public sealed class IdleStatus : IStatus
{
    public StatusName Name => StatusName.Idle;

    public void StatusEnter(MapObject current)
    {
        // The scene is read on each entry, so one instance serves both: a fight calls BattleSystem
        // instead of MapMgr, not as well.
        if (GameMgr.CurrentState == GameState.FightingScene) BattleSystem.IdleStatusEnter(current);
        else MapMgr.IdleStatusEnter(current);
    }

    public void StatusUpdate(MapObject current)
    {
        // Idle is the only state here with work for each frame, and during a fight it does none.
        if (GameMgr.CurrentState != GameState.FightingScene) MapMgr.IdleStatusUpdate(current);
    }
}

/// <summary>In the player's hand.</summary>
public sealed class DragStatus : IStatus
{
    public StatusName Name => StatusName.Drag;

    public void StatusEnter(MapObject current) => MapMgr.DragStatusEnter(current);

    public void StatusQuit(MapObject current) => MapMgr.DragStatusQuit(current);
}

/// <summary>One of a group that merges.</summary>
public sealed class MergeStatus : IStatus
{
    public StatusName Name => StatusName.Merge;

    public void StatusEnter(MapObject current) => MapMgr.MergeStatusEnter(current);

    public void StatusQuit(MapObject current) => MapMgr.MergeStatusQuit(current);
}

/// <summary>Moved by an animation.</summary>
public sealed class LockStatus : IStatus
{
    public StatusName Name => StatusName.Lock;

    public void StatusEnter(MapObject current) => MapMgr.LockStatusEnter(current);

    public void StatusQuit(MapObject current) => MapMgr.LockStatusQuit(current);
}

/// <summary>On the way to the place of a merge.</summary>
public sealed class MergeAnimationStatus : IStatus
{
    public StatusName Name => StatusName.MergeAnimation;

    public void StatusEnter(MapObject current) => MapMgr.MergeAnimationStatusEnter(current);

    public void StatusQuit(MapObject current) => MapMgr.MergeAnimationStatusQuit(current);
}

/// <summary>Under construction.</summary>
public sealed class BuildingStatus : IStatus
{
    /// <summary>
    /// With a name alone, entering and leaving run the empty defaults, which can be called only
    /// through an IStatus reference.
    /// </summary>
    public StatusName Name => StatusName.Building;
}
