namespace Ravok.Game;

/// <summary>An object without a scene object that is created and woken at start-up.</summary>
public interface IAwake
{
    void Awake();
}

/// <summary>An object without a scene object that is called once a frame after it registered.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Lets plain objects take part in the frame loop.</summary>
[UpdateOrder(-100)]
public sealed class ComponentUpdateMgr : Component
{
    static readonly List<IUpdate> updateList = [];
    static readonly List<IAwake> awakeList = [];

    static ComponentUpdateMgr() => StaticState.OnReset(() =>
    {
        updateList.Clear();
        awakeList.Clear();
    });

    public static void RegisterUpdate(IUpdate target)
    {
        if (updateList.Contains(target))
        {
            Log.Error("重复注册IUpdate接口，请检查");
            return;
        }

        updateList.Add(target);
    }

    protected override void OnCreated()
    {
        foreach (Type type in typeof(ComponentUpdateMgr).Assembly.GetTypes())
        {
            if (type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IAwake)))
                awakeList.Add((IAwake)Activator.CreateInstance(type)!);
        }

        foreach (IAwake target in awakeList) target.Awake();
    }

    protected override void Update()
    {
        foreach (IUpdate target in updateList) target.Update();
    }
}
