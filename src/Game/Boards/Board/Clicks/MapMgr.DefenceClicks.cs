/*
 * Answers a tap on an object in the defence base by working out which buttons apply to it and
 * showing them on the defence screen. ClickDefenceSceneObject drives this: it hides the previous
 * half circle, asks ButtonsOf for a set of flags and hands that set to the component. Resource
 * mines may also get a collection timer tip, and ruins move the beginner's guide along.
 */
using static Ravok.Game.SemicircleComponentType;

namespace Ravok.Game;

// In the defence base a tap opens a half circle of buttons.
public sealed partial class MapMgr
{
    const int BuildingTouched = 12104;

    public static void ClickDefenceSceneObject(MapObject mapObject)
    {
        if (UIMgr.IsOpen<ChatUICtrl>() || UIMgr.GetUI<DefensiveSceneUICtrl>(true) is not { } screen) return;
        MapObjectGameData data = mapObject.Data;
        screen.view.semicircleComponentUI.Hide();
        if (TableDataMgr.TryGetSingleDefendItemUpgradeTableData(data.Id, out _)) GameAnalysisMgr.GameAnalysisMethod(BuildingTouched);
        if (data.IsRuins) NoviceGuideMgr.CheckGameStartGuideFinish(mapObject);
        screen.view.semicircleComponentUI.Init(mapObject, ButtonsOf(mapObject));
        if (data.IsResourceMine) ClickFixedOutPutObject(mapObject);
        if (data.IsRuins) GoldMineLesson.Done(NoviceGuideMgr.RepairGold_250020);
    }

    public static void ClickFixedOutPutObject(MapObject mapObject)
    {
        // Output that can already be collected needs no countdown, so only a repaired mine that is
        // still waiting gets the tip.
        if (mapObject.Data.IsRuins || mapObject.Data.CanGainFixedOutPut) return;
        mapObject.ShowCollectResourcesTimerTip();
        if (!showCollectTipList.Contains(mapObject)) showCollectTipList.Add(mapObject);
    }

    public static SemicircleComponentType ButtonsOf(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        SemicircleComponentType buttons = Null;
        // At its top level a building keeps the button, which says so.
        if (data.IsCanLevelUpDefence || TableDataMgr.GetSingleDefendItemUpgradeTableData(data.Id - 1) is { monsterPower: > 0 }) buttons |= Upgrade;
        if (data.IsRuins) buttons |= SemicircleComponentType.RepairRuins;
        else if (data.IsSentryTower) buttons |= LineUp;
        else buttons |= Detail;
        if (data.IsGuildEntrance)
        {
            buttons |= EnterGuild;
            if (UnionModel.HasUnion) buttons |= RequestAssistance;
            if (UnionModel.HasRecruitPower) buttons |= RecruitDetail;
        }

        if (data.CombatUnitType == CombatUnitEnum.Trap && RedeployChecklistModel.GetCurSelectedTrapData(mapObject) is { } trap)
        {
            // A trap with a reset cost and a remainCount of 0 loses Detail and Upgrade, even where
            // set above, and gets just the redeploy pair; with a remainCount of 2 it shows all
            // four.
            if (trap.trapTableData.resetCost is null || data.remainCount > 0) buttons |= Detail | Upgrade;
            else buttons &= ~(Detail | Upgrade);
            if (trap.trapTableData.resetCost is not null) buttons |= RedeployOne | RedeployAll;
        }

        if (data.IsShop) buttons |= EnterGuild;
        return buttons;
    }
}
