namespace Ravok.Game;

// What single objects do by themselves: pulse, float, fade, flash.
public sealed partial class AnimMgr
{
    const float SoldFadeTime = 0.2f, SoldPause = 0.6f, FlashTime = 0.4f, HitTime = 0.2f, SealFadeTime = 0.2f;
    const float EnterTime = 0.6f, QuitTime = 2, AppearTime = 0.5f;

    /// <summary>Full light would leave nothing of the object but its outline.</summary>
    static readonly Color flashStrength = new(0.45f, 0.45f, 0.45f);

    /// <summary>Null while something else moves the object.</summary>
    public static Tween? PlayShakeAnimation(Transform transform, float duration, float strength, int vibrato) =>
        Tweens.IsTweening(transform) ? null : transform.Shake(duration, new(strength, strength, 0), vibrato, randomness: 0);

    /// <summary>Grows and shrinks the object until its tweens are killed.</summary>
    public static Tween PlayBreathAnimation(Transform transform, float strength, float duration) =>
        transform.ScaleTo(strength, duration).From(Vector3.One).SetEase(Ease.Linear).SetLoops(-1, LoopKind.Yoyo);

    /// <summary>Goes up and down until its tweens are killed; null while something else moves the object.</summary>
    public static Tween? PlayFloatingAnimation(Transform transform, float startValue, float distance, float duration)
    {
        if (Tweens.IsTweening(transform)) return null;
        transform.LocalPosition = transform.LocalPosition with { Y = startValue };
        return transform.LocalMoveYTo(startValue + distance, duration).SetEase(Ease.InOutQuad).SetLoops(-1, LoopKind.Yoyo);
    }

    /// <summary>Null while something else moves the object.</summary>
    /// <param name="loop">-1 for ever.</param>
    public static Tween? PlayRotateAnimation(Transform transform, Vector3 rotatevalue, float duration, int loop) =>
        Tweens.IsTweening(transform) ? null : transform.LocalRotateTo(rotatevalue, duration, full: true).SetEase(Ease.Linear).SetLoops(loop);

    /// <summary>A picture of an object fades and goes back to its pool, also when it is cut short.</summary>
    public static Tween PlayDisappearAnimation(MapObject copy, float duration)
    {
        Tweens.Kill(copy.Transform);
        return Fade(copy, duration, () => CopyMapObjectPropertiesModel.RecycleOneMapobject(copy));
    }

    /// <summary>The picture of something sold swells a little and is gone; the callback comes when that has been seen.</summary>
    public static void GoodsDisappearAndNarrow(MapObject copyMapObject, Action callback)
    {
        Transform body = copyMapObject.EntityTransform;
        Fade(copyMapObject, SoldFadeTime).OnComplete(() => TweenWait(SoldPause, callback));
        Tweens.Sequence().Append(body.ScaleTo(1.2f, 0.05f)).Append(body.ScaleTo(0, 0.15f));
    }

    /// <summary>Light pulses over the object until the tween is killed. Not all in step.</summary>
    public static Tween PlayMapObjectFlashAnimation(MapObject mapObject, Color startColor, Color endColor)
    {
        List<Renderer> body = BodyOf(mapObject);
        return Mix(startColor, endColor, FlashTime, color => body.ForEach(part => part.AddOverride = color * flashStrength))
            .SetLoops(-1, LoopKind.Yoyo).SetDelay(Chance.Range(0, 0.2f))
            .OnKill(() => body.ForEach(static part => part.AddOverride = Color.Clear));
    }

    /// <summary>What is in the air leaves its shadow on the ground.</summary>
    public static void Lift(MapObject copy, bool up)
    {
        Material? material = up ? ResMgr.Load<Material>("InTheAir") : null;
        foreach (Renderer part in BodyOf(copy)) part.Material = material;
    }

