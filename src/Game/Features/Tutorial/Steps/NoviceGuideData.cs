namespace Ravok.Game;

/// <summary>Of a lesson and of a step: not yet begun, running, done.</summary>
public enum NoviceGuideState
{
    Locked = 0,
    Unlocked = 1,
    Completed = 2,
}

/// <summary>How far the player is in one lesson.</summary>
public sealed class NoviceGuideSectionData
{
    public NoviceGuideSection section;

    /// <summary>The step that runs; 0 before the first, -1 after the last.</summary>
    public int currentIndex;
    public NoviceGuideState state;

    /// <summary>In the order of the table.</summary>
    public readonly List<NoviceGuideSingleData> guideList = [];

    public int StartIndex => guideList[0].id;

    /// <summary>It leaves the player no choice, so the board gives no hints of its own.</summary>
    public bool IsForced => section is NoviceGuideSection.MergeEggGuide or NoviceGuideSection.BuyEggGuide or NoviceGuideSection.GameStart
        or NoviceGuideSection.UnlockForest or NoviceGuideSection.CollectGuide;

    /// <summary>Puts the lesson at a step without showing it; -1 is its end.</summary>
    public void PutAt(int step)
    {
        currentIndex = step;
        state = step == -1 ? NoviceGuideState.Completed : step == 0 ? NoviceGuideState.Locked : NoviceGuideState.Unlocked;
        foreach (NoviceGuideSingleData guide in guideList)
            guide.state = step == -1 || guide.id < step ? NoviceGuideState.Completed : guide.id == step ? NoviceGuideState.Unlocked : NoviceGuideState.Locked;
    }
}

/// <summary>One step of a lesson: its row of the table, and its state.</summary>
public sealed class NoviceGuideSingleData(TutorialTableData row)
{
    public readonly int id = row.id, section = row.section, correctId = row.correctId, nextId = row.nextStepId, nextSection = row.nextSectionId;
    public readonly int completeType = row.nextStepUnlockType, tip = row.tip, describe = row.describe, buttonText = row.button;
    public readonly string completeCondition = row.nextStepUnlockCondition ?? "", uiName = row.uiName ?? "", uiAttackTo = row.uiAttachTo ?? "";
    public readonly string extraData = row.extraData ?? "", npcId = row.avatar ?? "";
    public readonly float delayComplete = row.delayComplete;
    public readonly int start_GameAnlysisId = row.Start_GameAnlysisId, finish_GameAnlysisId = row.Finish_GameAnlysisId;
    public readonly int errorOperate_GameAnlysisId1 = row.ErrorOperate_GameAnlysisId1, errorOperate_GameAnlysisId2 = row.ErrorOperate_GameAnlysisId2;

    public NoviceGuideState state;

    /// <summary>The button whose click completes it, while it is shown.</summary>
    public Button? specifiedButton;

    /// <summary>Runs while its completion is delayed.</summary>
    public int delayTimer;
}
