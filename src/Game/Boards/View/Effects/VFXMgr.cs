namespace Ravok.Game;

/// <summary>Plays the visual effects: copies of templates that come back by themselves when their particles are gone, or when they are given back.</summary>
public static partial class VFXMgr
{
    const string MonsterAppearLight = "MonsterAppearLight";

    /// <summary>Seconds for an effect without particles.</summary>
    const float ShortestLife = 1;

    static readonly Dictionary<string, Kind> vfxPoolDic = [];

    /// <summary>All that are shown.</summary>
    static readonly Dictionary<SceneObject, VFXGameData> usingVFX = [];

    static Transform? poolRoot;

    static VFXMgr() => StaticState.OnReset(() =>
    {
        vfxPoolDic.Clear();
        usingVFX.Clear();
        miracleCanCollectEffectDic.Clear();
        forestEffectsList.Clear();
        nextSparkle = 0;
        isShowLightVFX_Debug = true;
        poolRoot = null;
    });

    /// <summary>Off while a developer looks at the board without lights.</summary>
    public static bool isShowLightVFX_Debug { get; private set; } = true;

    /// <summary>Effects can be played from now on; they wait under this object.</summary>
    public static void Initialize(Transform parent)
    {
        poolRoot = parent;
        DebugUI_VisualBranchInterface.Event_HideLightEffect += Event_HideLightEffectHandler;
    }

    /// <param name="autoRecycle">It comes back by itself; else <see cref="RecycleVFXInstance"/> takes it.</param>
    /// <param name="sortingLayer">Empty for the template's own.</param>
    /// <param name="sortingOrder">Added to the template's own.</param>
    /// <param name="duration">Of its emission, once, in place of the template's own.</param>
    public static SceneObject GetVFXInstance(string vfxName, bool autoRecycle, string sortingLayer = "", int sortingOrder = 0, float duration = -1)
    {
        if (!vfxPoolDic.TryGetValue(vfxName, out Kind? kind)) vfxPoolDic.Add(vfxName, kind = InitializeVFX(vfxName));
        SceneObject instance = kind.Pool.GetInstance();
        // The last user may have changed all of it.
        foreach ((ParticleEffect particle, ParticleEffect own) in instance.AllBelow<ParticleEffect>().Zip(kind.Particles))
        {
            particle.SortingLayerId = sortingLayer.Length > 0 ? SortingLayer.IdOf(sortingLayer) : own.SortingLayerId;
            particle.SortingOrder = own.SortingOrder + sortingOrder;
            if (duration < 0) continue;
            particle.Stop(withChildren: false);
            (particle.Looping, particle.Duration) = (false, duration);
            particle.Play(withChildren: false);
        }

        int timer = autoRecycle ? TimerMgr.StartTimerWithTimeInterval(kind.LifeTime, VFXEndCallback, instance, compensation: true) : 0;
        usingVFX.Add(instance, new(vfxName, kind.Pool, timer));
        return instance;
    }

    /// <summary>Does nothing for what has come back already.</summary>
    public static void RecycleVFXInstance(SceneObject? vfxInstance)
    {
        if (vfxInstance is null || !usingVFX.Remove(vfxInstance, out VFXGameData data)) return;
        if (data.Timer != 0) TimerMgr.Close(data.Timer);
        data.Pool.RecycleInstance(vfxInstance);
    }

    /// <summary>The scene is left: what would come back by itself does so now.</summary>
    public static void ClearAllAutoRecycleVFX() => Recycle(data => data.Timer != 0);

    /// <summary>The object leaves the board, and what shone on it for a moment must not shine on the next one.</summary>
    public static void ClearAutoRecycleVFX(MapObject mapObject)
    {
        for (int i = mapObject.Transform.ChildCount - 1; i >= 0; i--)
        {
            SceneObject child = mapObject.Transform.GetChild(i).Object;
            if (usingVFX.TryGetValue(child, out VFXGameData data) && (data.Timer != 0 || forestEffectsList.Remove(child))) RecycleVFXInstance(child);
        }
    }

    static void VFXEndCallback(object? paraml)
    {
        if (paraml is not SceneObject instance) Log.Error("特效计时结束回调对象为空");
        else if (!usingVFX.ContainsKey(instance)) Log.Error("特效计时结束发现特效不在使用列表中：" + instance.Name);
        else RecycleVFXInstance(instance);
    }

    static void Event_HideLightEffectHandler(bool flag)
    {
        isShowLightVFX_Debug = flag;
        if (!flag) Recycle(data => data.Name == MonsterAppearLight);
    }

    static Kind InitializeVFX(string vfxName)
    {
        SceneObject template = ResMgr.Load<SceneObject>(vfxName) ?? SceneObject.NewTemplate(vfxName);
        float life = 0;
        foreach (ParticleEffect particle in template.AllBelow<ParticleEffect>(includeInactive: false))
        {
            (float delay, float duration, float lifeTime) = VFXUtil.GetParticleTime(particle, includeChildren: true);
            life = MathF.Max(life, delay + duration + lifeTime);
        }

        return new(new SceneObjectPool(template, poolRoot), template.AllBelow<ParticleEffect>(), life > 0 ? life : ShortestLife);
    }

    static void Recycle(Predicate<VFXGameData> which)
    {
        foreach ((SceneObject instance, VFXGameData data) in usingVFX.ToArray())
            if (which(data)) RecycleVFXInstance(instance);
    }

    /// <summary>An effect that belongs to an object and moves with it.</summary>
    static SceneObject PlayOn(Transform parent, string vfxName, bool autoRecycle, Vector3 place = default, string sortingLayer = "", int sortingOrder = 0)
    {
        SceneObject instance = GetVFXInstance(vfxName, autoRecycle, sortingLayer, sortingOrder);
        instance.Transform.SetParent(parent, keepWorld: false);
        (instance.Transform.LocalPosition, instance.Transform.LocalScale) = (place, Vector3.One);
        return instance;
    }

    static SceneObject PlayAt(Vector3 position, string vfxName, string sortingLayer = "", bool autoRecycle = true)
    {
        SceneObject instance = GetVFXInstance(vfxName, autoRecycle, sortingLayer);
        instance.Transform.Position = position;
        return instance;
    }

    sealed record Kind(SceneObjectPool Pool, List<ParticleEffect> Particles, float LifeTime);

    /// <param name="Timer">0 for an effect that has to be given back.</param>
    readonly record struct VFXGameData(string Name, SceneObjectPool Pool, int Timer);
}
