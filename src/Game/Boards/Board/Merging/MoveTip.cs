namespace Ravok.Game;

/// <summary>Marks the cell to which a tap sends the selected object.</summary>
public sealed class MoveTip : BindableComponent
{
    [Authored] public PuppetRenderer moveTipSkeleton = null!;

    public void PlayMoveTip()
    {
        moveTipSkeleton.Puppet.Initialize(overwrite: true);
        moveTipSkeleton.Puppet.Play(0, "dianji", loop: false);
    }
}
