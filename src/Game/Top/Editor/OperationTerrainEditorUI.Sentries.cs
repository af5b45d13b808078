/*
 * Keeps the creature shown on each sentry tower in step with the tower's data, along with the one
 * window that asks for it. A stroke that meets a tower opens the window through OpenSentryWindow;
 * its answer goes to SetSentryTowerMonster, which writes the id and swaps the pooled mount.
 * ForgetSentries gives window and mounts back when a map is opened or closed.
 */
namespace Ravok.Game;

// The creatures on sentry towers.
public sealed partial class OperationTerrainEditorUI
{
    /// <summary>By the tower's own cell.</summary>
    readonly Dictionary<Point, SentryTowerMountObject> allMountObjectDic = [];
    SentryTowerEditorUICtrl? sentryTowerEditorUICtrl;

    /// <param name="monsterId">0 leaves the tower empty.</param>
    public void SetSentryTowerMonster(int monsterId, MapObject tower)
    {
        tower.Data.towerMonsterId = monsterId;
        // The old mount leaves dictionary and tower before a new one is taken, so a tower has at
        // most one. With 0 the work ends after this.
        if (allMountObjectDic.Remove(tower.StaticPos, out SentryTowerMountObject? before)) Dismount(before);
        if (monsterId == 0) return;
        SentryTowerMountObject mount = allMountObjectDic[tower.StaticPos] = PoolMgr_SentryTowerMountObject.GetSentryTowerMountObject(monsterId);
        mount.Transform.SetParent(tower.topTransform, keepWorld: false);
        mount.Transform.LocalPosition = default;
        mount.RefreshSkeleton(monsterId);
    }

    void OpenSentryWindow(Point cell, MapObject tower)
    {
        // The field is overwritten, so an earlier window must be closed first; BrushObjectTile
        // does that at its start.
        SentryTowerEditorUICtrl window = sentryTowerEditorUICtrl = PoolMgr_SentryTowerEditorUICtrl.GetSentryTowerEditorUICtrl(tower.Transform);
        window.Event_OnChangeButtonClick = (monsterId, manned) =>
        {
            SetSentryTowerMonster(monsterId, manned);
            CloseSentryWindow();
        };
        window.Event_OnCloseButtonClick = _ => CloseSentryWindow();
        window.Init(cell, tower);
    }

    void CloseSentryWindow()
    {
        if (sentryTowerEditorUICtrl is not { } window) return;
        // Emptied first, so a second call returns at once and the window is recycled only once.
        sentryTowerEditorUICtrl = null;
        (window.Event_OnChangeButtonClick, window.Event_OnCloseButtonClick) = (null, null);
        PoolMgr_SentryTowerEditorUICtrl.RecycleOneSentryTowerEditorUICtrl(window);
    }

    /// <summary>Towers go back to their pool, and would bring window and creature along to the next map.</summary>
    void ForgetSentries()
    {
        CloseSentryWindow();
        foreach (SentryTowerMountObject mount in allMountObjectDic.Values) Dismount(mount);
        allMountObjectDic.Clear();
    }

    static void Dismount(SentryTowerMountObject mount)
    {
        mount.Clear();
        PoolMgr_SentryTowerMountObject.RecycleOneSentryTowerMountObject(mount);
    }
}
