namespace Ravok.Game;

// Effects on the board, by what they mean.
public static partial class VFXMgr
{
    /// <summary>The middle of a cell, seen from its lowest corner.</summary>
    static readonly Vector3 cellMiddle = new(0, 0.75f, 0);

    static readonly Dictionary<MapObject, SceneObject> miracleCanCollectEffectDic = [];

    /// <summary>The effects of units and bullets have their names from the design tables.</summary>
    public static SceneObject PlayBeAttackEffect(string effectName, Vector3 position) => PlayAt(position, effectName);

    /// <inheritdoc cref="PlayBeAttackEffect"/>
    public static SceneObject PlayAttackEffect(string effectName, Vector3 position) => PlayAt(position, effectName);

    public static SceneObject PlayDeadEffect(string name, Vector3 position) => PlayAt(position, name, "FloatingEffect");

    public static SceneObject PlayBulletHitTargetEffect(string name, Vector3 position) => PlayAt(position, name, "FloatingEffect");

    /// <summary>Rings around something that a second tap would collect.</summary>
    public static void PlayCollectableDoubleClickEffect(MapObject mapObject) =>
        PlayAt(mapObject.LogicPosition, mapObject.Data.Area.x == 1 ? "DoubleClick_1x1" : "DoubleClick_2x2");

    /// <summary>Sparks that rise while something is collected; to be given back.</summary>
    public static SceneObject PlayCollectionEffect(MapObject mapObject) => PlayAt(mapObject.LogicPosition, "CollectionEffect", autoRecycle: false);

    /// <summary>As large as the object.</summary>
    public static SceneObject PlaylevelUp(MapObject mapObject) => mapObject.Data.Area.x switch
    {
        1 => PlayOn(mapObject.Transform, "leveUp1x1", true, cellMiddle),
        2 => PlayOn(mapObject.Transform, "leveUp2x2", true, new(0, 2, 0)),
        _ => PlayOn(mapObject.Transform, "leveUp3x3", true, new(0, 2.5f, 0)),
    };

    /// <summary>On the land under a merge.</summary>
    public static SceneObject PlaySynthesis(Transform transform) => PlayOn(transform, "Synthesis", true, cellMiddle);

    /// <summary>The same for a merge of five.</summary>
    public static SceneObject PlayFiveMergeEffects(Transform transform) => PlayOn(transform, "FiveMergeEffects", true, cellMiddle);

    /// <summary>A column of light on something new.</summary>
    public static SceneObject? PlayAppearLighting(MapObject mapObject) => isShowLightVFX_Debug ? PlayOn(mapObject.Transform, MonsterAppearLight, true) : null;

    /// <summary>A column of light on something locked; to be given back.</summary>
    public static SceneObject PlayLockLighting(Transform transform) => PlayOn(transform, "LockLighting", false, cellMiddle);

    /// <summary>Something has been eaten.</summary>
    public static SceneObject PlayTouWeiEffects(Vector3 position) => PlayAt(position, "TouWei");

    public static SceneObject PlayRuinsConvertEffect(Transform transform) => PlayOn(transform, "huishou", true, cellMiddle);

    /// <summary>Dead land has come to life.</summary>
    public static SceneObject PlayDeadLandPurificationTip(Vector3 position) => PlayAt(position, "DeadLandCured");

    /// <summary>The caller places it.</summary>
    public static SceneObject PlaySellOrDeleteEffect() => GetVFXInstance("SellOrDeleteEffect", true);

    /// <summary>The caller places it and gives it back.</summary>
    public static SceneObject PlayCloudSmokeEffect() => GetVFXInstance("CloudSmoke", false);

    /// <inheritdoc cref="PlayCloudSmokeEffect"/>
    public static SceneObject PlayClickEffect() => GetVFXInstance("SkeletonVFX_ClickEffect", false);

    /// <summary>Over a creature that sleeps; the caller places it.</summary>
    public static SceneObject PlayBiologySleepEffect() => GetVFXInstance("BiologySleep", false);

    public static void RecycleBiologySleepEffect(SceneObject instance) => RecycleVFXInstance(instance);

    /// <summary>The light over a piece of a great ruin, drawn with the piece; the caller places it and gives it back.</summary>
    public static SceneObject PlaySecondaryMiracleBlockTip(MapObject mapObject)
    {
        (string layer, int order) = mapObject.GetSortingLayer();
        return GetVFXInstance("SecondaryMiracleBlockTip", false, layer, order);
    }

    public static SceneObject PlaytreasureChestOpenEffects(Vector3 position) => PlayAt(position, "TreasureChestOpenEffects");

    /// <summary>A bought chest arrives: it opens in the light, which then goes.</summary>
    public static Sequence PlayBuyTreasureChestEffects(MapObject chest, Transform transform)
    {
        SceneObject effect = PlayOn(transform, "OpenChestEffects", false, new(0, -1, 0));
        chest.SetIsFirstBuyTreasureChest(effect);
        float open = effect.GetBelow<ParticleEffect>() is { } particle ? VFXUtil.GetParticleTime(particle, includeChildren: true).LifeTime : 0;
        return Tweens.Sequence()
            .InsertCallback(open, () => OpenChestEffectsEndCallBack(chest))
            .InsertCallback(open + 1, chest.RecycleBuyTreasureChestEffect);
    }

    /// <summary>The lid of a bought chest springs open.</summary>
    public static void OpenChestEffectsEndCallBack(MapObject chest)
    {
        if (chest.Alive()) chest.OpenBoughtTreasureChest();
    }

    /// <summary>Over a chest that can be opened; to be given back.</summary>
    public static SceneObject PlayNotFreeChestIdleEffects(MapObject mapObject) => PlayOn(mapObject.EntityTransform, "GoldChest_IdleEffects", false);

    /// <summary>Over a chest that waits for its time; to be given back.</summary>
    public static SceneObject PlayTreasureChestWaitEffects(Transform transform) => PlayOn(transform, "TreasureChestWaitEffects", false);

    /// <summary>Marks a miracle that has something to collect.</summary>
    public static void ShowMiracleCanCollectEffect(MapObject miracle, bool show)
    {
        if (!show)
        {
            if (miracleCanCollectEffectDic.Remove(miracle, out SceneObject? marker)) RecycleVFXInstance(marker);
            return;
        }

        if (!miracleCanCollectEffectDic.TryGetValue(miracle, out SceneObject? shown))
        {
            Log.Info($"显示：{miracle}的采集特效");
            shown = PlayOn(miracle.bottomInTransform ?? miracle.Transform, "MiracleCanCollectEffect", false);
            miracleCanCollectEffectDic.Add(miracle, shown);
        }

        SetCanCollectEffectSortingOrder(miracle, shown);
    }

    /// <summary>After the miracle has another place in the drawing order.</summary>
    public static void SetCanCollectEffectSortingOrder(MapObject miracle, SceneObject effect)
    {
        (string layer, int order) = miracle.GetSortingLayer();
        // The glow lies behind the miracle, its dots and stars rise before it.
        foreach (ParticleEffect particle in effect.AllBelow<ParticleEffect>())
            (particle.SortingLayerName, particle.SortingOrder) = (layer, order + (particle.Name == "qiji" ? -1 : 1));
    }
}
