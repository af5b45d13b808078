/*
 * Shows a Puppet as a widget and acts as its host. Switching on begins StartClip and enters the
 * widget in Animated.Puppets, the roster whose Advance moves its members on; switching off takes
 * it out again.
 */
namespace Ravok.Engine;

/// <summary>A puppet among widgets; it stands on the widget's pivot.</summary>
public sealed class PuppetGraphic : Graphic, IPuppetHost
{
    Puppet? puppet;

    [Authored] public PuppetData? Data { get => Puppet.Data; set => Puppet.Data = value; }

    /// <summary>A clip that loops from activation on.</summary>
    [Authored] public string StartClip = "";

    [Authored] public string StartSkin { get => Puppet.Skin; set => Puppet.Skin = value; }

    /// <summary>
    /// Created on first access, so Data and StartSkin can be set before the widget is switched on.
    /// </summary>
    public Puppet Puppet => puppet ??= new(this);

    protected internal override Rect PaintedArea => Puppet.Area;

    float IPuppetHost.PuppetUnit => 1;

    void IPuppetHost.PuppetChanged() => MarkLooks();

    protected internal override void Draw(DrawBatch batch, Color tint) => Puppet.Draw(batch, tint, default, Material);

    internal override void SwitchedOn()
    {
        base.SwitchedOn();
        Puppet.Begin(StartClip);
        Animated.Puppets.Add(this);
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Animated.Puppets.Remove(this);
    }
}
