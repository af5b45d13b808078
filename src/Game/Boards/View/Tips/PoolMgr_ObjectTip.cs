namespace Ravok.Game;

/// <summary>Decides which objects bear a tip, and keeps the tips that none bears.</summary>
public static partial class PoolMgr_ObjectTip
{
    static readonly TemplatePool<ObjectTip> objectTipPool = new(() => PoolMgr.ObjectCanvas);

    /// <summary>Who was given a tip of each kind. Some have lost it since, or have another one now.</summary>
    static readonly Dictionary<ObjectTipEnum, List<MapObject>> objectTipDict = [];

    /// <summary>Types of objects.</summary>
    static readonly HashSet<int> spoken = [];

    static PoolMgr_ObjectTip() => StaticState.OnReset(() =>
    {
        objectTipDict.Clear();
        greatRuinsList.Clear();
        timer = timer_GreatRuinsCollect = 0;
    });

    public static bool IsExistGreatRuinsCollectTip => FindIsExistTip_ByObjectTipEnum(ObjectTipEnum.CollectGreatRuinsTip);

    /// <summary>One of that kind hangs over some object.</summary>
    public static bool FindIsExistTip_ByObjectTipEnum(ObjectTipEnum objectTipEnum)
    {
        foreach (ObjectTip tip in objectTipPool.Shown)
            if (tip.objectTipEnum == objectTipEnum) return true;
        return false;
    }

    public static ObjectTip GetMapobjectTip(Transform transform)
    {
        ObjectTip tip = objectTipPool.Get();
        tip.Transform.SetParent(transform, keepWorld: false);
        tip.Transform.LocalScale = new(ObjectTip.Scale);
        tip.Transform.LocalPosition = default;
        return tip;
    }

    public static void HideMapobjectTip(ObjectTip? objectTip)
    {
        if (objectTip is null || !objectTipPool.Shown.Contains(objectTip)) return;
        objectTip.Clear();
        objectTipPool.Recycle(objectTip);
        LetOneSpeak();
    }

    public static void AddObjectTipDict(MapObject mapObject)
    {
        ObjectTipEnum kind = mapObject.ObjectTip.objectTipEnum;
        if (!objectTipDict.TryGetValue(kind, out List<MapObject>? bearers)) objectTipDict.Add(kind, bearers = []);
        if (!bearers.Contains(mapObject)) bearers.Add(mapObject);
        LetOneSpeak();
    }

    /// <summary>The object leaves the board.</summary>
    public static void RemoveMapObjectObjectTip(MapObject mapObject)
    {
        mapObject.CloseNewObjectTipTimer();
        mapObject.HideTip();
        // From every list: its next life is another object's.
        foreach (List<MapObject> bearers in objectTipDict.Values) bearers.Remove(mapObject);
    }

    public static void HideAllObjectTip()
    {
        foreach (List<MapObject> bearers in objectTipDict.Values)
        {
            foreach (MapObject mapObject in bearers)
            {
                mapObject.CloseNewObjectTipTimer();
                mapObject.HideTip();
            }
        }

        objectTipDict.Clear();
        CloseMergeRuinsCollectTipOpenTimer();
        CloseFindGreatRuinsCollectTipTimer();
    }

    public static void HideAllObjectTip(ObjectTipEnum objectTipEnum) => HideObjectTipByObjectTipEnum(objectTipEnum);

    /// <summary>All that were given a tip of that kind lose the one they have now.</summary>
    public static void HideObjectTipByObjectTipEnum(ObjectTipEnum objectTipEnum)
    {
        if (!objectTipDict.TryGetValue(objectTipEnum, out List<MapObject>? bearers)) return;
        foreach (MapObject mapObject in bearers) mapObject.HideTip();
        bearers.Clear();
    }

    /// <summary>A window covers the board, or closes: marks over ruins would shine through.</summary>
    public static void ChangeAllObjectTipActive(bool uiShowOrHide)
    {
        foreach (ObjectTip tip in objectTipPool.Shown)
        {
            if (tip is { objectTipEnum: ObjectTipEnum.CollectRuinsTip, recordShowActive: true })
                tip.Object.Active = !uiShowOrHide && !DebugUI_VisualBranchInterface.isHideTipText;
        }
    }

    /// <summary>For pictures without words.</summary>
    public static void Debug_ChangeAllObjectTipActive(bool flag)
    {
        foreach (ObjectTip tip in objectTipPool.Shown)
            if (tip.recordShowActive) tip.Object.Active = !flag;
        LetOneSpeak();
    }

    /// <summary>Where a whole heap of wood could be tapped, one piece says so for all: the next one does when it is gone.</summary>
    static void LetOneSpeak()
    {
        spoken.Clear();
        foreach (ObjectTip tip in objectTipPool.Shown)
        {
            if (tip is { objectTipEnum: ObjectTipEnum.TapObjectTip, recordShowActive: true, tagert.Data: { } data })
                tip.Object.Active = spoken.Add(data.ObjectType) && !DebugUI_VisualBranchInterface.isHideTipText;
        }
    }
}
