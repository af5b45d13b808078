/*
 * Plays the opening battle: the camera shows the camp, raiders come, the player taps and repairs a
 * ruined tower, and after the fight he is shown the way to the village. Showing a step makes it
 * the current one, and a report that names another step is ignored. Taps and repairs are reported
 * from outside, while the end of the repair and of the fight is found by polling in
 * Update_GameStartGuide. The fight lives from the second step to the end of the fifth.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// Raiders march on the base camp, and a repaired tower drives them off. Every login counts this lesson as done.
public sealed partial class NoviceGuideMgr
{
    const int RuinedTowerId = 410100, TowerId = 410101;

    /// <summary>
    /// Set when a step is shown and back to None when the sixth is finished; the polling and the
    /// reports go by it.
    /// </summary>
    static GameStartGuide gameStartGuideCurrentStep;
    static NoviceGuide_Hand? hand4StartGuide;
    static GuideFight? fight;

    /// <summary>The village is shown from where its first lesson plays.</summary>
    static bool needMoveMapCamera;

    /// <summary>It was never run, or was left before its end.</summary>
    public static bool CanTriggerGameStartGuide =>
        GetSectionData(GameStart) is { state: NoviceGuideState.Locked } or { state: NoviceGuideState.Unlocked, currentIndex: not -1 };

    public static bool IsDoingGameStartGuide => gameStartGuideCurrentStep != GameStartGuide.None;

    /// <summary>A ruin is tapped, or repaired.</summary>
    public static void CheckGameStartGuideFinish(MapObject ruin)
    {
        // Other ruins, and this one outside the third step, have no effect.
        if (gameStartGuideCurrentStep == GameStartGuide.Step3 && ruin.Data?.Id == RuinedTowerId) CheckGameStartGuideFinish(GameStartGuide.Step3);
    }

    public static void CheckGameStartGuideFinish(GameStartGuide step)
    {
        // Late or repeated reports stop here, so a step can't be finished twice or out of turn.
        if (step != gameStartGuideCurrentStep) return;
        Log.Info($"检查引导是否完成，当前引导步骤：{step}");
        RecycleNoviceGuideHand(ref hand4StartGuide);
        if (step == GameStartGuide.Step5) ClearBattleData();
        // Set before Done, so that whatever Done sets off already sees the battle as over.
        if (step == GameStartGuide.Step6) (gameStartGuideCurrentStep, needMoveMapCamera) = (GameStartGuide.None, true);
        Done((int)step);
        if (step != GameStartGuide.Step6) return;
        Log.Info("[游戏起始引导]均已完成，结束区间");
        DefensiveSceneUICtrl.Instance?.ShowButtonsAfterGuide();
    }

    static void CheckGameStartGuide(SceneLoaderBase loader)
    {
        // Happens once: the flag is raised by the last step and lowered here, so later visits keep
        // the player's own view.
        if (loader is MergeSceneLoader && needMoveMapCamera)
        {
            ScreenGestureTool.Instance.MoveCameraInstant(new(eggView, 0));
            needMoveMapCamera = false;
        }

        // A lesson left half-way also passes this test and is begun again.
        if (loader is not DefensiveSceneLoader || !CanTriggerGameStartGuide) return;
        Log.Info("玩家第1次进入游戏，进行[游戏起始引导]");
        Begin(GameStart);
    }

    static void GuideUnlockHandler_GameStart(int step)
    {
        DefensiveSceneUICtrl.Instance?.HideButtonsForGuide();
        Vector3 camera = MapCamera.Transform.Position;
        switch (gameStartGuideCurrentStep = (GameStartGuide)step)
        {
            // Centres the view sideways and keeps its height and depth.
            case GameStartGuide.Step1: ScreenGestureTool.Instance.MoveCameraInstant(camera with { X = 0 }); break;
            case GameStartGuide.Step2:
                // Needs a base camp on the map; with none, the index fails.
                fight = new(MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BaseCamp, true)[0]);
                ScreenGestureTool.Instance.MoveCamera(camera + new Vector3(2, 2, 0), 0.2f);
                break;
            case GameStartGuide.Step3 when FirstWithId(RuinedTowerId) is { } ruin:
                (hand4StartGuide = GetNoviceGuideHand()).ShowClick(Flat(ruin.LogicPosition), GuideLayer, HandOrder);
                Overlay(step)?.Follow(() => GuideSpot.Of(ruin));
                break;
            // Reached when no ruined tower is found. There is nothing to tap, so the step is
            // passed over.
            case GameStartGuide.Step3: Done(step); break;
            case GameStartGuide.Step4: Overlay(step)?.PointAt(() => RepairButton); break;
            case GameStartGuide.Step6:
                DefensiveSceneUICtrl.Instance?.ShowBaseCampEntranceBtnForGuide();
                Overlay(step)?.PointAt(() => DefensiveSceneUICtrl.Instance?.view.baseCampEntranceButton);
                break;
        }
    }

    static void Update_GameStartGuide()
    {
        // The tower must exist and have finished upgrading; until then the step waits.
        if (gameStartGuideCurrentStep == GameStartGuide.Step4 && FirstWithId(TowerId) is { upgrading: false } tower)
        {
            Log.Info($"已找到修复后的目标:{tower.Name}");
            // The tower joins the fight before the step is finished, so it is in place when the
            // fifth step starts ticking.
            fight?.Defend(tower);
            CheckGameStartGuideFinish(GameStartGuide.Step4);
        }
        else if (gameStartGuideCurrentStep == GameStartGuide.Step5 && fight?.Tick() != true)
        {
            // Also reached without a fight, since a missing one does not answer true, and the step
            // can't hang.
            Log.Info("敌方单位均已死亡，起始引导第5步完成");
            CheckGameStartGuideFinish(GameStartGuide.Step5);
        }
    }

    static void ClearBattleData()
    {
        // May be called when no fight was set up.
        fight?.Clear();
        fight = null;
    }
}
