namespace Ravok.Game;

// Objects that move, merge and grow on the board.
public sealed partial class AnimMgr
{
    /// <summary>Seconds that every move waits before it starts.</summary>
    public static float moveDelayTime;

    /// <summary>The object cannot be touched while it flies.</summary>
    public static void PlayMoveAnimation(MapObject mapObject, Vector3 start, Vector3 end, float duration, Action<MapObject>? callBack = null)
    {
        mapObject.Transform.Position = end;
        callBack?.Invoke(mapObject);
    }

    /// <summary>A member of a group leans towards the place of the merge.</summary>
    public static void InSituMovement(Transform targetTransform, Point tagertPoint, Point selfPoint, Vector3 targetPos, float movementRange, float insituTime, Ease moveEase) { }

    public static void CancelMergeAnimation() { }

    public static void ResetPos(Transform transform, Vector3 pos) => transform.LocalPosition = pos;

    public static void ResetScale(Transform transform, Vector3 scale) => transform.LocalScale = scale;

    /// <summary>Copies of the group fly together.</summary>
    public static void PlayMergeAnimation(Vector3 targetPos, List<MapObject> copies, Action callBack) => callBack();

    /// <summary>What came out of a merge spreads to its cells.</summary>
    public static void PlayMergeToSelfAnimation(Dictionary<MapObject, MapGrid?> animationOutputDic, Action callBack) => callBack();

    public static void PlayNewbornAnimation(MapObject mapObject, float delay) { }

    public static void PlayClickAnimation(Transform transform, float currentScale) { }

    /// <summary>The object fades away; then the callback takes it off the board.</summary>
    public static void PlaySeallockObjectDisappearAnimation(MapObject mapObject, float delay, Action<MapObject> callback, SoundDataEnum sound) => callback(mapObject);

    public static void PlayTipFlyAnimation(MapObject mapObject, Vector3 from, Vector3 to) => mapObject.Transform.Position = to;

    /// <returns>Seconds of the flight.</returns>
    public static float PlayLevelUpAnimation(MapObject item, MapObject target, bool longFlight) => 0;

    /// <param name="objects">A copy of the item, a copy of the fed object, and what that has become.</param>
    /// <returns>Seconds of the whole animation and of its flight.</returns>
    public static (float Total, float Flight) PlayUpgradeAnimation(List<MapObject> objects, MapGrid from, MapGrid to, bool longFlight, float progress) => default;

    public static void PlayBuildFromDieAnimation(MapObject mapObject) { }

    public static void StopDevourAnimation() { }

    public static void PlayDialogAnimation_Show(Transform dialog) => dialog.Object.Active = true;

    public static void PlayDialogAnimation_Hide(Transform dialog) => dialog.Object.Active = false;

    public static Tween? PlayBreathAnimation(Transform transform, float strength, float duration) => null;

    public static void TweenWait(float delay, Action callback) => callback();
}
