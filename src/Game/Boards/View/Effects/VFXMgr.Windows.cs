namespace Ravok.Game;

// Effects on bars, buttons and in windows.
public static partial class VFXMgr
{
    const float SparklePause = 1;

    /// <summary>When the button may sparkle again.</summary>
    static float nextSparkle;

    /// <summary>A sparkle on a bar.</summary>
    public static SceneObject PlayJinbixing(Transform transform) => PlayOn(transform, "ShouJi", true);

    /// <summary>The lights behind new items; to be given back.</summary>
    public static SceneObject PlayGainNewObjectsEffects(Transform transform) => PlayOn(transform, "GainNewObjectEffect", false);

    /// <summary>Confetti for a finished task; to be given back.</summary>
    public static SceneObject PlayTaskMainCompleteExtraRewardEffects(Transform transform) => PlayOn(transform, "TaskMainExtraCaiDai", false);

    /// <summary>Points of the merge contest have arrived at its button: it pulses each time and sparkles once a second.</summary>
    public static void PlayGetMergeContestScoreEffect(Transform transform, Transform btnCenterPos)
    {
        if (!Tweens.IsTweening(transform))
        {
            transform.LocalScale = Vector3.One;
            Tweens.Sequence().Append(transform.ScaleTo(1.2f, 0.02f)).Append(transform.ScaleTo(1, 0.1f)).SetTarget(transform);
        }

        if (Clock.Time < nextSparkle) return;
        nextSparkle = Clock.Time + SparklePause;
        PlayJinbixing(btnCenterPos);
    }
}
