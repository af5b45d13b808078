/*
 * Adds the scene side of lending to the base pool: new copies are cloned under Parent, and
 * returned ones go through PoolHolder.Park before the base method takes them.
 */
namespace Ravok.Game;

/// <summary>Copies of a whole template object.</summary>
public class SceneObjectPool(SceneObject template, Transform? parent) : GenericPool<SceneObject>
{
    public SceneObject Template { get; } = template;

    public Transform Parent { get; } = PoolHolder.Create(template, parent, resetPlace: false);

    public override SceneObject CreateInstance() => Scenes.Clone(Template, Parent);

    public override SceneObject GetInstance() => GetInstance(true);

    public SceneObject GetInstance(bool selfActive)
    {
        SceneObject instance = base.GetInstance();
        // The last user may have moved the copy elsewhere or scaled it, so parent and scale are
        // set at each lending; position and rotation are not set here.
        instance.Transform.SetParent(Parent, keepWorld: false);
        instance.Transform.LocalScale = Vector3.One;
        instance.Active = selfActive;
        return instance;
    }

    public override void RecycleInstance(SceneObject obj)
    {
        PoolHolder.Park(obj, Parent);
        base.RecycleInstance(obj);
    }

    public override void RecycleAllInstance()
    {
        foreach (SceneObject obj in GetOutPoolList()) PoolHolder.Park(obj, Parent);
        base.RecycleAllInstance();
    }

    private protected override bool IsUsable(SceneObject obj) => obj.Alive();
}
