using static Ravok.Game.NoviceGuideState;

namespace Ravok.Game;

/// <summary>Leads the player through the steps of the lessons; it knows the table, but nothing of what a lesson is about.</summary>
public partial class NoviceGuideSystem
{
    /// <summary>A step ends by its script, by a tap anywhere, by the button that its row names, or by something the player does in the game.</summary>
    public const int CompleteType_1 = 1, CompleteType_2 = 2, CompleteType_3 = 3, CompleteType_4 = 4;

    /// <summary>Switches the merge hints on or off.</summary>
    public static Action<bool>? Event_MergeTipSwitch;

    /// <summary>Section and step: it is shown; it is done; it is done and so is its section, if it was the last.</summary>
    public static Action<int, int>? Event_OnGuideUnlocked, Event_OnGuideWillFinished, Event_OnGuideHaveFinished;

    public static Action<int>? Event_OnSectionFinished;
    public static Action? Event_OnSkipTheNoviceGuide, Event_OnAllNoviceGuideCompleted;

    static NoviceGuideSystem? baseInstance;

    /// <summary>In the order of the table.</summary>
    protected readonly Dictionary<int, NoviceGuideSectionData> sectionDic = [];
    protected readonly Dictionary<int, NoviceGuideSingleData> guideDic = [];

    /// <summary>The step that waits for the banners of main tasks to go; 0 for none.</summary>
    protected int waitingGuide;

    static NoviceGuideSystem() => StaticState.OnReset(() =>
    {
        (Event_MergeTipSwitch, Event_OnSectionFinished, baseInstance) = (null, null, null);
        Event_OnGuideUnlocked = Event_OnGuideWillFinished = Event_OnGuideHaveFinished = null;
        Event_OnSkipTheNoviceGuide = Event_OnAllNoviceGuideCompleted = null;
    });

    public static NoviceGuideSystem BaseInstance { get => baseInstance ??= new(); set => baseInstance = value; }

    public IEnumerable<NoviceGuideSectionData> Sections => sectionDic.Values;

    public NoviceGuideSectionData? GetSection(int section) => sectionDic.GetValueOrDefault(section);

    public NoviceGuideSingleData? GetGuide(int id) => guideDic.GetValueOrDefault(id);

    /// <summary>The player is asked to do this step, and has not done it yet.</summary>
    public bool IsAsked(int step) => GetGuide(step) is { state: Unlocked, delayTimer: 0 } guide && sectionDic[guide.section].currentIndex == step;

    public bool FindIsInForcedGuide() => Sections.Any(section => section is { state: Unlocked, IsForced: true });

    public bool FindCurrentTimeHaveGuide()
    {
        foreach (NoviceGuideSectionData section in sectionDic.Values)
            if (section.state == Unlocked) return true;
        return false;
    }

    public NoviceGuideSingleData? GetCurrentTimeHaveGuideData() =>
        Sections.SelectMany(section => section.guideList).FirstOrDefault(guide => guide.state == Unlocked);

    /// <summary>Also one that is done begins again.</summary>
    public void UnlockTheSection(int section)
    {
        if (GetSection(section) is not { } lesson)
        {
            Log.Info($"解锁引导区间时不存在此引导区间:{section}");
            return;
        }

        UnlockTheSpecifiedSection(lesson);
    }

    /// <summary>Ends a lesson wherever it stands.</summary>
    public void FinishTheSection(int section)
    {
        if (GetSection(section) is not { } lesson)
        {
            Log.Info($"完成引导区间时不存在此引导区间:{section}");
            return;
        }

        TakeDown(lesson);
        End(lesson);
    }

    public void UnlockTheGuide(int step)
    {
        if (GetGuide(step) is { } guide) UnlockTheSpecifiedGuide(guide);
        else Log.Error("强制解锁未知引导：" + step);
    }

    /// <summary>Completes the current step of this step's lesson, and opens no other.</summary>
    public void FinishTheGuide(int step)
    {
        if (GetGuide(step) is { } guide) FinishTheSpecifiedGuide(sectionDic[guide.section], triggerNext: false);
        else Log.Error("强制完成未知引导：" + step);
    }

    /// <summary>Completes the current step of a lesson, and opens what its row leads to.</summary>
    public void Forward(int section)
    {
        if (GetSection(section) is not { } lesson)
        {
            Log.Error($"引导前进一步时不存在此引导区间:{section}");
            return;
        }

        Log.Info($"当前引导区间：{section}前进一步");
        FinishTheSpecifiedGuide(lesson, triggerNext: true);
    }

    public void TriggerWaitingGuide()
    {
        int step = waitingGuide;
        Log.Info($"触发正在等待的引导:{step}");
        // Before the unlock, which may have to wait again.
        waitingGuide = 0;
        UnlockTheGuide(step);
    }

    public virtual void Skip()
    {
        foreach (NoviceGuideSectionData lesson in Sections)
        {
            TakeDown(lesson);
            lesson.PutAt(-1);
        }

        Event_OnSkipTheNoviceGuide?.Invoke();
    }

