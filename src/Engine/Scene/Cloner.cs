/*
 * Clone and Unfold both go through Copy, where Shape builds bare copies and Fill then gives them
 * their authored values. In between, the twin fields on the originals link each to its copy, and
 * AuthoredValue reads them to turn references within the tree towards the copies. The caller then
 * places the result, updates its flags and passes the collected components to Wake.
 */
namespace Ravok.Engine;

/// <summary>
/// Copies object trees in three passes: the shape, then all authored values, then the hooks. No hook ever sees a half-filled copy.
/// </summary>
static class Cloner
{
    public static SceneObject Clone(SceneObject original, Transform? parent, bool keepWorld) => Clone(original, parent, keepWorld, null, out _);

    /// <summary>Also tells which component of the copy is the twin of <paramref name="part"/>.</summary>
    public static SceneObject Clone(SceneObject original, Transform? parent, bool keepWorld, Component? part, out Component? partCopy)
    {
        if (!original.Alive()) throw new ArgumentException("What is to be cloned is destroyed.");
        if (!parent.Alive()) parent = null;
        List<Component> hooked = ListPool<Component>.Take();
        // Under a template parent the copy is a template too: hooked stays empty and Wake only
        // returns the list to its pool.
        SceneObject copy = Copy(original, parent is { Object.IsTemplate: true }, hooked, part, out partCopy);
        copy.Name = original.Name + "(Clone)";
        copy.Transform.Attach(parent, int.MaxValue);
        if (keepWorld) copy.Transform.TakePlaceOf(original.Transform);
        copy.UpdateFlags();
        Wake(hooked);
        return copy;
    }

    /// <summary>Makes the children of a scene's template the roots of the running scene, under their own names.</summary>
    public static void Unfold(SceneObject scene)
    {
        List<Component> hooked = ListPool<Component>.Take();
        SceneObject copy = Copy(scene, template: false, hooked, null, out _);
        // Only the children live on, so the components of the copied scene object itself get no
        // hooks.
        hooked.RemoveAll(c => ReferenceEquals(c.Object, copy));
        foreach (Transform root in copy.Transform.Children)
        {
            root.Detach();
            root.Attach(null, int.MaxValue);
            root.Object.UpdateFlags();
        }
        Wake(hooked);
    }

    static SceneObject Copy(SceneObject original, bool template, List<Component> hooked, Component? part, out Component? partCopy)
    {
        SceneObject copy = Shape(original, template, template ? null : hooked, dormant: false);
        try
        {
            Fill(original, copy);
            // Read before Forget clears the twins; null if part is null or lies outside the cloned
            // tree.
            partCopy = (Component?)part?.twin;
        }
        finally
        {
            // Also when Fill throws: a twin left behind would draw references of later clones to
            // this copy.
            Forget(original);
            AuthoredValue.Forget();
        }
        return copy;
    }

    static void Wake(List<Component> hooked)
    {
        // Two loops, so that every Create has run before the first FollowFlags.
        foreach (Component c in hooked) c.Create();
        foreach (Component c in hooked) c.FollowFlags();
        ListPool<Component>.Return(hooked);
    }

    /// <param name="hooked">Takes the components that will get hooks; null at and below dormant rows and in templates.</param>
    static SceneObject Shape(SceneObject original, bool template, List<Component>? hooked, bool dormant)
    {
        Snapshot<Component> parts = original.Components;
        var copies = new Component[parts.Count];
        for (int i = 0; i < copies.Length; i++) copies[i] = parts[i].CreateTwin();
        SceneObject copy = SceneObject.CreateBare(original, copies, template, dormant);
        original.twin = copy;
        hooked?.AddRange(copies);
        foreach (Transform child in original.Transform.ChildSpan)
        {
            // A dormant child passes null down, so nothing below it is hooked either, even where a
            // grandchild is not dormant itself. The root counts as awake, whatever its original
            // is.
            bool childDormant = child.Object.Dormant;
            Shape(child.Object, template, childDormant ? null : hooked, childDormant).Transform.Attach(copy.Transform, int.MaxValue);
        }
        return copy;
    }

    static void Fill(SceneObject from, SceneObject to)
    {
        Snapshot<Component> sources = from.Components, targets = to.Components;
        // Originals and copies are paired by index alone, so Shape has to keep the order of
        // components and children.
        for (int i = 0; i < sources.Count; i++) sources[i].TypeFacts.Authored.Copy(sources[i], targets[i]);
        ReadOnlySpan<Transform> children = from.Transform.ChildSpan, copies = to.Transform.ChildSpan;
        for (int i = 0; i < children.Length; i++) Fill(children[i].Object, copies[i].Object);
    }

    static void Forget(SceneObject original)
    {
        original.twin = null;
        foreach (Component c in original.Components) c.twin = null;
        foreach (Transform child in original.Transform.ChildSpan) Forget(child.Object);
    }
}
