namespace Ravok.Game;

/// <summary>Where the lesson about attacking waits for the player during a battle.</summary>
static class BattleLesson
{
    public const int ChooseCard = 240040, FirstDeployment = 240050, AllDeployed = 240060, Result = 240070;

    public static bool IsAt(int step) => NoviceGuideMgr.GetSectionData(NoviceGuideSection.MathFighting)?.currentIndex == step;

    public static void ForwardFrom(int step)
    {
        if (IsAt(step)) NoviceGuideMgr.Forward(NoviceGuideSection.MathFighting);
    }
}
