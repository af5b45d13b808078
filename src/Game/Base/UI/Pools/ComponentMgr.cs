namespace Ravok.Game;

/// <summary>Remembers something about single components.</summary>
public class ComponentMgr<T> where T : Component
{
    public readonly Dictionary<T, object?> allTextColorDic = [];

    /// <summary>Replaces what was known about the component.</summary>
    public void AddComponent(T text, object? extraData) => allTextColorDic[text] = extraData;

    public void AddComponent(T text, string extraData) => AddComponent(text, (object)extraData);

    public void AddComponent(T text, int extraData) => AddComponent(text, (object)extraData);
}
