/*
 * Spawns a monster's soldiers at a tower's foot and lets them wander, while TowerLineupModel
 * records that the tower shows this id. Clear undoes both, and either RefreshSkeleton calls it
 * before showing something new. Hiding and showing only pause the soldiers and leave the record in
 * place.
 */
namespace Ravok.Game;

/// <summary>The troop that guards a tower: copies of one monster that stroll at its foot.</summary>
public sealed class SentryTowerMountObject : Component
{
    const float Range = 3.5f;

    /// <summary>The one figure that stands for the troop while a layout is edited.</summary>
    [Authored] public PuppetRenderer skeletonAnimation = null!;

    readonly List<MapObject> mapObjectList = [];
    MapObject? currentSentryTowerMapObj;
    int currentStationMonsterId;
    Transform foot = null!;

    public void RefreshSkeleton(int stationMonsterId, MapObject sentryTower)
    {
        // The id already shown returns early, so a repeated call does not respawn the soldiers.
        if (stationMonsterId == currentStationMonsterId) return;
        // Has to run while the fields still hold the old id and tower, from which it finds the
        // record to remove.
        Clear();
        (currentStationMonsterId, currentSentryTowerMapObj) = (stationMonsterId, sentryTower);
        TowerLineupModel.AddToLineupedMonsterDic(stationMonsterId, sentryTower);
        skeletonAnimation.Object.Active = false;
        foot = sentryTower.bottomInTransform ?? sentryTower.Transform;
        // Without a table row the troop has 0 soldiers, yet the tower still counts as showing the
        // id.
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

    /// <summary>One figure instead of a troop; it counts for no tower.</summary>
    public void RefreshSkeleton(int monsterId)
    {
        Clear();
        currentStationMonsterId = monsterId;
        skeletonAnimation.Object.Active = true;
        // Borrows the animation data of the prefab named after the id; if any link in the chain is
        // missing, the result is null.
        skeletonAnimation.Data = ResMgr.Load<SceneObject>($"{monsterId}")?.Get<MapObject>()?.skeletonAnimation?.Data;
        skeletonAnimation.Puppet.Initialize(overwrite: true);
        skeletonAnimation.Puppet.Play(0, "idle", loop: true);
    }

    public void Clear()
    {
        // Only a troop with a tower has a record to take back. This precedes the resets below,
        // which would lose its key.
        if (currentSentryTowerMapObj is { } tower) TowerLineupModel.RemoveFromLineupedMonsterDic(currentStationMonsterId, tower);
        currentSentryTowerMapObj = null;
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
            // Back to the foot, so that the stroll starts from there when the soldiers are shown
            // again.
            soldier.Transform.LocalPosition = default;
            soldier.Object.Active = false;
        }
    }

    public void ShowWanderMonsters()
    {
        foreach (MapObject soldier in mapObjectList)
        {
            soldier.Object.Active = true;
            // Hiding stopped the stroll, so activating a soldier is not enough. The foot is set
            // whenever the list holds soldiers.
            soldier.DoWander(foot, Range);
        }
    }
}
