/*
 * Shows icon, rarity, name, level and description of the item whose id is passed to OnShow.
 * OnCreate does what is needed once: it notes the icon's room and hooks up both buttons, which
 * only close the window.
 */
namespace Ravok.Game;

/// <summary>All about one item.</summary>
public sealed class ItemDetailUICtrl : UIBase
{
    const int TextOk = 200000022;

    [Authored] public Transform outLine = null!;
    [Authored] public Label desText = null!, titleText = null!, levelText = null!, nameText = null!, okButtonText = null!;
    [Authored] public Image iconImage = null!, gradeImage = null!;
    [Authored] public Button okButton = null!, cancelButton = null!;

    ObjectInfo? objectInfo;
    Vector2 iconRoom;

    public override void OnCreate()
    {
        // Taken before any sprite is set, so each icon is fitted into the room that was laid out.
        iconRoom = iconImage.Rect.Size;
        okButtonText.SetText(TextOk);
        okButton.Clicked += UIMgr.HideUI<ItemDetailUICtrl>;
        cancelButton.Clicked += UIMgr.HideUI<ItemDetailUICtrl>;
    }

    /// <param name="param1">The item's id.</param>
    public override void OnShow(object? param1)
    {
        // Without an int id nothing is refreshed and no animation plays.
        if (param1 is not int id) return;
        objectInfo = new(id);
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        desText.SetText(objectInfo.Describe);
        titleText.Text = Literal.Of("物品详情");
        // Supplies and items of level 0 show no level line.
        levelText.Object.Active = !objectInfo.IsSupplies && objectInfo.Level > 0;
        levelText.Text = Literal.Of("等级:{0}", objectInfo.Level);
        nameText.Text = Literal.Of("名称:") + objectInfo.Name;
        iconImage.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(objectInfo, false), iconRoom);
        gradeImage.Sprite = SpriteAtlasUtil.GetObjectRarity(objectInfo.Rarity);
    }
}
