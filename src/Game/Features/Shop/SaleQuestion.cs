namespace Ravok.Game;

/// <summary>Asks before something is sold: a full treasury takes no more gold, and what it can't hold is lost.</summary>
public static class SaleQuestion
{
    const int TextSellIt = 221000021, TextSellFor = 221000022, TextSellForNothing = 221000024, TextSellForLess = 221100001;
    const int TextYes = 221000009, TextKeep = 221000010;
    const string RedButton = "button_red";

    /// <summary>The gold that a sale brings now.</summary>
    public static int Pays(int worth) => Prices.Sale(worth, PlayerModel.GameData.Gold, PlayerModel.GameData.GoldCeiling);

    public static ConfirmUICtrl? Ask(int worth)
    {
        int pays = Pays(worth), question = pays == worth ? TextSellFor : pays == 0 ? TextSellForNothing : TextSellForLess;
        return Ask(L10Mgr.GetText(TextSellIt), string.Format(L10Mgr.GetText(question), pays, worth));
    }

    /// <summary>A question of the same kind: yes can't be taken back.</summary>
    public static ConfirmUICtrl? Ask(int title, int text) => Ask(L10Mgr.GetText(title), L10Mgr.GetText(text));

    static ConfirmUICtrl? Ask(string title, string text) => UIMgr.ShowUI<ConfirmUICtrl>()?.SetTitle(title).SetDes(text)
        .SetOkAndCancelButtonText(L10Mgr.GetText(TextYes), L10Mgr.GetText(TextKeep), RedButton);
}
