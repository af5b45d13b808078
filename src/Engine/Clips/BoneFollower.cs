using System.Numerics;

namespace Ravok.Engine;

/// <summary>Keeps an object on a bone of a puppet; switched off, it stays where it is.</summary>
public sealed class BoneFollower : Component
{
    [Authored] public PuppetRenderer? Renderer;
    [Authored] public PuppetGraphic? Graphic;
    [Authored] public string Bone = "";

    PuppetBone? bone;

    /// <summary>Looks for the bone anew, after the puppet or the name changed.</summary>
    public void Initialize()
    {
        Puppet? puppet = Renderer.Alive() ? Renderer.Puppet
            : Graphic.Alive() ? Graphic.Puppet : Object.GetAbove<PuppetRenderer>()?.Puppet ?? Object.GetAbove<PuppetGraphic>()?.Puppet;
        bone = puppet?.Bone(Bone);
    }

    protected internal override void OnEnabled() => Initialize();

    protected internal override void LateUpdate()
    {
        if (bone is null) return;
        Vector3 place = bone.WorldPosition;
        Transform.Position = new(place.X, place.Y, Transform.Position.Z);
    }
}
