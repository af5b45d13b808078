namespace Ravok.Game;

/// <summary>The animations that more than one feature plays.</summary>
public sealed partial class AnimMgr : Component
{
    static AnimMgr() => StaticState.OnReset(() =>
    {
        thirdLevelTip = null;
        Event_TipFlyAnimationCompleteHandler = null;
        playingTweenList.Clear();
        MergeTweenList.Clear();
        onlyPlayDic.Clear();
        dialogAnimation.Clear();
        streamerTweenDic.Clear();
        animMgrList.Clear();
        animMgrDwvList.Clear();
        Event_AnimationCompleted = null;
        upgradeAnimationClass = null;
        devourMapobject = null;
        devourTimer = 0;
        nextSparkle = 0;
        moveDelayTime = 0;
        Instance = null;
    });

    /// <summary>Stands in the main scene from its start.</summary>
    public static AnimMgr? Instance { get; private set; }

    /// <summary>Something moves that will come to an end: hints sway for ever.</summary>
    public static bool IsPlaying =>
        animMgrList.Count > 0 || animMgrDwvList.Count > 0 || levelUpTipPool.Shown.Count > 0
            || playingTweenList.Exists(static tween => tween.IsPlaying && !MergeTweenList.Contains(tween));

    /// <summary>Ends every running animation: what moves arrives, and whoever waits is told.</summary>
    public static void Clear()
    {
        ClearTips();
        ClearAnimation();
        ClearThrows();
    }

    protected override void OnCreated()
    {
        Instance = this;
        PlayerModel.GameData.Event_OnLevelChangedOnce += EventOnLevelChangedOnceHandler;
    }
}