    /// <summary>The object takes on a colour for a moment.</summary>
    public static Tween PlayMapObjectBeAttackedAnimation(MapObject mapObject, Color startColor, Color endColor, Action? callBack)
    {
        List<Renderer> body = BodyOf(mapObject);
        return Mix(startColor, endColor, HitTime, color => body.ForEach(part => part.TintOverride = color)).OnComplete(callBack)
            .OnKill(() => body.ForEach(static part => part.TintOverride = Color.White));
    }

    /// <summary>A monster shrinks into its home and fades.</summary>
    public static Sequence PlayEnterHomeAnimation(MapObject monster, Vector3 target, Action callBack)
    {
        Transform body = monster.EntityTransform;
        Sequence way = Tweens.Sequence().Append(body.ScaleTo(body.LocalScale * 0.6f, EnterTime))
            .Join(monster.Transform.MoveTo(target, EnterTime)).Join(Show(monster, 1, 0, EnterTime));
        way.OnComplete(callBack);
        return way;
    }

    /// <summary>A monster comes out of its home and looks where it goes.</summary>
    public static Sequence PlayQuitHomeAnimation(MapObject monster, Vector3 startPos, Vector3 target, Action callback)
    {
        monster.Transform.Position = startPos;
        monster.Object.Active = true;
        return Tweens.Sequence()
            .Append(monster.EntityTransform.ScaleTo(new Vector3(startPos.X < target.X ? -1 : 1, 1, 1), QuitTime))
            .Join(monster.Transform.MoveTo(target, QuitTime).OnComplete(callback))
            .Join(Show(monster, 0, 1, AppearTime));
    }

    /// <summary>What has sealed a piece of land gives way; then the callback takes it off the board.</summary>
    public static void PlaySeallockObjectDisappearAnimation(MapObject mapObject, float delay, Action<MapObject> callback, SoundDataEnum sound)
    {
        // Whatever it was doing: land that is open must not keep its forest.
        Tweens.Kill(mapObject.Transform);
        Transform place = mapObject.Transform;
        bool gone = false;
        Track(Tweens.Sequence()
            .AppendInterval(delay)
            .AppendCallback(() =>
            {
                SoundMgr.Instance?.Play(sound);
                SkeletonVFX_SeallockUnlock.Show(place, Gone);
            })
            .Append(place.ScaleTo(new Vector3(1.12f, 0.9f, 1), 0.08f))
            .Append(place.ScaleTo(new Vector3(0.9f, 1.15f, 1), 0.1f))
            .Append(place.ScaleTo(new Vector3(0.6f, 0.6f, 1), SealFadeTime))
            .Join(Fade(mapObject, SealFadeTime))
            .AppendCallback(() => place.LocalScale = gone ? Vector3.One : Vector3.Zero)
            // The effect ends it; this is for a board that is left before that.
            .AppendInterval(SkeletonVFX_SeallockUnlock.SkeletonVFXAnimationTime)
            .OnComplete(Gone));

        void Gone()
        {
            if (gone) return;
            gone = true;
            place.LocalScale = Vector3.One;
            callback(mapObject);
        }
    }

    /// <summary>Its colours are as before when that ends, however it does.</summary>
    static Tween Fade(MapObject mapObject, float seconds, Action? ended = null)
    {
        List<Renderer> body = BodyOf(mapObject);
        return Mix(Color.White, Color.White with { A = 0 }, seconds, color => body.ForEach(part => part.TintOverride = color)).SetEase(Ease.OutSine)
            .OnKill(() =>
            {
                body.ForEach(static part => part.TintOverride = Color.White);
                ended?.Invoke();
            });
    }

    internal static Tween Show(MapObject mapObject, float from, float to, float seconds)
    {
        List<Renderer> body = BodyOf(mapObject);
        return Mix(Color.White with { A = from }, Color.White with { A = to }, seconds, color => body.ForEach(part => part.TintOverride = color));
    }

    static List<Renderer> BodyOf(MapObject mapObject) => mapObject.EntityTransform.Object.AllBelow<Renderer>();

    static Tween Mix(Color from, Color to, float seconds, Action<Color> set)
    {
        set(from);
        return Tweens.To(() => from, set, to, seconds).SetEase(Ease.Linear);
    }
}
