/*
 * Explains one supply in pictures, the supply's id being passed to Init once the window is shown.
 * Init chooses the trade or the trap texts and blocks by the supply's type, and leaves them as
 * they were for another type. It then searches the recipes for a miracle that makes the supply and
 * shows its icon along with the supply's own.
 */
namespace Ravok.Game;

/// <summary>Three pictures that tell what a trade good or a trap material is for.</summary>
public sealed class BranchMiraclePlayTipUICtrl : MiracleDialog
{
    /// <summary>Each is followed by the texts of the three pictures, and by how to close.</summary>
    const int TextTradeTitle = 268000019, TextTrapTitle = 268000024;

    /// <summary>
    /// Dividing a recipe's id by this drops its last two digits and leaves the miracle's id:
    /// 1234507 gives 12345.
    /// </summary>
    const int RecipesPerMiracle = 100;

    [Authored] public Transform panel = null!;
    [Authored] public Button btnClose = null!;
    [Authored] public Label textTitle = null!, textCloseTip = null!, textBlock1Tip = null!, textBlock2Tip = null!, textBlock3Tip = null!;
    [Authored] public Image imgMiracleStar0 = null!, imgSupplyIcon1 = null!, imgSupplyIcon2 = null!, imgSupplyIcon3 = null!;
    [Authored] public SceneObject ImgBlock2Tip4Trap = null!, ImgBlock2Tip4Trade = null!, ImgBlock3Tip4Trap = null!, ImgBlock3Tip4Trade = null!;

    protected override Transform Frame => panel;

    public override void OnCreate() => btnClose.Clicked += Close;

    public override void OnShow() => Appear();

    public void Init(int trapSupplyId)
    {
        int kind = BranchMiracleModle.SupplyTypeOf(trapSupplyId);
        if (kind is BranchMiracleModle.trapMaterialSupplyType or BranchMiracleModle.marketMaterialSupplyType)
        {
            bool trap = kind == BranchMiracleModle.trapMaterialSupplyType;
            int text = trap ? TextTrapTitle : TextTradeTitle;
            foreach (Label label in (ReadOnlySpan<Label>)[textTitle, textBlock1Tip, textBlock2Tip, textBlock3Tip, textCloseTip]) label.SetText(text++);
            ImgBlock2Tip4Trap.Active = ImgBlock3Tip4Trap.Active = trap;
            ImgBlock2Tip4Trade.Active = ImgBlock3Tip4Trade.Active = !trap;
        }

        // Where several recipes make the supply, the last row counts. Without one the id becomes
        // 0, which hides the miracle's picture.
        int miracleId = (TableDataMgr.GetAllProductionTableData().LastOrDefault(row => row.output.id == trapSupplyId)?.id ?? 0) / RecipesPerMiracle;
        Debug.Log($"物资 {trapSupplyId} 对应的生产奇迹id:{miracleId}");
        imgMiracleStar0.Object.Active = miracleId != 0;
        if (miracleId != 0) imgMiracleStar0.Sprite = SpriteAtlasUtil.GetObjectIcon(miracleId, false);
        imgSupplyIcon1.Sprite = imgSupplyIcon2.Sprite = imgSupplyIcon3.Sprite = SpriteAtlasUtil.GetObjectIcon(trapSupplyId, false);
    }
}
