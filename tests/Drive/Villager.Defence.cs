using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>Empties the mines, opens land, repairs ruins and upgrades what he can pay for: the camp and the mines first.</summary>
    void TendBase()
    {
        if (!Press("BaseCampUI/defensiveEntranceButton")) return;
        for (int waits = 0; waits < 600 && (FollowGuide() is not null || UIMgr.CurrentUI is not DefensiveSceneUICtrl && StepBack() is not null); waits++)
            Pass(0.5f);
        Pass(2);
        if (!BackTo("DefensiveSceneUI")) return;

        foreach (MapObject mine in Things.Where(thing => thing.Data is { IsResourceMine: true, CanGainFixedOutPut: true }).ToList())
        {
            Show(mine.StaticPos.x, mine.StaticPos.y);
            Pass(0.3f);
            if (Press(mine.OutputReceiveItem.receiveButton.Object)) diary.Did("empty a mine");
            BackTo("DefensiveSceneUI");
        }

        JoinGuild();
        if (!BackTo("DefensiveSceneUI")) return;
        foreach ((int x, int y) in ((int, int)[])[(28, 19), (19, 28), (11, 19), (19, 11)])
        {
            Show(x, y);
            if (!Press("FightSeallockTipComponent/unLockStateButton")) continue;
            diary.Did("widen the base");
            Pass(5);
        }

        foreach (MapObject building in Things.Where(thing => thing.Data is { IsWall: false } and ({ IsRuins: true } or { IsCanLevelUpDefence: true }
            or { IsBaseCamp: true } or { IsResourceMine: true })).OrderBy(thing => !thing.Data.IsResourceMine).ThenBy(thing => !thing.Data.IsBaseCamp).ToList())
        {
            if (!BackTo("DefensiveSceneUI")) return;
            if (building.Data is not { } data || !IsWorthIt(data) || !Touch(building)) continue;
            int id = data.Id;
            Pass(0.6f);
            if (!Press("DefensiveSceneUI/repair") && !Press("DefensiveSceneUI/upgrade")) continue;
            string window = UIMgr.CurrentUI!.Name;
            if (!((string[])["freeButton", "repairButton", "upgradeButton"]).Any(button => Press($"{window}/{button}"))) continue;
            Pass(2);
            if (building.Data?.Id != id) diary.Did("build in the base");
        }

        static bool IsWorthIt(MapObjectGameData data) =>
            data.IsRuins || data.IsBaseCamp || data.IsResourceMine || PlayerModel.GameData.Gold > PlayerModel.GameData.GoldCeiling / 2;
    }

    string? LeaveBase()
    {
        if (UIMgr.CurrentUI is not DefensiveSceneUICtrl) return null;
        // With something chosen, the bar of its actions lies over the way home.
        if (!Press("DefensiveSceneUI/baseCampEntranceButton")) Play(hands.ClickAt(new(8, 400)));
        Pass(2);
        return "go home";
    }
}
