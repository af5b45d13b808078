/*
 * Reports on the creature collection and offers script commands that add to it, pay for it or
 * press its cards. Creatures and supplies are changed in the running game itself and a message
 * tells the server of the same change, so both sides have to be served or their counts part. The
 * card command works with the pointer on the collection window, which must already be open.
 */
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>The collection: <c>creatures.of.520102</c> counts one level.</summary>
    [Subject("creatures")]
    static JsonNode Creatures() => new JsonObject
    {
        ["count"] = MyMonsterModel.monsterCount,
        ["power"] = MyMonsterModel.monsterPower,
        ["tickets"] = PlayerModel.GameData.LotteryTicket,
        ["stones"] = PlayerModel.GameData.BreakThroughStone,
        ["land"] = MergeSceneModel.CurrentForestCanUnlock().Item2 ? "ready" : "closed",
        ["of"] = new JsonObject(MyMonsterModel.allMonsterDic.Values.SelectMany(levels => levels)
            .Select(level => KeyValuePair.Create<string, JsonNode?>($"{level.monsterTbData.id}", level.monsterList.Count))),
    };

    /// <summary>Fills the raffle window with tabs.</summary>
    [Command("mock-raffles")]
    static void MockRaffles()
    {
        RaffleModel.LocalMockData();
        UIMgr.GetUI<RaffleUICtrl>(true)?.RefreshRaffleTab();
    }

    /// <summary>So many of each id.</summary>
    [Command("give-creatures")]
    IEnumerable<string> GiveCreatures(int count, string[] ids)
    {
        Network.AddMonsterEvent added = new();
        // Each id is repeated count times: 520101 and 520102 with a count of 2 make four
        // creatures. Every creature is added to the map first, and the object that comes back is
        // converted for the message, so one event carries them all.
        foreach (int id in ids.SelectMany(id => Enumerable.Repeat(int.Parse(id), count)))
            added.Add.Add(new Data.AddSingleMonster { Monster = ComUtil.ConverMapObjectToSingleMonster(MapMgr.AddMonster(default, id, default)) });
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.AddMonster, added);
        return Pass(0.2f);
    }

    /// <summary>What creatures cost: gold, stones, diamonds or tickets, by the number of the supply.</summary>
    [Command("fund-creatures")]
    static void FundCreatures(int supply, int count)
    {
        // The same number is used as an article here and cast to Data.Variable below, so it has to
        // mean the same supply in both.
        Network.DebugUpdateMaterialEvent gift = new() { Add = ComUtil.ConvertArticleToMaterial(supply, count) };
        GameNetMgr.Send((int)Cmd.GameSerCmd.DebugUpdateMaterial, gift, null, canRepeated: true);
        ComUtil.ModifySupplies((Data.Variable)supply, count, false);
    }

    /// <summary>Presses a button on the card of that level in the open collection, after the tab of its kind.</summary>
    [Command("creature-card")]
    IEnumerable<string> CreatureCard(int id, string button)
    {
        MyMonsterView view = UIMgr.GetUI<MyMonsterUICtrl>(true)?.view ?? throw new LineFailed("the collection is not open");
        // A level's id holds its kind before the last two digits: 520102 / 100 is 5201, which is
        // compared with the tab's objectType.
        MonsterTypeCtrl? tab = view.monsterTypeAPScrollView.ItemList.Select(item => item.Get<MonsterTypeCtrl>()!)
            .FirstOrDefault(tab => tab.Data.objectType == id / 100);
        // A tab that is already selected is left alone. Without a matching tab nothing is clicked
        // either, and the card is sought in the list as it stands.
        if (tab is { Data.selected: false }) PointerRouter.Click(tab.monsterTypeView.typeButton.Object);
        foreach (string moment in Pass(0.6f)) yield return moment;
        APScrollViewItem? card = view.monsterMsgAPScrollView.ItemList.FirstOrDefault(item => item.Get<MonsterMsgItemCtrl>()!.Data.monsterTbData.id == id);
        // One failure covers three cases: no card of that id, no child of that name on it, or a
        // click that PointerRouter did not deliver.
        if (card?.Object.Child(button) is not { } pressed || !PointerRouter.Click(pressed)) throw new LineFailed($"no card of {id} shows {button}");
        foreach (string moment in Pass(0.6f)) yield return moment;
    }
}
