namespace Ravok.Game;

/// <summary>Copies of a scene object or of a component's object, placed nowhere in particular.</summary>
public class EngineObjectPool<T>(T template) : GenericPool<T> where T : EngineObject
{
    public override T CreateInstance()
    {
        SceneObject original = template as SceneObject ?? (template as Component)?.Object ?? throw new NotSupportedException($"{template} cannot be copied.");
        SceneObject copy = Scenes.Clone(original);
        copy.Name = template.Name;
        return copy as T ?? copy.Get<T>()!;
    }

    private protected override bool IsUsable(T obj) => obj.Alive();
}
