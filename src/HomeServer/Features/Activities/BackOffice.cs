using static Cmd.CustomCmd;

namespace Ravok.HomeServer;

/// <summary>The list of running activities, written by all who have one.</summary>
sealed class BackOffice : IFeature
{
    public void Register(CommandTable on)
    {
        IBackOfficeActivity[] activities = [.. Features.All.OfType<IBackOfficeActivity>()];
        on.Look(GetBackstageCustomActivityData, player =>
        {
            Network.GetBackstageCustomActivityDataResponse list = new();
            foreach (IBackOfficeActivity activity in activities) activity.Announce(player, list);
            return list;
        });
    }
}
