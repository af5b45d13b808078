/*
 * Surrounds a tower's foot with wandering copies of one monster, as many as its table row asks
 * for. RefreshSkeleton replaces the troop, Clear removes it, and the hide and show pair pauses it
 * without destroying the soldiers.
 */
namespace Ravok.Game;

/// <summary>The troop that guards a tower: copies of one monster that stroll at its foot.</summary>
public sealed class SentryTowerMountObject : Component
{
    const float Range = 3.5f;

    readonly List<MapObject> mapObjectList = [];
    int currentStationMonsterId;
    Transform foot = null!;

    public void RefreshSkeleton(int stationMonsterId, MapObject sentryTower)
    {
        // Asking for the monster already shown keeps the present soldiers.
        if (stationMonsterId == currentStationMonsterId) return;
        Clear();
        currentStationMonsterId = stationMonsterId;
        // Soldiers are parented to the tower's lower transform if it has one, otherwise to the
        // tower itself.
        foot = sentryTower.bottomInTransform ?? sentryTower.Transform;
        int soldiers = TableDataMgr.GetSingleMonsterTableData(stationMonsterId)?.soldierNumber ?? 0;
        for (int i = 0; i < soldiers; i++)
        {
            MapObject soldier = MapMgr.AddMonsterSimple(new MapObjectGameData(stationMonsterId), foot.Position);
            soldier.Transform.SetParent(foot, keepWorld: false);
            soldier.Transform.LocalPosition = default;
            mapObjectList.Add(soldier);
            soldier.DoWander(foot, Range);
        }
    }

    public void Clear()
    {
        // Without this reset, a later request for the same monster would return early and show no
        // soldiers.
        currentStationMonsterId = 0;
        foreach (MapObject soldier in mapObjectList)
        {
            soldier.StopMove();
            MapMgr.RemoveMonsterSimple(soldier);
        }

        mapObjectList.Clear();
    }

    /// <summary>While the tower is carried.</summary>
    public void HideWanderMonsters()
    {
        foreach (MapObject soldier in mapObjectList)
        {
            soldier.StopMove();
            // Strolling starts again from the foot when the tower is put down.
            soldier.Transform.LocalPosition = default;
            soldier.Object.Active = false;
        }
    }

    public void ShowWanderMonsters()
    {
        foreach (MapObject soldier in mapObjectList)
        {
            soldier.Object.Active = true;
            soldier.DoWander(foot, Range);
        }
    }
}
