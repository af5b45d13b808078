/*
 * Lets the player choose an amount of one material and sells it through BagModel. The buttons and
 * the slider all go through Choose, which keeps sellCount, the slider and both labels in step.
 * Init has to follow ShowUI, since Choose and the confirm handler need sellItemData.
 */
namespace Ravok.Game;

/// <summary>How many of a material to sell.</summary>
public sealed class BagItemSellUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button btnClose = null!, btnConfirm = null!, btnPlus = null!, btnMinius = null!;
    [Authored] public Label textTitle = null!, textCount = null!, textSellPrice = null!;
    [Authored] public Image imgIcon = null!;
    [Authored] public Slider slider4SellCount = null!;

    BagItemData sellItemData = null!;
    int sellCount = 1;

    public override void OnCreate()
    {
        btnClose.Clicked += () => this.Close(panel, BagUICtrl.CloseTime);
        btnPlus.Clicked += () => Choose(sellCount + 1);
        btnMinius.Clicked += () => Choose(sellCount - 1);
        slider4SellCount.Changed += value => Choose((int)value);
        btnConfirm.Clicked += () =>
        {
            Debug.Log("确认");
            int worth = sellCount * sellItemData.tbData!.goldPrice;
            // BagModel credits the figure from Pays, not the plain worth, so the player is asked
            // first when the two differ.
            if (SaleQuestion.Pays(worth) == worth) Sell();
            else if (SaleQuestion.Ask(worth) is { } question) question.Event_ConfirmUIResponse += (ok, _) => { if (ok) Sell(); };
        };
    }

    public override void OnShow()
    {
        panel.Appear();
        btnConfirm.Interactable = true;
    }

    public void Init(BagItemData bagItemData)
    {
        sellItemData = bagItemData;
        textTitle.SetText(bagItemData.tbData!.name);
        imgIcon.SetSpriteWithSize(SpriteAtlasUtil.GetSuppliedIcon(bagItemData.Id), BagItemDetailUICtrl.IconSize, BagItemDetailUICtrl.IconSize);
        (slider4SellCount.Min, slider4SellCount.Max) = (1, bagItemData.count);
        Choose(1);
    }

    void Sell()
    {
        // Blocks a second sale while the request is under way; OnShow turns the button on again.
        btnConfirm.Interactable = false;
        BagModel.SellBagItem(sellItemData, sellCount, () => this.Close(panel, BagUICtrl.CloseTime));
    }

    void Choose(int count)
    {
        // Math.Clamp throws when its upper bound is below the lower one, so the inner Math.Max
        // keeps it at 1 or more. With 5 held, 0 becomes 1 and 6 becomes 5.
        sellCount = Math.Clamp(count, 1, Math.Max(1, sellItemData.count));
        slider4SellCount.Value = sellCount;
        textCount.Text = $"{sellCount}/{sellItemData.count}";
        textSellPrice.Text = $"{sellCount * sellItemData.tbData!.goldPrice}";
    }
}
