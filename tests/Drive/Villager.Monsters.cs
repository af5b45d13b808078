/*
 * Improves the creatures on leaving and draws new ones on arriving. MergeCreatures merges first
 * and then hands at most one creature to BreakThrough, both going through OpenCollection.
 * DrawRaffle spends tickets and the diamonds above Savings, a limit that the shops share through
 * SpareDiamonds.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>Diamonds that he keeps for stamina and for what may come.</summary>
    const int Savings = 100;

    /// <summary>
    /// Negative when he has less than his savings: 60 diamonds give -40, and then no price of zero
    /// or more passes a comparison with it.
    /// </summary>
    static int SpareDiamonds => PlayerModel.GameData.Diamond - Savings;

    static IEnumerable<MyMonsterData> CreatureLevels => MyMonsterModel.allMonsterDic.Values.SelectMany(levels => levels);

    void MergeCreatures()
    {
        // The levels are checked again before each turn, as a merge may leave another five to
        // merge or none.
        for (int times = 0; times < 3 && CreatureLevels.Any(level => level.CanFiveMerge) && OpenCollection() && Press("MyMonsterUI/quickMergeButton"); times++)
        {
            Press("HasToggleTipUI/oKButton");
            Pass(2);
            diary.Did("merge creatures");
        }

        if (CreatureLevels.FirstOrDefault(level => MyMonsterModel.CanBreakThrough(level.monsterTbData.id)) is { } ripe) BreakThrough(ripe.monsterTbData);
    }

    void BreakThrough(MapObjectTableData creature)
    {
        if (!OpenCollection()) return;
        // The result doesn't matter here, because the card may be on show without the tab; the
        // next Seek decides.
        Seek(() => Scenes.FindComponents<MonsterTypeCtrl>().Find(tab => tab.Data?.objectType == creature.objectType)?.monsterTypeView.typeButton.Object);
        if (!Seek(() => Card()?.monsterMsgView.breakThroughButton.Object) || !Press("MonsterbreakthroughUI/breakThroughButton")) return;
        Pass(5);
        diary.Did("break through");

        // Looked up again at each call, because Seek scrolls the list between its tries and the
        // card may appear only then.
        MonsterMsgItemCtrl? Card() => Scenes.FindComponents<MonsterMsgItemCtrl>().Find(card => card.Data?.monsterTbData == creature);
    }

    bool OpenCollection() => BackTo("MyMonsterUI") || Press("BaseCampUI/creatureButton");

    /// <summary>The free draw, ten at once when spare diamonds make up for missing tickets, and what tickets are left.</summary>
    void DrawRaffle()
    {
        // Gives up without opening the raffle when there is no free draw, no ticket and no means
        // for ten.
        if (!RaffleModel.CanFreeDraw(false) && Tickets() == 0 && !AffordsTen() || !Press("BaseCampUI/raffleButton")) return;
        if (!RaffleModel.SkipDrawAnim) Press("RaffleUI/toggleSkip");
        // Tabs count from zero, so with 3 raffles this opens tab2, the last.
        Press($"RaffleUI/tab{RaffleModel.activityRaffleConfigs.Count - 1}/buttonTab");
        for (int draws = 0; draws < RaffleModel.DrawX10Cost; draws++)
        {
            // Ten at once goes before the free draw, and that before a single ticket. Buying
            // missing tickets is an optional step, so its result is not checked.
            if (AffordsTen() && Press("RaffleUI/btnX10Draw")) Press("RaffleBuyTicketQuicklyUI/btnBuyTicket");
            else if (!Press("RaffleUI/btnFreeDraw") && !(Tickets() > 0 && Press("RaffleUI/btnX1Draw"))) return;
            if (!Await(() => Player.IsOpen("GainRaffleMonsterUI"), 10)) return;
            Pass(1.5f);
            diary.Did("draw in the raffle");
            if (!BackTo("RaffleUI")) return;
        }

        static int Tickets() => PlayerModel.GameData.LotteryTicket;

        // With a cost of 10 and 7 tickets, 3 must be bought; at 20 diamonds each that takes 60
        // spare ones. Raising a negative purse to zero lets exactly 10 tickets suffice when he is
        // below his savings.
        static bool AffordsTen() => (RaffleModel.DrawX10Cost - Tickets()) * RaffleModel.DiamondBuyTicketCost <= Math.Max(0, SpareDiamonds);
    }
}
