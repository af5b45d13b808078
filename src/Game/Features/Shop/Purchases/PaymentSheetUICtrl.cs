namespace Ravok.Game;

/// <summary>The desktop's till: says that nothing is charged, and answers exactly once, however it is closed.</summary>
[Authored]
public sealed class PaymentSheetUICtrl : UIBase
{
    public Transform panel = null!;
    public Label productName = null!, priceText = null!;
    public Button confirmButton = null!, cancelButton = null!, closeButton = null!;

    Action<bool?>? answer;

    public override void OnCreate()
    {
        confirmButton.Clicked += () => End(true);
        cancelButton.Clicked += () => End(false);
        closeButton.Clicked += () => End(false);
    }

    public override void OnShow()
    {
        panel.Appear();
        PointerRouter.HasRisen(Object);
    }

    public override void OnHide() => Answer(null);

    /// <param name="answer">Confirmed or cancelled; null when the game took the sheet away.</param>
    public void Ask(string storeProductId, Action<bool?> answer)
    {
        this.answer = answer;
        ProductIdTableData? product = TableDataMgr.GetAllProductIdTableData().FirstOrDefault(row => row.googlePlayProductId == storeProductId);
        productName.Text = product is null ? storeProductId : NameOf(product);
        priceText.Text = product is null ? "" : L10Mgr.GetText(product.priceText);
    }

    /// <summary>Products have one name for all languages; what sells them may have a better one.</summary>
    static string NameOf(ProductIdTableData product)
    {
        int text = TableDataMgr.GetAllPurchaseTableData().FirstOrDefault(row => row.productId == product.id)?.productName
            ?? TableDataMgr.GetAllLimitedPurchaseTableData().FirstOrDefault(row => row.recharge_code == product.id)?.productName ?? product.nameText;
        return text == 0 ? product.productName : L10Mgr.GetText(text);
    }

    void End(bool confirmed)
    {
        Answer(confirmed);
        UIMgr.HideUI(this);
    }

    void Answer(bool? confirmed)
    {
        Action<bool?>? waiting = answer;
        answer = null;
        waiting?.Invoke(confirmed);
    }
}
