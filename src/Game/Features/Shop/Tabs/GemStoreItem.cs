/*
 * Shows one pack of diamonds in a list cell and starts its purchase. The page calls RefereshItem
 * when the list fills a cell; it stores the pack and rewrites the texts, icon and tag from it. The
 * click handler is hooked up on creation and reads the stored pack only when clicked, so a
 * refilled cell buys the pack it now shows.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>One pack of diamonds in the shop.</summary>
public sealed class GemStoreItem : APScrollViewItem
{
    const int TextDiamonds = 220000024, TextOneTime = 220000025, TextOff = 220000019, CountSize = 19;

    [Authored] public Button buyButton = null!;
    [Authored] public Label nameText = null!, priceText = null!, diamondRewardText = null!, remainCountText = null!, discountText = null!;
    [Authored] public Image itemIcon = null!;
    [Authored] public SceneObject discountTag = null!;

    /// <summary>Whatever comes with the diamonds.</summary>
    [Authored] public Label extrasText = null!;

    GiftPackStoreData gemPackStoreData = null!;

    public void RefereshItem(GiftPackStoreData pack)
    {
        gemPackStoreData = pack;
        PurchaseTableData row = pack.data;
        Object.Name = $"pack_{row.id}";
        nameText.SetText(pack.IsOneTime ? TextOneTime : TextDiamonds);
        remainCountText.Object.Active = pack.IsOneTime;
        remainCountText.Text = Till.Left(1, CountSize);
        priceText.SetText(row.priceText);
        diamondRewardText.ShowCount(row.diamondCount);
        // Only the last two digits of the id choose the icon: 1203 loads icon_3, without a leading
        // zero.
        itemIcon.Sprite = SpriteAtlasUtil.LoadSprite($"icon_{row.id % 100}", AtlasDef.Shop);
        discountTag.Active = row.discount != 0;
        // The discount is the share still to be paid: 0.8 reads 8 in Chinese and 20% elsewhere.
        // Zero stands for no discount, and then the tag is off.
        discountText.Text = Discount(row.discount);
        // Diamonds are left out because diamondRewardText already counts them.
        extrasText.Text = string.Join('\n', pack.rewardList.Where(reward => reward.id != (int)Data.Variable.Diamond).Select(Extra));
    }

    static string Extra(Article reward) => ComUtil.IsSupplies(reward.id)
        ? $"{MixedTextUtil.GetMixTextString_Supplies((Data.Variable)reward.id)}{reward.count}"
        : $"{ComUtil.GetMapObjectInfo(reward.id).Name} x{reward.count}";

    protected override void OnCreated() => buyButton.Clicked += () => ShopModel.BuyDiamondStoreObject(gemPackStoreData.data);

    /// <summary>Chinese shops name the tenths that are paid, others the percent that are saved.</summary>
    static string Discount(float factor) => L10Mgr.IsChinese
        ? string.Create(CultureInfo.InvariantCulture, $"<size=22>{factor * 10:0.#}</size><size=18>\n{L10Mgr.GetText(TextOff)}</size>")
        : string.Create(CultureInfo.InvariantCulture, $"<size=22>{100 - factor * 100:0.#}</size><size=16>%\n{L10Mgr.GetText(TextOff)}</size>");
}
