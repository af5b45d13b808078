namespace Ravok.Game;

/// <summary>The ways in which windows play their banners, plates and flashes.</summary>
static class PuppetExpansion
{
    public static void PlayIn(this PuppetGraphic graphic)
    {
        graphic.Puppet.Play(0, "in", false);
        graphic.Puppet.Queue(0, "idle", true);
    }

    public static void PlayOut(this PuppetGraphic graphic) => graphic.Puppet.Play(0, "out", false);

    /// <summary>Shows the puppet, plays a clip from its start, and calls back at its end.</summary>
    public static void PlayOnce(this PuppetGraphic graphic, string clip, Action? then = null)
    {
        graphic.Object.Active = true;
        graphic.Puppet.ClearTracks();
        graphic.Puppet.Play(0, clip, false).Complete += _ => then?.Invoke();
    }
}
