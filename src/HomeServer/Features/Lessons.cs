using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The tutorial: the game always sends the whole of it.</summary>
sealed class Lessons : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report<Network.UpdateTutorialEvent>(UpdateTutorial, Keep);
        on.Report<Network.UpdateTutorialEvent>(DebugUpdateTutorial, Keep);
    }

    static void Keep(Player player, Network.UpdateTutorialEvent update) => player.Tutorial = update.Data ?? new();
}
