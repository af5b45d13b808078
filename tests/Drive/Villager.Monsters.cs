using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    void MergeCreatures()
    {
        int before = MyMonsterModel.monsterPower;
        if (!Press("BaseCampUI/creatureButton") || !Press("MyMonsterUI/quickMergeButton")) return;
        Press("HasToggleTipUI/oKButton");
        Pass(2);
        if (MyMonsterModel.monsterPower > before) diary.Did("merge creatures");
    }

    void DrawRaffle()
    {
        if (!Press("BaseCampUI/raffleButton")) return;
        for (int draws = 0; draws < 5; draws++)
        {
            if (!Press("RaffleUI/btnFreeDraw") && !(PlayerModel.GameData.LotteryTicket > 0 && Press("RaffleUI/btnX1Draw"))) return;
            Pass(6);
            diary.Did("draw in the raffle");
            if (!BackTo("RaffleUI")) return;
        }
    }
}
