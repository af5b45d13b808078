/*
 * Creates the holder that keeps a pool's waiting objects, and parks objects under it, switched
 * off.
 */
namespace Ravok.Game;

static class PoolHolder
{
    public static Transform Create(SceneObject template, Transform? parent, bool resetPlace)
    {
        Transform holder = new SceneObject(template.Name, parent, widget: template.Transform is WidgetRect).Transform;
        if (parent == null || !resetPlace) return holder;
        holder.LocalPosition = Vector3.Zero;
        holder.LocalScale = Vector3.One;
        return holder;
    }

    public static void Park(SceneObject instance, Transform holder)
    {
        // Something destroyed while handed out cannot be moved; ComponentPool still queues it, and
        // IsUsable drops it at the next take.
        if (!instance.Alive()) return;
        instance.Transform.SetParent(holder, keepWorld: false);
        instance.Active = false;
    }
}
