/*
 * Illustrates how a trap material is produced by tracing it back through the production table to
 * the miracle that yields it. Init does the lookup and fills the pictures; the button and a click
 * on the mask both lead to CloseSelf, which hides the window after its animation.
 */
namespace Ravok.Game;

/// <summary>Three pictures of how a material for traps is come by: the great ruin, the miracle made of its pieces, the miracle at work.</summary>
public sealed class GetTrapSupplyTipUICtrl : UIBase
{
    const float HideTime = 0.1f;

    [Authored] public Transform panel = null!;
    [Authored] public Button btnClose = null!;
    [Authored] public Image imgBranchMiracleLvMax = null!, imgMiracleStar0 = null!, imgMiracleStar0Block3 = null!;

    /// <summary>The small pictures under each large one.</summary>
    [Authored] public List<Image> imgSupplyIconLv = [], imgBelowMiracleItemIcon = [], imgSupplyIcon = [];

    int trapSupplyId;

    public override void OnCreate() => btnClose.Clicked += CloseSelf;

    public override void OnShow() => panel.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(CloseSelf);

    public void Init(int trapSupplyId)
    {
        this.trapSupplyId = trapSupplyId;
        // Reads the field set just above. The last production row that yields the material counts,
        // and dividing its id by 100 drops two digits: 12345601 gives 123456.
        int miracle = GetMiracleIdByTrapSupply();
        Log.Info($"物资 {trapSupplyId} 对应的生产奇迹id:{miracle}");
        // Also covers a material that no miracle makes, whose id is 0; without a row the window is
        // hidden and no picture is set.
        if (!TableDataMgr.TryGetSingleItemUpgradeTableData(miracle, out ItemUpgradeTableData? row))
        {
            UIMgr.HideUI(this);
            return;
        }

        imgBranchMiracleLvMax.Sprite = Icon(TableDataMgr.GetFirstRuinsMiracleObjectByType(row.outputSource));
        imgMiracleStar0.Sprite = imgMiracleStar0Block3.Sprite = Icon(miracle);
        // Ids count up from the miracle's type: type 4321 gives 432101 for the first picture,
        // 432102 for the second.
        for (int i = 0; i < imgSupplyIconLv.Count; i++) imgSupplyIconLv[i].Sprite = Icon(row.miracleType * 100 + i + 1);
        // The pieces show the object whose id is one below the miracle's.
        foreach (Image piece in imgBelowMiracleItemIcon) piece.Sprite = Icon(miracle - 1);
        foreach (Image supply in imgSupplyIcon) supply.Sprite = Icon(trapSupplyId);

        static Sprite? Icon(int id) => SpriteAtlasUtil.GetObjectIcon(id, false);
    }

    /// <summary>0 when no miracle makes it.</summary>
    public int GetMiracleIdByTrapSupply() => (TableDataMgr.GetAllProductionTableData().LastOrDefault(row => row.output.id == trapSupplyId)?.id ?? 0) / 100;

    void CloseSelf() =>
        panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, HideTime, true).OnUIComplete(UIMgr.HideUI<GetTrapSupplyTipUICtrl>);
}
