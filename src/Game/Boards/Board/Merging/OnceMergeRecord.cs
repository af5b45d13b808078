namespace Ravok.Game;

/// <summary>
/// One merge from the drop to the last output in its place. The board changes at once; animations only follow, and several merges may still
/// be seen at the same time.
/// </summary>
public sealed partial class OnceMergeRecord
{
    /// <summary>The group, the dropped object first; empty once it has merged.</summary>
    readonly List<MapObject> willMergeList;

    /// <summary>Strangers on the dropped object's cells.</summary>
    readonly List<MapObject> willCrowdOutList;

    /// <summary>Objects that need a new place: members that stay, and strangers whose cells the result takes.</summary>
    readonly List<MapObject> mergeCrowdOutList = [];

    /// <summary>Members of a merge outside the board.</summary>
    readonly List<MapObjectGameData> willMergeList4GameData = [];

    /// <summary>Where everything is that the merge has made or moved.</summary>
    readonly Dictionary<MapObject, MapGrid?> animationOutputDic = [];
    readonly List<MapObject> newbornList = [];

    /// <summary>The drop's cell: all places are searched from here.</summary>
    readonly MapGrid targetGrid = null!;

    /// <summary>The table id that merges. A merge stone has none of its own.</summary>
    readonly int mergeId;

    /// <summary>The result is larger than its parts and chooses its place first.</summary>
    public bool existMergeMiracle;

    /// <summary>Everything stands where it belongs.</summary>
    public bool useOver;

    public OnceMergeRecord(MapObject tagertMapObject, List<MapObject> willMergeList, List<MapObject> willCrowdOutList, MapGrid tagerGrid)
    {
        this.willMergeList = [.. willMergeList];
        this.willCrowdOutList = [.. willCrowdOutList];
        targetGrid = tagerGrid;
        mergeId = (tagertMapObject.Data.IsMSSyntheticStone ? willMergeList[1] : tagertMapObject).Data.Id;
        if (ComUtil.CanSendToServer) mergeSendData = new();
    }

    public OnceMergeRecord(List<MapObjectGameData> willMergeList4GameData)
    {
        willMergeList = willCrowdOutList = [];
        this.willMergeList4GameData = [.. willMergeList4GameData];
        mergeId = willMergeList4GameData[0].Id;
    }

    Vector3 TargetPosition => MapMgr.GetWorld(targetGrid.Data.Point);

    public void StartMerge(Action<int>? oneMergeCompleteCallBack)
    {
        int group = willMergeList.Count;
        MapObjectTableData row = TableDataMgr.GetSingleMapObjectTableData(mergeId)!;
        bool isRuins = TableDataMgr.CheckIsSecondaryRuinsMiracle(row.objectType, mergeId);
        bool isSecondary = isRuins || TableDataMgr.CheckIsSecondaryMiracle(mergeId);
        int outputs = isSecondary ? 1 : MergeRules.Outputs(group), kept = isSecondary ? group - MergeRules.NeedCount : MergeRules.Kept(group);

        isFive = group == 5;
        ReportToContest(mergeId, group);
        AddExperience(row, group - kept);

        // The server repeats the roll with the number of the request that reports it: no other report may be sent in between.
        List<Article> rolled = FixedRandomOutput.GetMergeOutput(mergeId, outputs, GameNetMgr.mergeSceneFlow);
        copyWillMergeList = CopyMapObjectPropertiesModel.GetCopyMergeMapObject(willMergeList);
        Keep(kept);
        Consume();
        StepAside(isSecondary);
        Place(rolled, outputs);
        if (isRuins) ConvertScraps();
        Server_RequestMergeObject();
        PlayAnimations();
        Reward();
        // Only now: a task may pay with objects, which must not land on cells that the merge is still using.
        TaskMgr.UpdateTask(Config.TaskType.Match, mergeId, 1);
        if (isFive) TaskMgr.UpdateTask(Config.TaskType.Match5Plus, mergeId, 1);

        oneMergeCompleteCallBack?.Invoke(mergeId);
        MapMgr.OnceMergeComplete(mergeId);
        NoviceGuideMgr.CheckMergeEggOperation(mergeId, newbornList);
        InviteToNextStep();
    }

    /// <summary>The board is left: what is still on its way is at once where it belongs.</summary>
    public void ClearData()
    {
        willMergeList.Clear();
        if (!useOver) Arrive();
    }

    void ConvertScraps()
    {
        if (mergeSendData is not null) MapMgr.Server_MergeObjectAddMergeBigRuinsScrapData(mergeSendData);
        MapMgr.ConvertRuinsMiracleMapObject(mergeId, mergeCrowdOutList);
        MapMgr.ConvertRuinsMiracleDataReplace(animationOutputDic);
    }

    /// <summary>What else belongs to a miracle that the player can now complete shows itself.</summary>
    void InviteToNextStep()
    {
        if (TableDataMgr.GetSingleMergeEventTableData(mergeId) is not { targetId: var target }) return;
        if (TableDataMgr.TryGetSingleItemUpgradeTableData(target, out _))
            foreach (MapObject part in MapMgr.GetMapObjectsById(mergeId, true))
                if (part.Data.IsSecondaryMiracle) Invite(part);
        MapMgr.RefreshSecondaryMiracleTipOnMergeHighMiracle(mergeId, target);
        MapMgr.RefreshSecondaryGreatRuinsTipOnMergeGreatRuins(mergeId, target);
    }

    static void Invite(MapObject part)
    {
        part.PlayBreathAnim4FeedItem();
        part.ShowTip(ObjectTipEnum.SecondaryMiracleTapTip, "");
    }
}
