namespace Ravok.Game;

// Who could go. Tasks know only the table ids of those who are out, so the pool is made anew for every question.
public sealed partial class ExploreModel
{
    /// <summary>Every creature of the village, and those who have been merged away since they set out.</summary>
    public static List<ExploreTaskMonsterData> GetCurrentExploreMonsterList()
    {
        Dictionary<int, int> busy = [];
        foreach ((int id, int count) in AllTasks.SelectMany(task => task.ExploreMonsterDic)) busy[id] = busy.GetValueOrDefault(id) + count;

        List<ExploreTaskMonsterData> pool = [];
        foreach (int id in MergeSceneModel.MonsterDataDic.Keys.Union(busy.Keys))
        {
            if (!TableDataMgr.TryGetSingleMonsterTableData(id, out MonsterTableData? row)) continue;
            int owned = MergeSceneModel.MonsterDataDic.GetValueOrDefault(id)?.Count ?? 0, away = busy.GetValueOrDefault(id);
            for (int i = 0; i < Math.Max(owned, away); i++) pool.Add(new(row) { Explore = i < away });
        }

        return pool;
    }

    public static void DispatchMonster(List<ExploreTaskMonsterData> monsters)
    {
        foreach (ExploreTaskMonsterData monster in monsters) monster.Explore = true;
    }

    /// <summary>The weakest who can do it, and whether one of them earns the bonus.</summary>
    public static (List<ExploreTaskMonsterData> Monsters, bool ConditionMet) AutoEditDispatchMonsters(ExploreTaskGameData task)
    {
        List<ExploreTaskMonsterData> chosen = [];
        return (chosen, CompleteChoice(task, GetCurrentExploreMonsterList(), chosen));
    }

    /// <summary>Fills up a choice, first with the weakest who earns the bonus, then with the weakest of all.</summary>
    /// <returns>Whether one of the chosen earns the bonus.</returns>
    public static bool CompleteChoice(ExploreTaskGameData task, List<ExploreTaskMonsterData> pool, List<ExploreTaskMonsterData> chosen)
    {
        List<ExploreTaskMonsterData> free = [.. pool.Where(monster => !monster.Explore).Except(chosen).Order()];
        if (!chosen.Exists(EarnsBonus) && free.Find(EarnsBonus) is { } specialist)
        {
            // In a full choice the last one makes room: the server must not be sent more than the task takes.
            if (chosen.Count > 0 && chosen.Count >= task.TaskNumbers) chosen.RemoveAt(chosen.Count - 1);
            chosen.Add(specialist);
            free.Remove(specialist);
        }

        chosen.AddRange(free.Take(task.TaskNumbers - chosen.Count));
        return chosen.Exists(EarnsBonus);

        bool EarnsBonus(ExploreTaskMonsterData monster) => task.ExtraTableData is { } condition && JudgeConditionAreMet(condition, monster);
    }

    public static bool JudgeConditionAreMet(ExploreTaskFactorTableData condition, MonsterTableData monster) => MiracleRules.Meets(condition, monster);

    public static bool JudgeConditionAreMet(ExploreTaskFactorTableData condition, ExploreTaskMonsterData monster) =>
        !monster.Explore && MiracleRules.Meets(condition, monster.TableData);
}
