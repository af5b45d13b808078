namespace Ravok.Game;

// The village's land opens block by block, in order, as soon as the player's monsters are strong enough.
public sealed partial class MapMgr
{
    const float ToLand = 0.2f, LessonAfterLand = 1.2f, TipScale = 0.014f;
    const int LandOpened = 10401, TipOrder = 100, CloudsAhead = 3;

    /// <summary>These open by themselves instead of fading away.</summary>
    static readonly int[] magicalTrees = [620402, 620403];

    /// <summary>The sign over the next block.</summary>
    public static ForestTipComponent? ForestTip;

    /// <summary>Trees that have left the board but not yet the picture.</summary>
    public static readonly List<MapObject> remainingUnclearForest = [];

    public static bool IsUnLockAllForest => !TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.GetCurrentLockedForest(), out _);

    static void ResetForest()
    {
        ForestTip = null;
        remainingUnclearForest.Clear();
        clickedCloundId = clickCloundTimer = 0;
        liftList.Clear();
        ResetAdvancedland();
    }

    public static void UnlockTheForest(MapUnlockTableData row)
    {
        Debug.Log($"解锁{row.id}号森林");
        CanSwitch = false;
        LookAt(row);
        Network.UnlockTerrainEvent unlock = new() { Id = (uint)row.id };
        List<MapObject> trees = ClearTrees(row, unlock);
        float wait = PlaySealLockUnlockAnimation(row, trees);
        NoviceGuideMgr.WatchLandOpen(row.id, wait + LessonAfterLand);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.UnlockTerrain, unlock);

        MergeSceneModel.UnlockTheForest(row.id);
        RefreshForestTip();
        StopCloudClickAnimation();
        if (TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.ForestProgress + CloudsAhead, out MapUnlockTableData? ahead))
            wait = Math.Max(wait, LiftClouds(ahead));
        AnimMgr.TweenWait(wait, () => CanSwitch = true);

        TaskMgr.UpdateTask(Config.TaskType.UnlockBlockArea, 1);
        TaskModel.UnlockMainTask_Map(row.id);
        GameAnalysisMgr.GameAnalysisMethod(LandOpened, row.id);
        NoviceGuideMgr.MonsterFiveLastStepUnLockForest();
        if (NoviceGuideSystem.BaseInstance.IsAsked(NoviceGuideMgr.UnlockForest_230010)) NoviceGuideMgr.Forward(NoviceGuideSection.UnlockForest);
    }

    /// <summary>For developers: clears a block without any show. Answers what the server is to learn of its cells.</summary>
    public static IList<Network.ObjectInfo> FellAtOnce(MapUnlockTableData row)
    {
        Network.UnlockTerrainEvent unlock = new();
        foreach (MapObject tree in ClearTrees(row, unlock))
        {
            remainingUnclearForest.Remove(tree);
            currentSceneMapLoad.RemoveForest(tree);
        }

        return unlock.List;
    }

    /// <summary>Shows what the next block asks for.</summary>
    public static void RefreshForestTip()
    {
        int next = MergeSceneModel.GetCurrentLockedForest();
        Debug.Log($"下次将解锁{next}号森林");
        if (!TableDataMgr.TryGetSingleMapUnlockTableData(next, out MapUnlockTableData? row))
        {
            if (ForestTip.Alive()) ForestTip.Object.Active = false;
            return;
        }

        if (!ForestTip.Alive())
        {
            ForestTip = Scenes.Clone(ResMgr.Load<ForestTipComponent>(nameof(ForestTipComponent))!, currentSceneMapLoad.poolTransParent);
            ForestTip.Object.Name = nameof(ForestTipComponent);
            ForestTip.Transform.LocalScale = new(TipScale);
            // Its panel opens over the other signs.
            PutOverBoard(ForestTip, TipOrder + 1);
        }

        ForestTip.RefreshForestTip(row);
    }

    /// <summary>The board is left: trees that still fade are gone, and the player may go.</summary>
    public static void ClearForest()
    {
        CanSwitch = true;
        StopCloudClickAnimation();
        FinishLifts();
        MergeSceneUnlockAnimation.RecycleAllMergeSceneUnlockAnimaiton();
        foreach (MapObject tree in remainingUnclearForest) GameMgr.MergeSceneLoader.RemoveForest(tree);
        remainingUnclearForest.Clear();
    }

    /// <summary>Trees vanish one by one, in any order.</summary>
    /// <returns>Seconds until the last one begins to.</returns>
    public static float PlaySealLockUnlockAnimation(MapUnlockTableData row, List<MapObject> forests)
    {
        int values = row.area.Length;
        float step = values > 39 ? 0.1f : 2f / values * 0.5f, delay = 0;
        Debug.Log($"MapMgr森林物体总数为 {forests.Count}  每一块地的解锁速度为  {step}");
        while (forests.Count > 0)
        {
            int pick = Chance.Range(0, forests.Count);
            MapObject tree = forests[pick];
            forests.RemoveAt(pick);
            if (magicalTrees.Contains(tree.Data.Id)) OpenMagicalTree(tree);
            else AnimMgr.PlaySeallockObjectDisappearAnimation(tree, delay, Gone, SoundDataEnum.sfx_mergefield_unlock_normal_land_tree);
            delay += step;
        }

        return delay;
    }

    static void OpenMagicalTree(MapObject tree)
    {
        const SoundDataEnum sound = SoundDataEnum.sfx_mergefield_unlock_magical_land_tree;
        if (tree.PlaySeallockUnlockAnimation() is not { } opening)
        {
            // A plain picture has no clip of its own; it goes as other trees do.
            AnimMgr.PlaySeallockObjectDisappearAnimation(tree, 0, Gone, sound);
            return;
        }

        SoundMgr.Instance?.Play(sound);
        AnimMgr.TweenWait(opening.End - opening.Start, () =>
        {
            if (remainingUnclearForest.Contains(tree)) tree.ResetSeallockAnimation();
            Gone(tree);
        });
    }

    /// <summary>Whoever left the board meanwhile has taken the tree along: by now it may stand elsewhere.</summary>
    static void Gone(MapObject tree)
    {
        if (remainingUnclearForest.Remove(tree)) GameMgr.MergeSceneLoader.RemoveForest(tree);
    }

    static void LookAt(MapUnlockTableData row, Action? arrived = null) =>
        ScreenGestureTool.Instance.MoveCamera(GetGridPosition_Bottom(row.barPos[0], row.barPos[1]), ToLand, arrived);

    /// <summary>Takes the trees of a block off the board and writes down what comes to light.</summary>
    static List<MapObject> ClearTrees(MapUnlockTableData row, Network.UnlockTerrainEvent unlock)
    {
        List<MapObject> trees = [];
        for (int i = 0; i + 1 < row.area.Length; i += 2)
        {
            Point point = new(row.area[i], row.area[i + 1]);
            if (GetMapGrid(point) is not { } grid) continue;
            if (grid.Forest is { } tree)
            {
                currentSceneMapLoad.TakeOutForest(tree);
                trees.Add(tree);
                remainingUnclearForest.Add(tree);
            }

            Network.ObjectInfo info = new() { Coordinate = ComUtil.ConvertPointToCoordinateData(point, 0) };
            if (grid.Entity is { } entity)
            {
                entity.Object.Active = true;
                AddMapObjectReference(entity, false);
                if (entity.StaticPos == point)
                {
                    // Once an object: the server counts along.
                    entity.Data.RefreshClickOutputCurrentCount();
                    info = ComUtil.ConvertObjectInfoData(entity.Data, point);
                }
            }

            unlock.List.Add(info);
        }

        for (int i = 0; i + 1 < row.area.Length; i += 2)
            if (GetMapGrid(row.area[i], row.area[i + 1]) is { } grid) currentSceneMapLoad.RefreshTheLandTile(grid);
        return trees;
    }

    /// <summary>Canvases that stand over everything on the board.</summary>
    static void PutOverBoard(Component widget, int order)
    {
        Canvas canvas = widget.Object.Get<Canvas>()!;
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        canvas.SortingLayerName = "FloatingCanvas";
        canvas.SortingOrder = order;
    }
}
