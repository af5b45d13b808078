using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

/// <summary>Compares where each thing of the board in view stands with where it is drawn. What stays wrong while nothing moves is an error.</summary>
sealed class Surveyor
{
    /// <summary>Seconds of the game between two looks, and units that nobody notices.</summary>
    const float Interval = 1, Slack = 0.02f;

    /// <summary>What was somewhere else at the last look, and where.</summary>
    Dictionary<MapObject, string> astray = [];

    float next;

    /// <summary>Once a frame; it costs nothing in most of them.</summary>
    public void Look()
    {
        if (Clock.RealTime < next) return;
        next = Clock.RealTime + Interval;
        Dictionary<MapObject, string> found = IsAtRest ? Compare() : [];
        foreach ((MapObject thing, string fault) in found)
            if (astray.GetValueOrDefault(thing) == fault) Log.Error($"{thing.MapObjectName} {fault}.");
        astray = found;
    }

    /// <summary>
    /// Never in a battle, while ruins change, or when the line is lost and everything stops where it is. What hovers over others makes them
    /// lean aside, and the merge stone waits above them for an answer.
    /// </summary>
    static bool IsAtRest =>
        MapMgr.MapEnabled && !MapMgr.IsBoardLeft && GameMgr.CurrentState != GameState.FightingScene && MapMgr.convertToMiracleList.Count == 0
        && MapMgr.animeCopyObjectList.Count == 0
        && !UIMgr.IsOpen<ManualDisconnectUICtrl>() && !UIMgr.IsOpen<ConfirmUseSyntheticStoneUI>() && DragObjectMgr.Instance is { dragObject: null };

    static Dictionary<MapObject, string> Compare()
    {
        Dictionary<MapObject, string> found = [];
        foreach (Dictionary<int, MapObject> kind in MapMgr.EntityDict.Values)
            foreach (MapObject thing in kind.Values)
                if (thing is { CurrentStatus: StatusName.Idle, Data.IsDetached: false } && FaultOf(thing) is { } fault && !Tweens.IsTweening(thing.Transform))
                    found[thing] = fault;
        return found;
    }

    static string? FaultOf(MapObject thing)
    {
        Vector3 drawn = thing.Transform.Position, home = MapMgr.GetWorld(thing.StaticPos);
        if (MathF.Abs(drawn.X - home.X) > Slack || MathF.Abs(drawn.Y - home.Y) > Slack) return $"is drawn at {MapMgr.GetPoint(drawn)}, {drawn - home} away";
        // Clouds hide what stands below them, and a visitor does not see the traps.
        if (!thing.Object.ActiveInHierarchy && thing.IsUnLocked && GameMgr.CurrentState != GameState.VisitOthersDefensiveScene) return "is not drawn at all";
        return thing.StaticMapGridList.Find(cell => cell.Entity != thing) is { } lost ? $"is unknown to its cell {lost.Data.Point}" : null;
    }
}
