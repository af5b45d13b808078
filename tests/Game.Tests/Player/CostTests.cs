/*
 * Feeds costs to ComUtil and checks what the callback is told: whether the spending is allowed,
 * how much comes from the supplies and how many diamonds replace the rest. The constructor gives
 * each test the same purse and prices. Check starts a request, Click presses a button of the
 * window that may come up, and Answer collects the results in order in answers. The callback only
 * reports, so nothing is deducted between two requests of a test unless ModifySupplies does it.
 */
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>What a feature is told before it spends. The windows are the real ones, answered by their buttons.</summary>
public sealed class CostTests : GameTest
{
    /// <summary>
    /// Stays empty for as long as a window waits for its button, which is how the tests tell a
    /// pending question from a refusal.
    /// </summary>
    readonly List<(bool Ok, int Supply, int Diamonds)> answers = [];

    public CostTests()
    {
        // A missing brick costs 2 diamonds and a missing iron block 3. Nothing else has a price
        // row here, so any other shortfall can't be made up.
        TestTables.Use(TestTables.Levels, TestTables.Crowns, (nameof(VariableTableData), """[{"id":23,"diamondPrice":2},{"id":54,"diamondPrice":3}]"""));
        UIMgr.Initialize(new SceneObject("UICamera").Add<Camera>(), "UI");
        TimerMgr.ResetSeverTimestamp(1_000_000_000, 0);
        // The purse is 50 diamonds and 10 bricks, without iron blocks. The expected numbers below
        // are all worked out from it.
        PlayerModel.GameData.LoadGameDataFromServer(new()
        {
            Base = new() { Level = 1 },
            Game = new() { Material = new() { Diamond = 50, Ap = new(), Money = new(), Warehouse = { [(uint)Brick] = 10 } } },
        });
    }

    [Fact]
    public void What_is_there_is_granted_at_once()
    {
        Check(Brick, 10);
        // With this flag set, diamonds are granted without UseGemTipUI; otherwise the callback
        // would wait for a button.
        ComUtil.USEGEM_TIP = true;
        Check(Diamond, 50);
        Assert.Equal([(true, 10, 0), (true, 50, 0)], answers);
        Assert.Null(UIMgr.CurrentUI);
    }

    /// <summary>
    /// For 30 bricks 20 are missing, which makes 40 of the 50 diamonds. For 36 there are 26
    /// missing, and 52 diamonds are too many, so the yes is refused with zeros and leads to the
    /// shop.
    /// </summary>
    [Theory]
    [InlineData(30, true, 10, 40)]
    [InlineData(36, false, 0, 0)]
    public void Diamonds_make_up_for_a_shortfall(int cost, bool ok, int supply, int diamonds)
    {
        Check(Brick, cost);
        Click("InsufficientSuppliesUI", "confirmButton");
        Assert.Equal([(ok, supply, diamonds)], answers);
        Assert.Equal(!ok, UIMgr.IsOpen<GoShopUICtrl>());
    }

    [Fact]
    public void A_shortfall_without_a_price_is_refused()
    {
        Check(Ap, 1);
        Check(BreakthroughMaterial, 3);
        Assert.Equal([(false, 0, 0), (false, 0, 0)], answers);

        ComUtil.TryingToDoSomethingMayBeInsufficient(LotteryTicket, 4, Answer, null);
        Click("InsufficientSuppliesUI", "confirmButton");
        // This call reports the 4 tickets asked for even though it refuses, unlike the zeros
        // above.
        Assert.Equal((false, 4, 0), answers[^1]);
    }

    [Fact]
    public void Diamonds_are_spent_only_after_a_question()
    {
        Check(Diamond, 20);
        Assert.Empty(answers);
        Click("UseGemTipUI", "buyButton");
        Assert.Equal([(true, 20, 0)], answers);

        Check(Diamond, 20);
        Click("UseGemTipUI", "closeButton");
        Assert.Single(answers);
    }

