/*
 * Plays the change from ruin to building with two copies while the real building is hidden.
 * ReadyPlayRepairAnime makes and places the copies, PlayRepairAnime fades them against each other
 * and starts the light, and RepairAnimeCallback shows the real building and lets the guide go on.
 * Running fades and living copies are kept in two static lists, from which StopRepairAnime can end
 * everything early.
 */
namespace Ravok.Game;

// The ruin of the trading post fades into the new building, in a shower of light.
public sealed partial class MapMgr
{
    const string RepairLayer = "EntityEffect", RepairEffect = "ExchabgeUpgradeAnime";
    /// <summary>
    /// Counted in frames, which Fade multiplies by ComUtil.FT. The ruin fades from frame 15 to 25
    /// and the building appears from 20 to 30, so they overlap for five frames and the building
    /// finishes last.
    /// </summary>
    const float RuinStays = 15, BuildingWaits = 20, FadeFrames = 10;

    public static readonly List<Sequence> sequenceList = [];
    public static readonly List<MapObject> animeCopyObjectList = [];

    /// <summary>The shower of light; made once.</summary>
    public static SceneObject? upgradeAnime;

    static void ResetRepairAnime()
    {
        sequenceList.Clear();
        animeCopyObjectList.Clear();
        upgradeAnime = null;
    }

    public static void ReadyPlayRepairAnime(MapObject newMapobject)
    {
        MapObject ruin = CopyMapObjectPropertiesModel.GetOneMapobject(MapObjectGameData.ObjectId_CommodityExchangeRuins);
        MapObject building = CopyMapObjectPropertiesModel.CopyMapObject(newMapobject);
        int order = newMapobject.GetSortingLayer().Order;
        // Both copies share a layer, so the order puts the building in front: with a real order of
        // 7, the ruin gets 12 and the building 17.
        Place(ruin, order + 5);
        Place(building, order + 10);
        newMapobject.Object.Active = false;
        PlayRepairAnime(ruin, building, newMapobject);

        void Place(MapObject copy, int sortingOrder)
        {
            copy.Transform.Position = newMapobject.Transform.Position;
            copy.Transform.LocalScale = Vector3.One;
            copy.SetMapObjectSortingLayer(RepairLayer, sortingOrder);
            animeCopyObjectList.Add(copy);
        }
    }

    public static void PlayRepairAnime(MapObject ruinsObj, MapObject newObj, MapObject newMapobject)
    {
        Fade(ruinsObj, RuinStays, 1, 0, () => RecycleAnimeCopy(ruinsObj));
        Fade(newObj, BuildingWaits, 0, 1, () =>
        {
            RecycleAnimeCopy(newObj);
            RepairAnimeCallback(newMapobject);
        });
        ShowRepairEffect(newObj);
    }

    public static void RepairAnimeCallback(MapObject newMapobject)
    {
        // Data may be null if the object has gone in the meantime. The guide is told all the same,
        // or it would wait for an end that never comes.
        if (newMapobject.Data is not null) newMapobject.Object.Active = true;
        NoviceGuideMgr.TriggerRepairAnimeFinishGuideForward();
    }

    static void StopRepairAnime()
    {
        // Runs over a copy of the list, because a fade that completes removes itself from
        // sequenceList.
        foreach (Sequence sequence in sequenceList.ToArray()) sequence.Kill(complete: true);
        sequenceList.Clear();
        if (upgradeAnime.Alive()) Scenes.Destroy(upgradeAnime);
        upgradeAnime = null;
        foreach (MapObject copy in animeCopyObjectList.ToArray()) RecycleAnimeCopy(copy);
    }

    static void Fade(MapObject copy, float frames, float from, float to, Action done)
    {
        // The tween reads and writes this local, and its setter passes each value on to the copy.
        float alpha = from;
        copy.SetMapObjectColorAlpa(from);
        Sequence fade = Tweens.Sequence().AppendInterval(frames * ComUtil.FT)
            .Append(Tweens.To(() => alpha, value => copy.SetMapObjectColorAlpa(alpha = value), to, FadeFrames * ComUtil.FT));
        sequenceList.Add(fade);
        fade.OnComplete(() =>
        {
            sequenceList.Remove(fade);
            // The ruin ends at 0. Full alpha is restored before done recycles the copy, so that it
            // isn't handed back invisible.
            copy.SetMapObjectColorAlpa(1);
            done();
        });
    }

    static void ShowRepairEffect(MapObject building)
    {
        // Cloned only if there is no living one; after playing it is merely switched off and
        // serves again.
        if (!upgradeAnime.Alive()) upgradeAnime = Scenes.Clone(ResMgr.Load<SceneObject>(RepairEffect)!, PoolMgr.PoolRoot);
        Transform place = upgradeAnime.Transform;
        place.LocalScale = Vector3.One;
        place.Position = (building.topInTransform ?? building.Transform).Position;
        PuppetRenderer light = upgradeAnime.GetBelow<PuppetRenderer>()!;
        (light.SortingLayerName, light.SortingOrder) = (RepairLayer, building.GetSortingLayer().Order + 100);
        upgradeAnime.Active = true;
        light.Puppet.Initialize(overwrite: true);
        light.Puppet.Play(0, "idle", loop: false).Complete = _ => upgradeAnime!.Active = false;
    }

    static void RecycleAnimeCopy(MapObject copy)
    {
        // Remove succeeds once per copy, so a copy that its fade has already recycled isn't
        // recycled again by StopRepairAnime.
        if (animeCopyObjectList.Remove(copy)) CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
    }
}
