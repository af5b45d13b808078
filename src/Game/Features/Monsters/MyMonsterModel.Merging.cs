using Config;

namespace Ravok.Game;

// Three creatures become one of the next level, five become two.
public sealed partial class MyMonsterModel
{
    const int ThreeMerged = 10801, FiveMerged = 10802;

    /// <summary>All merges of one report draw from it. Its seed is the report's number, so the server can roll the same.</summary>
    public static GoRandom.Random MergeRandom { get; set; } = GoRandom.Random.New(0);

    public static bool CheckCanFiveMerge() => GetCanMergeMaxCountMonster() is not null;

    /// <summary>The first level that can merge five.</summary>
    public static MapObjectTableData? GetCanMergeMaxCountMonster() => allMonsterDataList.Find(level => level.CanFiveMerge)?.monsterTbData;

    public static MergeAnimationData GetNextLevelCount(MapObjectTableData row)
    {
        List<MyMonsterData> levels = allMonsterDic[row.objectType];
        int index = levels.FindIndex(level => level.monsterTbData.id == row.id);
        if (index < 0) return new();
        MyMonsterData? next = levels.ElementAtOrDefault(index + 1);
        return new()
        {
            mergeId = row.id,
            mergeCurrentCount = levels[index].monsterList.Count,
            mergeTagertId = next?.monsterTbData.id ?? 0,
            mergeTagertCount = next?.monsterList.Count ?? 0,
        };
    }

    /// <summary>Five of the level if there are so many, else three.</summary>
    public static void MergeMonster(MyMonsterData level)
    {
        int count = level.canOperateList.Count >= Five ? Five : MergeRules.NeedCount, id = level.monsterTbData.id;
        if (!ComUtil.CanSendToServer || level.canOperateList.Count < count || !level.HasMergeRule) return;

        MergeRandom = GoRandom.Random.New(GameNetMgr.mergeSceneFlow);
        Network.SynthesisMonsterEvent report = new() { Extra = new() };
        report.Merge = Merge(level, count, report.Extra, []);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.SynthesisMonster, report, tag: count == Five ? "生物五合" : "生物三合");
        GainFromMerge(report.Extra, (int)report.Merge.TotalAddAp);
        if (count == Five) TaskMgr.UpdateTask(TaskType.Match5Plus, id, 1);
        GameAnalysisMgr.GameAnalysisMethod(count == Five ? FiveMerged : ThreeMerged);
        TaskMgr.UpdateTask(TaskType.Match, id, 1);
    }

    /// <summary>Merges every five that there are, and shows who came of it.</summary>
    public static void DisposableMonster()
    {
        if (!ComUtil.CanSendToServer) return;
        MergeRandom = GoRandom.Random.New(GameNetMgr.mergeSceneFlow);
        Network.SynthesisAllMonsterEvent report = new() { Extra = new() };
        List<int> born = [];
        // From the top down, so that nobody who has just come is merged again.
        foreach (MyMonsterData level in allMonsterDic.Values.SelectMany(Enumerable.Reverse))
            if (level.CanFiveMerge) report.List.Add(Merge(level, level.canOperateList.Count / Five * Five, report.Extra, born));
        if (report.List.Count == 0) return;

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.SynthesisAllMonster, report);
        GainFromMerge(report.Extra, (int)report.List.Sum(merge => merge.TotalAddAp));
        foreach (Network.MonsterMergeData merge in report.List)
        {
            // One by one, as by hand: a task that one of them finishes may open another that counts the rest.
            for (int merges = merge.RemoveList.Count / Five; merges > 0; merges--)
            {
                TaskMgr.UpdateTask(TaskType.Match, (int)merge.MonsterId, 1);
                TaskMgr.UpdateTask(TaskType.Match5Plus, (int)merge.MonsterId, 1);
            }
        }

        if (born.Count > 0) ComUtil.ShowGainNewObjectUI([.. born.CountBy(id => id).Select(kind => new Article(kind.Key, kind.Value))], null);
    }

    /// <summary>Merges the first of a level on the board and writes down what happened.</summary>
    static Network.MonsterMergeData Merge(MyMonsterData level, int count, Network.MonsterMergeExtraData extra, List<int> born)
    {
        List<MapObjectGameData> taken = level.canOperateList[..count];
        Network.MonsterMergeData merge = new() { MonsterId = (uint)level.monsterTbData.id, RemoveList = { taken.Select(monster => (uint)monster.OnlyID) } };
        extra.AddExp += (uint)ComUtil.GetMonsterMergeExp(level.monsterTbData.level, count);
        foreach (MapObject made in MapMgr.FloatingMerge(taken, ComUtil.CameraPostion)!.buildMapObject)
        {
            if (!made.Data.IsMonster)
            {
                extra.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(made));
                continue;
            }

            born.Add(made.Data.Id);
            merge.TargetList.Add((uint)made.Data.OnlyID);
            merge.TotalAddAp += (uint)(made.Data.MonsterTableData?.giftStrength ?? 0);
        }

        return merge;
    }

    static void GainFromMerge(Network.MonsterMergeExtraData extra, int stamina)
    {
        ComUtil.ModifySupplies(Data.Variable.Exp, (int)extra.AddExp, true);
        GainStamina(stamina);
    }

    static void GainStamina(int stamina)
    {
        ComUtil.ModifySupplies(Data.Variable.Ap, stamina, false);
        AnimMgr.PlayMapToUISuppliesFlyAnim(new((int)Data.Variable.Ap, stamina), ComUtil.CameraPostion, true);
    }
}