    /// <summary>
    /// 15 bricks lack 5, and both iron blocks are missing: 5 * 2 + 2 * 3 = 16 diamonds, beside the
    /// 10 bricks he has. 40 bricks would take 30 * 2 + 6 = 66, more than 50, so neither diamonds
    /// nor supplies are named.
    /// </summary>
    [Theory]
    [InlineData(15, true, 16, "23:10")]
    [InlineData(40, false, 0, "")]
    public void A_list_of_costs_is_settled_as_a_whole(int bricks, bool affordable, int diamonds, string spent)
    {
        SuppliesReplenishState? state = null;
        ComUtil.CheckSuppliesInsufficient([new((int)Brick, bricks), new((int)IronBlock, 2)], s => state = s);
        Click("SuppliesReplenishUI", "okBtn");

        Assert.Equal((false, true, affordable, diamonds),
            (state!.isAllOriginSuppliesEnough, state.isNeedDiamond, state.isDiamondEnough, state.replenishDiamondCount));
        Assert.Equal(spent, string.Join(' ', state.costSupplies.Where(cost => cost.count > 0).Select(cost => $"{cost.id}:{cost.count}")));
    }

    [Fact]
    public void A_yes_holds_only_for_the_price_that_was_asked()
    {
        Check(Brick, 30);
        // The window asked for 20 * 2 = 40 diamonds. With 9 bricks left the price is 21 * 2 = 42,
        // so the first press may only renew the question and the second one counts.
        ComUtil.ModifySupplies(Brick, -1, true);
        Click("InsufficientSuppliesUI", "confirmButton");
        Assert.Empty(answers);
        Click("InsufficientSuppliesUI", "confirmButton");
        Assert.Equal([(true, 9, 42)], answers);

        Check(Brick, 20);
        // The 9 bricks become 20 and the shortfall is gone. A price that falls to nothing needs no
        // second yes.
        ComUtil.ModifySupplies(Brick, 11, true);
        Click("InsufficientSuppliesUI", "confirmButton");
        Assert.Equal((true, 20, 0), answers[^1]);
        Assert.False(UIMgr.IsOpen<InsufficientSuppliesUICtrl>());

        SuppliesReplenishState? state = null;
        ComUtil.CheckSuppliesInsufficient([new((int)Brick, 20), new((int)IronBlock, 2)], s => state = s);
        // The list was priced at 6 diamonds for the iron alone. Five bricks fewer make it 5 * 2 +
        // 6 = 16, which again takes a second press.
        ComUtil.ModifySupplies(Brick, -5, true);
        Click("SuppliesReplenishUI", "okBtn");
        Assert.Null(state);
        Click("SuppliesReplenishUI", "okBtn");
        Assert.Equal((true, 16), (state!.isDiamondEnough, state.replenishDiamondCount));

        // The same yes, pressed a second time after he has paid.
        ComUtil.ModifySupplies(Brick, -5, true);
        Click("SuppliesReplenishUI", "okBtn");
        StepUntil(() => !UIMgr.IsOpen<SuppliesReplenishUICtrl>(), "the window has closed");
    }

    [Fact]
    public void A_list_without_a_shortfall_needs_no_window()
    {
        SuppliesReplenishState? state = null;
        ComUtil.CheckSuppliesInsufficient([new((int)Brick, 4)], s => state = s);
        Assert.True(state is { isAllOriginSuppliesEnough: true, isNeedDiamond: false, costSupplies: [{ count: 4 }] });
    }

    void Check(Data.Variable supplies, int cost) => ComUtil.CheckSuppliesInsufficient(new Article((int)supplies, cost), Answer);

    void Answer(bool ok, int supply, int diamonds) => answers.Add((ok, supply, diamonds));

    /// <summary>
    /// Finds the window by its name under UIRoot. A window that isn't there, or a button without a
    /// handler, ends the test with an exception.
    /// </summary>
    static void Click(string window, string button) => Scenes.Find($"UIRoot/{window}")!.Child(button)!.Get<Button>()!.Clicked!();
}
