namespace Ravok.Game;

/// <summary>The lesson on the base follows what the player does there.</summary>
static class GoldMineLesson
{
    public static bool IsRunning => Section?.state == NoviceGuideState.Unlocked;

    static NoviceGuideSectionData? Section => NoviceGuideMgr.GetSectionData(NoviceGuideSection.RepairGoldMine);

    public static bool IsAt(int step) => Section?.currentIndex == step;

    /// <summary>The player has done what the step asks for; nothing happens unless it is the current one.</summary>
    public static void Done(int step)
    {
        if (IsAt(step)) NoviceGuideMgr.Forward(NoviceGuideSection.RepairGoldMine);
    }
}
