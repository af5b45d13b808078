namespace Ravok.Game;

// The lesson on gathering: three harvests from a fallen tree land on fixed cells, and are merged from there.
public sealed partial class NoviceGuideMgr
{
    const NoviceGuideSection COLLECT_GUIDE_SECTION = NoviceGuideSection.CollectGuide;
    const int Collect_First = 400010, Collect_MergeFirst = 400020, Collect_Second = 400030, Collect_MergeSecond = 400040, Collect_Third = 400050;
    const int Collect_Move = 400060, Collect_MergeThird = 400070;
    const float FocusTime = 0.5f, FocusZoomTime = 0.4f;

    static readonly Vector3 collectView = new(3, 15, 0);

    /// <summary>Where a step's harvest lands; or from where it drags, to where, and what else merges.</summary>
    static readonly Dictionary<int, Point[]> specifiedPoints = new()
    {
        [Collect_First] = [new(8, 7), new(8, 8), new(8, 9)],
        [Collect_MergeFirst] = [new(8, 7), new(8, 8), new(8, 9)],
        [Collect_Second] = [new(7, 7), new(8, 7)],
        [Collect_MergeSecond] = [new(7, 7), new(8, 7), new(8, 8)],
        [Collect_Third] = [new(7, 8), new(9, 9)],
        [Collect_Move] = [new(7, 8), new(7, 7)],
        [Collect_MergeThird] = [new(9, 9), new(8, 7), new(7, 7)],
    };

    static NoviceGuide_HandDragObject? hand4CollectGuide;
    static bool isWatchingLand;

    /// <summary>0 when the lesson does not run.</summary>
    public static int CollectGuideCurrentStep => At(COLLECT_GUIDE_SECTION) ?? 0;

    public static bool IsDoingCollectGuide => CollectGuideCurrentStep != 0;

    static MapObject? CollectTargetMapObj => FirstWithId(ObjectOf(Collect_First));

