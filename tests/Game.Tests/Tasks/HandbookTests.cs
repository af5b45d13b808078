/*
 * Checks how MuseumModel learns objects and pays for them. Objects that settle on the board bring
 * experience at their first appearance, while a page pays its own gift when MuseumUICtrl shows it.
 * Each test logs in with SignData_ entries, where false marks an object already known whose page
 * is still unpaid, and then reads the model's counters and the player's supplies.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

public sealed class HandbookTests() : TaskTest((nameof(ItemTypeTableData), Types))
{
    const int StoneType = 1101, Rock = 110103, Skystone = 110110;

    /// <summary>The rock has no page.</summary>
    const string Types = """
        [{"id":1101,"name":219000001,"handbookType":3,"handbookDisplay":110101,"itemList":[110101,110102,110104,110105,110106,110107,110108,110109,110110],
          "allItemList":[110101,110102,110103,110104,110105,110106,110107,110108,110109,110110]},
         {"id":5203,"name":219000001,"handbookType":1,"handbookDisplay":520301,"itemList":[520301,520302],"allItemList":[520301,520302]}]
        """;

    [Fact]
    public void Only_the_first_appearance_teaches_also_across_a_login_and_without_a_page()
    {
        Open("____");
        LogIn(pages: new() { SignData_ = { { Rock, false } } });
        Put(Rock, 0, 0);
        Put(Stone, 1, 0);
        Put(Stone, 3, 0);
        Settle();
        // Rock was known at login and Stone appears twice, so the experience of a single Stone is
        // the whole sum.
        Assert.Equal(TableDataMgr.GetSingleMapObjectTableData(Stone)!.handBookExp, PlayerModel.GameData.Exp);
        Assert.Equal((1, Stone), (MuseumModel.NeedPlayAnimation, MuseumModel.GetMuseumTypeHighUnlockId(StoneType)));
        Assert.Equal((3, StoneType, 1), MuseumModel.GetShowMuseumUIData());
        // Rock stands in allItemList but not in itemList, so the item index stays 0.
        Assert.Equal((2, 0, 0), MuseumModel.GetTypeAndItemIndexByItemId(StoneType, Rock));
    }

    [Fact]
    public void A_new_page_pays_once_and_only_when_it_comes_into_view()
    {
        Open("_");
        LogIn(pages: new() { SignData_ = { { Pebble, false }, { Skystone, false }, { Egg, false } } });
        // Of the three waiting pages, the one with the lowest handbookType is offered first.
        Assert.Equal((1, 5203, 0), MuseumModel.GetShowMuseumUIData());
        for (int i = 0; i < 2; i++)
        {
            MuseumUICtrl.ShowPageOf(Skystone);
            Loop.Advance(0.3f);
            UIMgr.HideUI<MuseumUICtrl>();
        }

        Assert.Equal(TableDataMgr.GetSingleMapObjectTableData(Skystone)!.handBookEnergy!.Single(gift => gift.id == (int)Data.Variable.Diamond).count, Diamonds);
        // Three pages waited and one was shown, which leaves 2. The 9 is the length of itemList,
        // not the ten entries of allItemList.
        Assert.Equal((2, (9, 1)), (MuseumModel.NeedPlayAnimation, MuseumModel.GetMuseumTypeCount(3)));
    }
}
