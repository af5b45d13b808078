namespace Ravok.Game;

/// <summary>The widgets of the window of a branch miracle that gives by itself.</summary>
public sealed class BranchMiracleDetaiView : BindableComponent
{
    [Authored] public WidgetGroup maskCanvasGroup = null!, panelCanvasGroup = null!;
    [Authored] public WidgetRect background = null!;

    /// <summary>One of the two stands in for the miracle, in front of the shade.</summary>
    [Authored] public Image miracleIcon = null!;
    [Authored] public PuppetGraphic iconAnimation = null!;

    [Authored] public Label titleText = null!, miracleDesText = null!, expSliderText = null!;
    [Authored] public Label orderTimeText = null!, orderLeftTime = null!, receiveTipText = null!;
    [Authored] public APSlider expAPSlider = null!;
    [Authored] public ObjectGradeStar gradeStar = null!;
    [Authored] public SceneObject unLockTransform = null!, lockTransform = null!;
    [Authored] public Button closeButton = null!, helpButton = null!, treasureButton = null!, confirmButton = null!, okButton = null!, receiveButton = null!;
    [Authored] public List<OrderRewardItem> orderRewardList = [];
}

/// <summary>What a branch miracle gives by itself; a touch tells what more stars would make of it.</summary>
public sealed class OrderRewardItem : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!;
    [Authored] public Button tipButton = null!;

    int miracleId;

    public void Refresh(int miracleId, int id, float count)
    {
        this.miracleId = miracleId;
        icon.Sprite = ComUtil.IsSupplies(id) ? SpriteAtlasUtil.GetSuppliedIcon(id) : SpriteAtlasUtil.GetMapObjectSprite(id);
        countText.Text = FormattableString.Invariant($"x{count}");
    }

    protected override void OnCreated() => tipButton.Clicked += () => UIMgr.ShowUI<BranchMiracleStarsLevelRewardUICtrl>(miracleId);
}
