namespace Ravok.HomeServer;

/// <summary>The gift of a handbook page, taken when the page is first opened.</summary>
sealed class HandbookPages : IFeature
{
    public void Register(CommandTable on) =>
        on.Ask(Cmd.GameSerCmd.TapSign, (Player player, Network.TapSignEvent page) =>
        {
            // Once only, however often it is asked for.
            if (!player.Handbook.TryGetValue(page.Id, out bool taken) || taken) return null;
            player.Handbook[page.Id] = true;
            foreach (Article gift in player.World.Tables.Need<MapObjectTableData>((int)page.Id).handBookEnergy ?? [])
                player.Change((Data.Variable)gift.id, gift.count);
            return null;
        });
}
