namespace Ravok.HomeServer;

/// <summary>A feature with a share in the list of running activities, which games ask for at login and whenever a board comes into view.</summary>
public interface IBackOfficeActivity : IFeature
{
    /// <summary>Writes its own part of the list.</summary>
    void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list);
}