    public virtual void ClearNoviceGuideData()
    {
        foreach (NoviceGuideSectionData lesson in Sections) TakeDown(lesson);
        foreach (SceneObject overlay in uiDic.Values) Scenes.Destroy(overlay);
        uiDic.Clear();
        guideDic.Clear();
        sectionDic.Clear();
    }

    /// <summary>Every lesson as not yet begun.</summary>
    public void LoadTableData(IEnumerable<TutorialTableData> rows)
    {
        foreach (TutorialTableData row in rows)
        {
            NoviceGuideSingleData guide = new(row);
            guideDic.Add(guide.id, guide);
            if (GetSection(guide.section) is not { } lesson) sectionDic[guide.section] = lesson = new() { section = (NoviceGuideSection)guide.section };
            lesson.guideList.Add(guide);
        }
    }

    /// <summary>After a login the lessons that ran go back to where they can be taken up. One whose step is gone from the table is done.</summary>
    protected virtual void Correct()
    {
        foreach (NoviceGuideSectionData lesson in Sections.Where(lesson => lesson.state == Unlocked))
            lesson.PutAt(lesson.guideList.Find(guide => guide.id == lesson.currentIndex)?.correctId ?? -1);
    }

    protected static bool CheckTheWaitingConditions() =>
        TaskModel.IsWindowDue || UIMgr.IsOpen<TaskMainUICtrl>() || UIMgr.IsOpen<TaskMainCompleteUICtrl>();

    /// <summary>Nothing of the lesson is seen any more, and nothing of it is still to come.</summary>
    protected void TakeDown(NoviceGuideSectionData lesson)
    {
        foreach (NoviceGuideSingleData guide in lesson.guideList)
        {
            CloseTheGuide(guide.id);
            if (waitingGuide == guide.id) waitingGuide = 0;
            if (guide.delayTimer == 0) continue;
            TimerMgr.Close(guide.delayTimer);
            guide.delayTimer = 0;
            EnableDelayTimeMask(false);
        }
    }

    void UnlockTheSpecifiedSection(NoviceGuideSectionData lesson)
    {
        Log.Info($"解锁引导区间：{(int)lesson.section}");
        lesson.state = Unlocked;
        UnlockTheSpecifiedGuide(lesson.guideList[0]);
        if (FindIsInForcedGuide()) Event_MergeTipSwitch?.Invoke(false);
    }

    void UnlockTheSpecifiedGuide(NoviceGuideSingleData guide)
    {
        if (CheckTheWaitingConditions())
        {
            Log.Info($"解锁引导时发现存在主线任务，暂时等待:{guide.id}");
            waitingGuide = guide.id;
            return;
        }

        Log.Info($"解锁引导区间：{guide.section}中的{guide.id}引导");
        NoviceGuideSectionData lesson = sectionDic[guide.section];
        if (GetGuide(lesson.currentIndex) is { state: Unlocked } left && left != guide)
        {
            left.state = Locked;
            CloseTheGuide(left.id);
        }

        if (waitingGuide == guide.id) waitingGuide = 0;
        (lesson.currentIndex, guide.state) = (guide.id, Unlocked);
        ShowUI(guide);
        Event_OnGuideUnlocked?.Invoke(guide.section, guide.id);
    }

    void FinishTheSpecifiedGuide(NoviceGuideSectionData lesson, bool triggerNext)
    {
        if (!IsAsked(lesson.currentIndex)) return;
        NoviceGuideSingleData guide = guideDic[lesson.currentIndex];
        HideUI(guide);
        if (guide.delayComplete <= 0)
        {
            FinishTheSpecifiedGuide_Actual(guide, triggerNext);
            return;
        }

        EnableDelayTimeMask(true);
        guide.delayTimer = TimerMgr.StartTimerWithTimeInterval(guide.delayComplete, _ =>
        {
            guide.delayTimer = 0;
            EnableDelayTimeMask(false);
            FinishTheSpecifiedGuide_Actual(guide, triggerNext);
        }, compensation: true);
    }

    void FinishTheSpecifiedGuide_Actual(NoviceGuideSingleData guide, bool triggerNext)
    {
        guide.state = Completed;
        Log.Info($"完成引导区间：{guide.section}中的{guide.id}引导");
        Event_OnGuideWillFinished?.Invoke(guide.section, guide.id);
        if (guide.nextId == -1) FinishTheSpecifiedSection(sectionDic[guide.section]);
        Event_OnGuideHaveFinished?.Invoke(guide.section, guide.id);
        if (!triggerNext) return;
        if (guide.nextId > 0) UnlockTheGuide(guide.nextId);
        if (GetSection(guide.nextSection) is { } next) UnlockTheSpecifiedSection(next);
    }

    void FinishTheSpecifiedSection(NoviceGuideSectionData lesson)
    {
        Log.Info($"完成引导区间：{(int)lesson.section}");
        End(lesson);
        if (Sections.All(each => each.state == Completed)) Event_OnAllNoviceGuideCompleted?.Invoke();
    }

    void End(NoviceGuideSectionData lesson)
    {
        lesson.PutAt(-1);
        Event_OnSectionFinished?.Invoke((int)lesson.section);
        if (!FindIsInForcedGuide()) Event_MergeTipSwitch?.Invoke(true);
    }
}
