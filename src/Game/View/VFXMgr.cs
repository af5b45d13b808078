namespace Ravok.Game;

/// <summary>Plays the visual effects.</summary>
public static partial class VFXMgr
{
    const float SparkleTime = 1;

    static Transform? parent;

    static VFXMgr() => StaticState.OnReset(() => parent = null);

    /// <summary>Effects can be played from now on; they stand under this object.</summary>
    public static void Initialize(Transform parent) => VFXMgr.parent = parent;

    /// <summary>The lights behind new items; goes back with <see cref="RecycleVFXInstance"/>.</summary>
    public static SceneObject? PlayGainNewObjectsEffects(Transform parent) => Play("GainNewObjectEffect", parent);

    /// <summary>A sparkle on a bar; goes by itself.</summary>
    public static void PlayJinbixing(Transform parent)
    {
        if (Play("ShouJi", parent) is { } sparkle) Scenes.Destroy(sparkle, SparkleTime);
    }

    public static void RecycleVFXInstance(SceneObject vfxInstance) => Scenes.Destroy(vfxInstance);

    static SceneObject? Play(string effect, Transform parent)
    {
        if (!ResMgr.Have(effect) || ResMgr.Load<SceneObject>(effect) is not { } template) return null;
        SceneObject instance = Scenes.Clone(template, parent);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalScale = Vector3.One;
        return instance;
    }
}
