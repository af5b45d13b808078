using System.Reflection;

namespace Ravok.Game;

/// <summary>The base of every window, view, list item and widget. Their authored fields arrive filled from the template.</summary>
public abstract class BindableComponent : Component
{
    public void BindProperty() => Bind(this, includeInactive: false, onlySerialized: false);

    public void BindPropertyIncludeInActive() => Bind(this, includeInactive: true, onlySerialized: false);

    public void BindFieldWithAttrubute() => Bind(this, includeInactive: true, onlySerialized: true);

    /// <summary>For a view that was put together by hand: fills its fields with the objects below it that bear their names.</summary>
    /// <param name="onlySerialized">Only the authored fields.</param>
    public static void Bind(Component target, bool includeInactive, bool onlySerialized)
    {
        CacheSceneObject below = new(target, includeInactive);
        List<string> filled = [];
        foreach (FieldInfo field in target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            Type type = field.FieldType;
            if (type != typeof(SceneObject) && !type.IsAssignableTo(typeof(Component)) || onlySerialized && !field.IsDefined(typeof(AuthoredAttribute)))
                continue;
            if (below.GetObj(field.Name)?.Object is not { } found)
            {
                Log.Info($"<color=red>请注意，这个变量没有赋值(不存在此名字的Object)！！这个变量:[{field.Name}]</color>");
            }
            else if ((type == typeof(SceneObject)
                ? found
                : (object?)found.AllBelow<Component>().Find(c => c.Object == found && type.IsInstanceOfType(c))) is { } value)
            {
                if (field.GetValue(target) is null) filled.Add($"Type:{type.Name} Name:{field.Name}\n");
                field.SetValue(target, value);
            }
            else
            {
                Log.Info($"<color=red>{field.Name} stays unassigned: the object of that name has no {type.Name}.</color>");
            }
        }

        Log.Info($"赋值列表数：{filled.Count}\n{string.Concat(filled)}");
    }
}

/// <summary>Everything below a component, to be found by name.</summary>
public readonly struct CacheSceneObject(Component root, bool includeInactive)
{
    readonly List<Transform> allChilds = root.Object.AllBelow<Transform>(includeInactive);

    /// <summary>Whatever its case, and with or without "m_".</summary>
    public Transform? GetObj(string name) =>
        allChilds.Find(child => child.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
            || child.Name.Equals(name.Replace("m_", ""), StringComparison.OrdinalIgnoreCase));
}
