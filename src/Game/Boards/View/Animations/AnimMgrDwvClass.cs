/*
 * Lets pictures of newly built objects grow and fade in after a delay, then shows the objects
 * themselves. PlayNewMapObjectMoveAnimation waits, makes the copies and joins their tweens in one
 * sequence, whose end calls DwvClear. DwvClear may also come earlier, during the wait or the
 * growth, and shows the objects just the same.
 */
namespace Ravok.Game;

/// <summary>New objects grow in their places. Pictures of them are seen until they are there.</summary>
public sealed class AnimMgrDwvClass(List<MapObject> buildMapObject)
{
    const float GrowTime = 0.42f, ColorTime = 0.4f, StartScale = 0.9f;

    /// <summary>
    /// Each object's Data is noted at construction: a body whose Data has changed since is passed
    /// over, both when copying and when showing.
    /// </summary>
    readonly List<(MapObject Built, MapObjectGameData Data)> mapObjectList = buildMapObject.ConvertAll(static built => (built, built.Data));
    readonly List<MapObject> copyMapObjectList = [];
    Tween? growing;

    /// <param name="delay">Seconds until they begin.</param>
    public void PlayNewMapObjectMoveAnimation(float delay) => growing = AnimMgr.TweenWait(delay, () =>
    {
        Sequence all = Tweens.Sequence();
        foreach ((MapObject built, MapObjectGameData data) in mapObjectList)
        {
            if (built.Data != data) continue;
            MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(built);
            copyMapObjectList.Add(copy);
            copy.Transform.LocalScale = new(StartScale, StartScale, 1);
            all.Join(copy.Transform.ScaleTo(1, GrowTime)).Join(ColorChanged(copy));
        }

        all.OnComplete(DwvClear);
        // Replaces the finished wait, so that DwvClear now kills the growth.
        growing = all;
    });

    /// <summary>They are there at once.</summary>
    public void DwvClear()
    {
        // Comes first, so that no tween still changes a copy that has been recycled.
        growing?.Kill();
        foreach (MapObject copy in copyMapObjectList) CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
        copyMapObjectList.Clear();
        foreach ((MapObject built, MapObjectGameData data) in mapObjectList)
        {
            if (built.Data != data) continue;
            built.Object.Active = true;
            if (built.CurrentStatus != StatusName.Idle) MapMgr.SwitchStatus(built, StatusName.Idle);
        }

        mapObjectList.Clear();
        AnimMgr.AnimationCompletedHandler(this);
    }

    static Tween ColorChanged(MapObject copy) => AnimMgr.Show(copy, 0, 1, ColorTime).SetEase(Ease.OutSine);
}
