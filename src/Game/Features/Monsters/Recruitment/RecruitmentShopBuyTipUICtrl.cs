/*
 * Shows a good with its price and buys it on confirmation. The checks and the purchase are those
 * of RecruitmentShopUICtrl, which skips this window while toggleState is true.
 */
namespace Ravok.Game;

/// <summary>Asks before points are spent; shown with the <see cref="RecruitmentShopItemData"/>.</summary>
public sealed class RecruitmentShopBuyTipUICtrl : UIBase
{
    /// <summary>The player asked not to be asked; until the program ends.</summary>
    public static bool toggleState;

    [Authored] public Transform outLine = null!;
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!, confirmButtonText = null!;
    [Authored] public Toggle toggle = null!;
    [Authored] public Button confirmButton = null!, cancelButton = null!, closeButton = null!;

    RecruitmentShopItemData good = null!;

    static RecruitmentShopBuyTipUICtrl() => StaticState.OnReset(() => toggleState = false);

    public override void OnCreate()
    {
        // Set before the handler is attached, so this first value isn't taken for a player's
        // choice.
        toggle.IsOn = toggleState;
        // The choice counts at once, even if the player then cancels.
        toggle.Changed += on => toggleState = on;
        closeButton.Clicked += UIMgr.HideUI<RecruitmentShopBuyTipUICtrl>;
        cancelButton.Clicked += UIMgr.HideUI<RecruitmentShopBuyTipUICtrl>;
        confirmButton.Clicked += () =>
        {
            // Checked again, as the points may have changed since the window opened. If they fall
            // short, it stays open.
            if (!RecruitmentShopUICtrl.CanPay(good)) return;
            UIMgr.HideUI(this);
            RecruitmentShopUICtrl.Buy(good);
        };
    }

    public override void OnShow(object? param1)
    {
        // Has to be shown with a good: the cast fails on another type, and the lines below need
        // its item and data.
        good = (RecruitmentShopItemData)param1!;
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        icon.Sprite = SpriteAtlasUtil.GetObjectIcon(good.item.id, false);
        countText.Text = $"x{good.item.count}";
        confirmButtonText.Text = $"{good.data.price}";
        PointerRouter.HasRisen(Object);
    }
}
