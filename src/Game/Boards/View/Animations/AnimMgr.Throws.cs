namespace Ravok.Game;

// Objects that fly to their cell, or into the one they are fed to.
public sealed partial class AnimMgr
{
    static readonly List<AnimMgrClass> animMgrList = [];

    static readonly List<AnimMgrDwvClass> animMgrDwvList = [];

    /// <summary>Objects that were built in the place of a dead one have appeared.</summary>
    public static Action<AnimMgrDwvClass>? Event_AnimationCompleted;

    /// <summary>Of the last object that grew: the next one cuts it short.</summary>
    static AnimMgrClass? upgradeAnimationClass;

    /// <summary>What a building or chest has made flies to its cell.</summary>
    public static void PlayTipFlyAnimation(MapObject mapObject, Vector3 startPos, Vector3 endPos)
    {
        AnimMgrClass flight = new();
        animMgrList.Add(flight);
        flight.PlayTipFlyAnimation(mapObject, startPos, endPos, ComeDownCallBack);
    }

    /// <inheritdoc cref="AnimMgrClass.PlayUpgradeAnimation"/>
    public static float PlayUpgradeAnimation(List<MapObject> mapObjectList, bool showFly = false)
    {
        upgradeAnimationClass?.Clear();
        animMgrList.Add(upgradeAnimationClass = new());
        return upgradeAnimationClass.PlayUpgradeAnimation(mapObjectList, showFly);
    }

    /// <inheritdoc cref="AnimMgrClass.PlayLevelUpAnimation"/>
    public static float PlayLevelUpAnimation(MapObject copyMapObject, MapObject tagertMapObejct, bool showFly = false)
    {
        AnimMgrClass flight = new();
        animMgrList.Add(flight);
        return flight.PlayLevelUpAnimation(copyMapObject, tagertMapObejct, showFly);
    }

    /// <summary>What comes out of a dead object waits hidden until that has gone, then it grows in its place.</summary>
    public static void PlayBuildFromDieAnimation(float time, List<MapObject> buildMapObject)
    {
        foreach (MapObject built in buildMapObject)
        {
            if (built.CurrentStatus != StatusName.Lock) MapMgr.SwitchStatus(built, StatusName.Lock);
            built.Object.Active = false;
        }

        AnimMgrDwvClass growing = new(buildMapObject);
        animMgrDwvList.Add(growing);
        growing.PlayNewMapObjectMoveAnimation(time);
    }

    internal static void AnimationCompletedHandler(AnimMgrDwvClass animationData)
    {
        if (animMgrDwvList.Remove(animationData)) Event_AnimationCompleted?.Invoke(animationData);
    }

    /// <summary>Whatever it has shown is the board's again: a later end of all animations must not touch it.</summary>
    internal static void ThrowEnded(AnimMgrClass flight)
    {
        animMgrList.Remove(flight);
        if (upgradeAnimationClass == flight) upgradeAnimationClass = null;
    }

    static void ComeDownCallBack(AnimMgrClass flight) => flight.mapObject?.AddAndPlayLandingEffect();

    /// <summary>What is in the air lands at once.</summary>
    internal static void ClearThrows()
    {
        foreach (AnimMgrClass flight in animMgrList.ToArray()) flight.Clear();
        foreach (AnimMgrDwvClass growing in animMgrDwvList.ToArray()) growing.DwvClear();
        animMgrDwvList.Clear();
    }
}
