using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Player
{
    StagedBattle? staged;

    internal static bool IsFighting => BattleSystem.CurrentProgress is BattleProgress.Reconnoiter or BattleProgress.Battle;

    [Subject("battle")]
    static JsonNode Battle() => new JsonObject
    {
        ["phase"] = BattleSystem.CurrentProgress.ToString(),
        ["speed"] = Clock.TimeScale,
        ["used"] = BattleModel.CurrentCombatArmy.Count(card => card.used),
        ["cards"] = BattleModel.CurrentCombatArmy.Count,
        ["stars"] = BattleSystem.logicBattleSystem?.OutputData.StarRating,
        ["gold"] = BattleSystem.logicBattleSystem?.OutputData.lootedGold,
        ["time"] = BattleSystem.logicBattleSystem?.battleTimerMS,
        ["hash"] = $"{BattleSystem.logicBattleSystem?.StateHash():x}",
    };

    /// <summary>Attacks a made base of one level with a made army of another. The types "Fencing" and "Display" have no other entrance.</summary>
    [Command("battle")]
    IEnumerable<string> Battle(int baseLevel, int armyLevel, int seed = 1, string type = nameof(BattleType.Match)) =>
        Stage(new(Desktop.OwnServer.World!, baseLevel, armyLevel, seed, Enum.Parse<BattleType>(type)));

    /// <summary>The same with an army of these creatures: "520306,540206".</summary>
    [Command("battle-with")]
    IEnumerable<string> BattleWith(int baseLevel, string creatures, int seed = 1) =>
        Stage(new(Desktop.OwnServer.World!, baseLevel, baseLevel, seed, army: [.. creatures.Split(',').Select(int.Parse)]));

    /// <summary>Lets the battle run until a bullet or skill of this template is seen, and looks at it from near.</summary>
    [Command("watch")]
    IEnumerable<string> Watch(string template, float size = 6)
    {
        Component? seen;
        while ((seen = BattleSystem.ShotViews.FirstOrDefault(view => view.Name.StartsWith(template, StringComparison.Ordinal))) is null)
        {
            if (!IsFighting) throw new LineFailed($"the battle has ended without {template}");
            Loop.FastForward(0.05f, frameRate: 20, draw: false);
            yield return "watch";
        }

        Camera camera = ScreenGestureTool.Instance.MapCamera;
        (camera.HalfHeight, camera.Transform.Position) = (size, seen.Transform.Position with { Z = camera.Transform.Position.Z });
    }

    IEnumerable<string> Stage(StagedBattle battle)
    {
        staged = battle;
        foreach (string moment in WaitForBattle()) yield return moment;
        battle.DealCards();
    }

    [Command("wait-battle")]
    IEnumerable<string> WaitForBattle() => WaitUntil(() => StagedBattle.IsShown, 60, "no base came into view");

    [Command("replay-last")]
    IEnumerable<string> ReplayLast(string type = nameof(BattleType.Replay))
    {
        staged = null;
        StagedBattle.Watch(StagedBattle.LastPlayback(Desktop.OwnServer.World!), Enum.Parse<BattleType>(type));
        return WaitForBattle();
    }

    [Command("choose-card")]
    IEnumerable<string> ChooseCard(int index) => ClickAt(PointOfCard(index));

    /// <summary>Taps free ground beside the base, or with "inside" the base itself.</summary>
    [Command("deploy-tap")]
    IEnumerable<string> DeployByTap(string where = "outside") =>
        ClickAt(where == "inside" ? GameDoor.PointOf(MapMgr.GetGridPostion_Center(FightingSceneModel.Base.Defenders[0].Cell)) : FreeGround());

    /// <summary>Holds the pointer down on free ground until so many more cards are in.</summary>
    [Command("deploy-hold")]
    IEnumerable<string> DeployByHolding(int cards)
    {
        int wanted = Used() + cards;
        pointer = FreeGround();
        yield return "hover";
        buttons = 1;
        foreach (string moment in WaitUntil(() => Used() >= wanted, 60, "holding puts no cards down").Concat(LetGo())) yield return moment;

        static int Used() => BattleModel.CurrentCombatArmy.Count(card => card.used);
    }

    /// <summary>Carries a card to free ground; "let-go" puts it down.</summary>
    [Command("carry-card")]
    IEnumerable<string> CarryCard(int index) => Carry(PointOfCard(index), FreeGround());

    /// <summary>Puts down all cards that are left: by the plan of a made battle, else side by side.</summary>
    [Command("deploy-all")]
    void DeployAll()
    {
        foreach ((int index, CombatUnitItemData card) in BattleModel.CurrentCombatArmy.Index().Where(card => !card.Item.used))
        {
            BattleModel.ClickOneMonster(card);
            Vector3? planned = staged?.Plan.Where(step => step.Card == index).Select(step => (Vector3?)StagedBattle.PlaceOf(step)).FirstOrDefault();
            BattleSystem.GoIntoBattleCombatUnit(planned ?? ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(FreeGround(), 0)));
        }
    }

    /// <summary>Lets the battle run until its result stands.</summary>
    [Command("fight-out")]
    IEnumerable<string> FightOut()
    {
        staged = null;
        while (IsFighting)
        {
            Loop.FastForward(1, frameRate: 10, draw: false);
            yield return "fight";
        }

        foreach (string moment in WaitUntil(() => BattleSystem.CurrentProgress == BattleProgress.Completed, 30, "the battle was not settled").Concat(Pass(6)))
            yield return moment;
    }

    internal static Vector2 PointOfCard(int index)
    {
        Vector3 screen = UIMgr.UICamera!.WorldToScreen(UIMgr.GetUI<BattleUICtrl>(true)!.GetArmyFormation()[index].masterButton.Transform.Position);
        return new(screen.X, screen.Y);
    }

    /// <summary>The pixel nearest to the middle of the screen where a card may be put down.</summary>
    internal static Vector2 FreeGround()
    {
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        Vector2 middle = new(camera.PixelWidth / 2f, camera.PixelHeight / 2f);
        return MapMgr.battleIgnoreGridList.SelectMany(cell => cell.Surrounded4List).Where(FightingSceneModel.Base.CanDeploy)
            .Select(cell => camera.WorldToScreen(MapMgr.GetGridPostion_Center(cell))).Select(screen => new Vector2(screen.X, screen.Y))
            .Where(point => !PointerRouter.IsOver(point, ~0)).MinBy(point => Vector2.Distance(point, middle));
    }
}
