/*
 * Draws the list of traps and the totals of their materials. A RedeployCheckItem redraws whenever
 * its Data is set and passes clicks on with itself, so the listener knows which trap is meant; a
 * RedeployMaterialCompontent is filled directly through SetItemData.
 */
namespace Ravok.Game;

/// <summary>One trap in the list of traps.</summary>
public sealed class RedeployCheckItem : APScrollViewItem
{
    [Authored] public Label titleText = null!, redeployValueText = null!, residueValueText = null!;
    [Authored] public Image icon = null!, suppliesIcon = null!, baseBackground = null!;
    [Authored] public Button redeployBtn = null!;

    public Action<RedeployCheckItem>? Event_RedeployButtonBeClicked;

    public RedeployCheckData Data
    {
        get;
        set
        {
            field = value;
            RefreshData();
        }
    } = null!;

    public void RefreshData()
    {
        int id = Data.trapTableData.id;
        // Every trap listed needs a reset cost, since its id and count are read below.
        Article cost = Data.trapTableData.resetCost!;
        baseBackground.Sprite = SpriteAtlasUtil.LoadSprite(Data.residue != 0 ? "redeploy_bg" : "redeploy_bg_1", AtlasDef.ShopBuilding);
        titleText.SetText(TableDataMgr.GetSingleMapObjectTableData(id)!.name);
        icon.Sprite = SpriteAtlasUtil.GetObjectIcon(id, false);
        suppliesIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(cost.id);
        // Shows the amount held against the price, such as 30/50. The prefix global:: is needed
        // because Data alone names this class's property.
        redeployValueText.Text = $"{ComUtil.GetSuppliesValue((global::Data.Variable)cost.id)}/{cost.count}";
        residueValueText.SetText(DefenceTexts.ChargesLeft, Data.residue, RedeployChecklistModel.ChargeCountMax);
        // Grey marks a trap with full charges, and null takes the grey off again when the item is
        // redrawn for another. Only the look changes: a click is still reported.
        redeployBtn.Get<Image>()!.Material = Data.residue >= RedeployChecklistModel.ChargeCountMax ? ComUtil.GreyMaterial : null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        redeployBtn.Clicked += () => Event_RedeployButtonBeClicked?.Invoke(this);
    }
}

/// <summary>How much of one material the player has, and how much all traps ask for.</summary>
public sealed class RedeployMaterialCompontent : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label consumeText = null!;

    public void SetItemData(Data.Variable type, int value)
    {
        // Filling the entry also makes it visible, so a caller may keep unused ones inactive.
        Object.Active = true;
        icon.Sprite = SpriteAtlasUtil.GetSuppliedIcon((int)type);
        int held = ComUtil.GetSuppliesValue(type);
        // Only a real shortage turns red: 5 held of 8 does, 8 of 8 does not.
        consumeText.Text = held < value ? $"<color=red>{held}</color>/{value}" : $"{held}/{value}";
    }
}
