namespace Ravok.Game;

/// <summary>Destroyed buildings tip over and sink, and dust rises where they go down. The board has forgotten them already.</summary>
static class FallingBuildings
{
    static readonly List<MapObject> falling = [];

    static FallingBuildings() => StaticState.OnReset(falling.Clear);

    /// <summary>False for what has no such clip, creatures among it: they leave at once.</summary>
    public static bool Add(MapObject building)
    {
        if (building.Data.IsMonster || building.skeletonAnimation?.Data?.HasClip(MapObject.SkeletonAnimation_Die) != true) return false;
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(building);
        falling.Add(copy);
        copy.Object.Active = true;
        copy.Event_OnSkeletonEventTrigger = static (fallen, _) => FightingSystem.PlayDeadEffect(fallen);
        Puppet body = copy.skeletonAnimation!.Puppet;
        body.ClearTracks();
        body.SetupPose();
        body.TimeScale = 1;
        body.Play(0, MapObject.SkeletonAnimation_Die, false).Complete = _ => Remove(copy);
        return true;
    }

    public static void Clear()
    {
        foreach (MapObject copy in falling.ToArray()) Remove(copy);
    }

    static void Remove(MapObject copy)
    {
        if (!falling.Remove(copy)) return;
        copy.Event_OnSkeletonEventTrigger = null;
        CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
    }
}