    /// <summary>A block of land is opening. Before its lesson begins the player watches, and can't use up what the next tasks ask for.</summary>
    public static void WatchLandOpen(int unlockAreaId, float seconds)
    {
        isWatchingLand = unlockAreaId == FirstForestId && Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Locked);
        if (!isWatchingLand) return;
        SetGestureEnable();
        // By the clock: a journey that is interrupted never arrives.
        Tweens.Delay(seconds, () =>
        {
            isWatchingLand = false;
            CheckCollectGuideStart(unlockAreaId);
            SetGestureEnable();
        });
    }

    /// <summary>A block of land opened; the first one brings this lesson.</summary>
    public static void CheckCollectGuideStart(int unlockAreaId)
    {
        if (unlockAreaId != FirstForestId || MapMgr.IsBoardLeft || !Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Locked)) return;
        Log.Info("刚刚解锁地块101，触发了采集引导");
        Begin(COLLECT_GUIDE_SECTION);
    }

    /// <summary>Where the next step needs what this one's merge makes; null when it may come out anywhere.</summary>
    public static Point? PlaceOfResult =>
        CollectGuideCurrentStep is Collect_MergeFirst or Collect_MergeSecond ? specifiedPoints[CollectGuideCurrentStep][1] : null;

    /// <summary>The step wants the object to be touched; of three that merge it is any.</summary>
    public static bool GuideProcessCheck(MapObject target)
    {
        int step = LogCheck(target);
        return step != 0 && (IsHarvest(step) ? target == CollectTargetMapObj && IsDue(step)
            : specifiedPoints[step].Take(step == Collect_Move ? 1 : 3).Any(cell => target == MapMgr.GetEntity(cell)));
    }

    /// <summary>The step allows a drop on this cell.</summary>
    public static bool GuideProcessCheck(MapGrid target)
    {
        int step = LogCheck(target);
        return step != 0 && !IsHarvest(step) && specifiedPoints[step].Skip(step == Collect_Move ? 1 : 0).Contains(target.Data.Point);
    }

    /// <summary>Whatever stands where the next harvest lands steps aside. That is reported, so it comes before the roll.</summary>
    public static void ClearCollectGuideCells()
    {
        if (!IsHarvest(CollectGuideCurrentStep)) return;
        foreach (Point cell in specifiedPoints[CollectGuideCurrentStep])
        {
            if (MapMgr.GetEntity(cell) is not { } stranger) continue;
            MapGrid? room = MapMgr.MapGrids.Cast<MapGrid>()
                .Where(grid => grid is { Entity: null, Data.state: MapGridState.Unlocked } && !Patch.Contains(grid.Data.Point))
                .MinBy(grid => Math.Abs(grid.Data.Point.x - cell.x) + Math.Abs(grid.Data.Point.y - cell.y));
            if (room is not null) MapMgr.SetMapObjectEntityEnterGrid(stranger, room, []);
        }
    }

    /// <summary>Puts what a harvest yields where the step wants it; null when that is not possible.</summary>
    public static OutputReturnData? OutputSceneObject4CollectGuide(List<Article> outputList)
    {
        int step = CollectGuideCurrentStep;
        Log.Info($"引导模式，采集引导:{step}，产出到指定坐标");
        if (!IsHarvest(step) || !IsDue(step) || specifiedPoints[step].Any(cell => MapMgr.GetEntity(cell) is not null)) return null;
        OutputReturnData? placed = MapMgr.OutputSceneObjectListFor1x1Item(outputList, [.. specifiedPoints[step]]);
        placed?.outputResultType = OutputResultEnum.All;
        return placed;
    }

    /// <summary>An object was gathered from, or moved; the report is on its way.</summary>
    public static void CheckCollectGuideFinish()
    {
        int step = CollectGuideCurrentStep;
        if (IsHarvest(step) ? !IsDue(step) : step == Collect_Move && Holds(specifiedPoints[step][1], step)) FinishCollectGuideAndGoToNext(step);
    }

    public static void CheckCollectGuideFinish(Network.MergeObjectEvent merge)
    {
        int step = CollectGuideCurrentStep;
        if (IsMerge(step) && merge.RemoveList.All(part => part.Id == ObjectOf(step))) GoOnAfterMerge(step).Forget();
    }

    /// <summary>Not within the merge, whose animations and tasks are still to come.</summary>
    static async Task GoOnAfterMerge(int step)
    {
        if (!await Wait.NextFrame() && !MapMgr.IsBoardLeft) FinishCollectGuideAndGoToNext(step);
    }

    static void FinishCollectGuideAndGoToNext(int step)
    {
        Log.Info($"结束引导：{step}，开启下一引导：{Guide.GetGuide(step)!.nextId}");
        Done(step);
    }

    static void CheckCollectGuide()
    {
        if (IsRunning(COLLECT_GUIDE_SECTION))
        {
            Log.Info($"检测到采集引导未完成，进度：{CollectGuideCurrentStep}，继续引导");
            Resume(COLLECT_GUIDE_SECTION);
        }
        else if (Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Locked) && Is(NoviceGuideSection.UnlockForest, NoviceGuideState.Completed))
        {
            Begin(COLLECT_GUIDE_SECTION);
        }
    }

    static void GuideUnlockHandler_Collect(int step)
    {
        Log.Info($"采集引导显示时处理，step:{step}");
        FocusCamera(animate: step == Collect_First);
        PoolMgr_OutLine.RecycleClickOutLine();
        // Or one of them stands in front of what the hand points at.
        MyMonsterModel.StopWanderMonsterInMergeScene();
        Point[] cells = specifiedPoints[step];
        if (!(IsHarvest(step) ? IsDue(step) : step == Collect_Move ? Holds(cells[0], step) : Arrange(ObjectOf(step), cells)))
        {
            Log.Info($"引导：{step}非常规状态下达成，直接进入下一步");
            FinishCollectGuideAndGoToNext(step);
        }
        else if (IsHarvest(step))
        {
            Overlay(step)?.Follow(() => GuideSpot.Of(CollectTargetMapObj));
        }
        else
        {
            ShowDrag(step, ref hand4CollectGuide, cells[0], cells[1], cells);
        }
    }

    static void EndCollectGuide()
    {
        PoolMgr_ObjectTip.FindFirstRuinsShowCollectTip();
        if (InVillage) MyMonsterModel.WanderOnEnterMergeScene();
    }

    /// <summary>Showing a step again puts its pieces back, or passes it over.</summary>
    static int WayOutOfCollect(int step) =>
        IsHarvest(step) ? IsDue(step) ? Stay : Onward
        : specifiedPoints[step].Take(step == Collect_Move ? 1 : 3).All(cell => Holds(cell, step)) ? Stay : step;

    static void FocusCamera(bool animate)
    {
        if (animate) CameraScaleAnime(CloseUp, FocusZoomTime, null);
        else ScreenGestureTool.Instance.ScaleCameraInstant(CloseUp);
        ScreenGestureTool.Instance.MoveCamera(collectView, animate ? FocusTime : 0);
    }

    static void HideCollectGuideHand() => RecycleNoviceGuideDragObjectHand(ref hand4CollectGuide);

    /// <summary>Brings an object of the kind onto each of the cells; false, and nothing moves, when the village has too few.</summary>
    static bool Arrange(int id, Point[] cells)
    {
        List<MapObject> all = MapMgr.GetMapObjectsById(id, true);
        if (all.Count < cells.Length) return false;
        foreach (Point cell in cells.Where(cell => MapMgr.GetEntity(cell)?.Data.Id != id))
        {
            MapObject stray = all.First(thing => !cells.Contains(thing.StaticPos));
            Log.Info($"新合成的物品{stray.Name}不在引导指定的位置{cell}，现在进行坐标移动");
            MapMgr.SetMapObjectEntityEnterGrid(stray, MapMgr.GetMapGrid(cell)!, []);
        }

        return true;
    }

    static bool IsMerge(int step) => step is Collect_MergeFirst or Collect_MergeSecond or Collect_MergeThird;

    static bool IsHarvest(int step) => step is Collect_First or Collect_Second or Collect_Third;

    /// <summary>The step's harvest is the tree's next one.</summary>
    static bool IsDue(int step) => CollectTargetMapObj?.Data is { } tree
        && tree.CollectMaxMount - tree.collectCurrentMount == (step - Collect_First) / (Collect_Second - Collect_First);

    static bool Holds(Point cell, int step) => MapMgr.GetEntity(cell)?.Data.Id == ObjectOf(step);

    static int ObjectOf(int step) => int.Parse(Guide.GetGuide(step)!.extraData);

    static int LogCheck(object target)
    {
        if (IsDoingCollectGuide && !Input.PointerHeld) Log.Info($"检查引导过程是否合法，当前引导步骤：{CollectGuideCurrentStep},  操作目标：{target}");
        return CollectGuideCurrentStep;
    }
}
