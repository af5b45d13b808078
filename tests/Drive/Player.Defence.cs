/*
 * Reports the state of the defence base as JSON and works its widgets for script lines. The
 * routines that return moments are stepped once a frame, while the void commands finish within one
 * call. A target that is missing or cannot be clicked ends the line with LineFailed. The waits
 * come from Pass and WaitUntil, which the other commands share.
 */
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>The defence base, whichever board is in view. Rings of wall are only counted.</summary>
    [Subject("base")]
    static JsonNode Base()
    {
        // Flattens the two-level dictionary and keeps purified things only, so the counts of
        // walls, guards, charges and fires leave out the rest.
        List<MapObject> all = [.. GameMgr.defensiveSceneLoader.entityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsPurified)];
        // The first case that fits decides: a trap holds its remaining charges, a sentry tower its
        // creature's id, anything else 1 if its output can be gained, or 0.
        IEnumerable<string> things =
            from thing in all
            where thing.WallBelongMapObject is null
            let data = thing.Data
            let holds = data.TrapTableData is not null ? data.remainCount
                : data.IsSentryTower ? data.SentryTowerMountMonsterId
                : data.CanGainFixedOutPut ? 1 : 0
            select $"{data.Id}#{data.OnlyID} at {thing.StaticPos} holds {holds}";
        // Ordinal order keeps the list independent of the dictionary's order; "10#1" comes before
        // "9#1".
        return new JsonObject
        {
            ["buttons"] = DefensiveSceneUICtrl.Instance?.view.semicircleComponentUI is { Object.Active: true } menu
                ? menu.uiItemList.Count(item => item.Object.Active) : 0,
            ["area"] = DefensiveSceneModel.defensiveForestProgressList.Max(),
            ["walls"] = all.Count(thing => thing.Data.IsWall),
            ["guards"] = all.Count(thing => thing.Data.SentryTowerMountMonsterId > 0),
            ["charges"] = all.Where(thing => thing.Data.TrapTableData is not null).Sum(trap => trap.Data.remainCount),
            ["burning"] = all.Count(thing => thing.extinguishing),
            ["things"] = new JsonArray([.. things.Order(StringComparer.Ordinal).Select(thing => JsonValue.Create(thing))]),
        };
    }

    /// <summary>Presses the button over the mine on that cell.</summary>
    [Command("collect")]
    IEnumerable<string> Collect(int x, int y)
    {
        GameDoor.ShowCell(x, y);
        SceneObject button = (MapMgr.GetEntity(new Rules.Point(x, y)) ?? throw new LineFailed("no mine stands there")).OutputReceiveItem.receiveButton.Object;
        // Without a film this is a single fast-forward of 0.2 s and one yield.
        foreach (string moment in Pass(0.2f)) yield return moment;
        if (!PointerRouter.Click(button)) throw new LineFailed("the mine shows no button");
        // An open LinkServerUI counts as a request still under way; if it is not open, the wait
        // ends at once.
        foreach (string moment in WaitUntil(() => !IsOpen("LinkServerUI"), 30, "the server did not answer").Concat(Pass(0.5f))) yield return moment;
    }

    /// <summary>Clicks the creature at that place in the list of guards.</summary>
    [Command("choose-guard")]
    static void ChooseGuard(int index)
    {
        APScrollViewItem? item = UIMgr.GetUI<TowerLineupUICtrl>(true)?.lineupSubinterface.scrollView.GetItem(index);
        // A window that is not there gives null, which fails the type test and so ends in the same
        // message.
        if (item is not BattleMonster guard || !PointerRouter.Click(guard.objectBox.Object)) throw new LineFailed($"the list has no creature {index}");
    }

    /// <summary>The base shows the marks of an attack that has just ended.</summary>
    [Command("burn-base")]
    static void BurnBase() => MapMgr.ShowBeAttackedFire(TimerMgr.TimestampSecond);

    [Command("open-nest")]
    IEnumerable<string> OpenNest()
    {
        // This runs as soon as the command is called, since the method has no yield; only the half
        // second after it is stepped.
        UIMgr.ShowUI<MonsterNestInfoUICtrl>(MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BiologicalNest, true)[0]);
        return Pass(0.5f);
    }

    [Command("open-supply-tip")]
    IEnumerable<string> OpenSupplyTip(int supply)
    {
        UIMgr.ShowUI<GetTrapSupplyTipUICtrl>()?.Init(supply);
        return Pass(0.5f);
    }
}
