namespace Ravok.Game;

/// <summary>The three clips that every banner and plate of the task windows has.</summary>
static class TaskPuppets
{
    public static void PlayIn(this PuppetGraphic graphic)
    {
        graphic.Puppet.Play(0, "in", false);
        graphic.Puppet.Queue(0, "idle", true);
    }

    public static void PlayOut(this PuppetGraphic graphic) => graphic.Puppet.Play(0, "out", false);
}
