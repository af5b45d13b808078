using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The tutorial: the game always sends the whole of it.</summary>
sealed class Lessons : IFeature
{
    /// <summary>In place of a step.</summary>
    const int Over = -1;

    public void Register(CommandTable on)
    {
        on.Report<Network.UpdateTutorialEvent>(UpdateTutorial, Keep);
        on.Report<Network.UpdateTutorialEvent>(DebugUpdateTutorial, Keep);
    }

    /// <summary>For accounts that do not begin at the beginning.</summary>
    public static void CompleteAll(Player player)
    {
        foreach (int section in player.World.Tables.All<TutorialTableData>().Select(step => step.section).Distinct())
            player.Tutorial.Data.Add(new global::Client.TutorialSection { Id = (uint)section, Progress = Over });
    }

    public static bool IsOver(Player player, NoviceGuideSection lesson) =>
        player.Tutorial.Data.Any(section => section.Id == (uint)lesson && section.Progress == Over);

    static void Keep(Player player, Network.UpdateTutorialEvent update) => player.Tutorial = update.Data ?? new();
}
