namespace Ravok.Game;

/// <summary>What windows and scene code do all the time with objects and their components.</summary>
public static class ObjectExtention
{
    /// <summary>The component on the object, or on the one at a relative path below it.</summary>
    /// <exception cref="InvalidOperationException">There is none: the template is at fault.</exception>
    public static T GetCom<T>(this SceneObject o, string? path = null) where T : class =>
        (string.IsNullOrEmpty(path) ? o : o.At(path))?.Get<T>() ?? throw new InvalidOperationException($"{o.Name} can't find {typeof(T).FullName} component");

    /// <inheritdoc cref="GetCom{T}(SceneObject, string?)"/>
    public static T GetCom<T>(this Component c, string? path = null) where T : class => c.Object.GetCom<T>(path);

    /// <summary>The component of the first object below that has this name; null without such an object.</summary>
    /// <exception cref="InvalidOperationException">The object has no such component.</exception>
    public static T? GetComInChild<T>(this SceneObject o, string childShortName) where T : class => o.Child(childShortName)?.GetCom<T>();

    /// <inheritdoc cref="GetComInChild{T}(SceneObject, string)"/>
    public static T? GetComInChild<T>(this Component c, string childShortName) where T : class => c.Object.GetComInChild<T>(childShortName);

    /// <summary>On the object, else the first one below; null when there is none.</summary>
    public static T? GetFristCom<T>(this Transform t) where T : class => t.Object.GetBelow<T>();

    /// <summary>Out of sight, but active: what runs on the object goes on.</summary>
    public static void SetHide(this SceneObject o) => o.Transform.LocalScale = Vector3.Zero;

    /// <inheritdoc cref="SetHide(SceneObject)"/>
    public static void SetHide(this Component c) => c.Object.SetHide();

    public static void SetShow(this SceneObject o, Vector3? scale = null) => o.Transform.LocalScale = scale ?? Vector3.One;

    public static void SetShow(this Component c, Vector3? scale = null) => c.Object.SetShow(scale);

    public static bool IsShow(this SceneObject o) => o.Transform.LocalScale is { X: > 0, Y: > 0 };

    public static bool IsShow(this Component c) => c.Object.IsShow();

    public static void SetShowState(this SceneObject o, bool state)
    {
        if (state) o.SetShow();
        else o.SetHide();
    }

    public static void SetShowState(this Component c, bool state) => c.Object.SetShowState(state);

    /// <summary>One more thing to do at a click.</summary>
    public static void BindEvent(this Button button, Action? action) => button.Clicked += () => action?.Invoke();

    /// <exception cref="InvalidOperationException">The object is no button.</exception>
    public static void BindEvent(this Transform t, Action? action) => t.GetCom<Button>().BindEvent(action);

    /// <summary>Of the object and everything below it.</summary>
    public static void SetLayer(this SceneObject? o, int layer)
    {
        if (!o.Alive()) return;
        foreach (Transform t in o.AllBelow<Transform>()) t.Object.Layer = layer;
    }

    /// <inheritdoc cref="SetLayer(SceneObject?, int)"/>
    public static void SetLayer(this Transform? t, int layer) => t.OrNull()?.Object.SetLayer(layer);

    /// <inheritdoc cref="SetLayer(SceneObject?, int)"/>
    public static void SetLayer(this Transform? t, string layerName) => t.SetLayer(ObjectLayer.Find(layerName));

    /// <summary>Of the object and everything below it.</summary>
    public static void SetTag(this SceneObject o, string tag)
    {
        foreach (Transform t in o.AllBelow<Transform>()) t.Object.Tag = tag;
    }

    /// <inheritdoc cref="SetTag(SceneObject, string)"/>
    public static void SetTag(this Transform t, string tag) => t.Object.SetTag(tag);

    /// <summary>As if both stood equally high.</summary>
    public static float DistanceOfSameHeight(this Vector3 position, Vector3 target) => Vector3.Distance(position, target with { Y = position.Y });

    /// <summary>The mask has the layer, perhaps among others.</summary>
    public static bool LayerMaskIsMatchIn(this int mask, int targetLayer) => (mask & 1 << targetLayer) != 0;

    /// <summary>The mask has this layer and no other.</summary>
    public static bool LayerMaskIsFullMatch(this int mask, int targetLayer) => mask == 1 << targetLayer;

    public static void SceneObjectSelfDestroy(this SceneObject? o) => Scenes.Destroy(o);

    public static void SceneObjectSelfDestroy(this Transform? t) => Scenes.Destroy(t.OrNull()?.Object);
}
