namespace Ravok.Game;

/// <summary>How much the player has of what a branch miracle makes; it leads to the bag.</summary>
public sealed class BranchOutputBar : BindableComponent
{
    [Authored] public Button button = null!;
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!;

    /// <summary>Where what is collected lands.</summary>
    [Authored] public Transform iconCentrePos = null!;

    Data.Variable outputVariable;
    int currentValue;
    Tween? counting;

    int Owned => ComUtil.GetSuppliesValue(outputVariable);

    public void RefreshOutputBar(int variable)
    {
        counting?.Kill();
        Object.Active = ComUtil.IsSupplies(variable);
        if (!Object.Active) return;
        outputVariable = (Data.Variable)variable;
        icon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(variable);
        Show(Owned);
    }

    /// <summary>An icon has landed. The first one sets the number counting, and what came meanwhile is added at the end.</summary>
    public void SetSuppliesUIEffect()
    {
        BaseBarComponent.Bounce(icon.Transform);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_coin);
        if (counting is { IsAlive: true }) return;
        VFXMgr.PlayJinbixing(iconCentrePos);
        counting = Tweens.To(() => currentValue, Show, Owned, BaseBarComponent.CountTime).SetEase(Ease.Linear).OnComplete(() => Show(Owned));
    }

    protected override void OnCreated()
    {
        button.Clicked += () => UIMgr.ShowUI<BagUICtrl>();
        PlayerModel.GameData.Event_OnCommonMaterialChanged += MaterialChangedHandler;
    }

    protected override void OnDestroyed() => PlayerModel.GameData.Event_OnCommonMaterialChanged -= MaterialChangedHandler;

    void MaterialChangedHandler(Data.Variable variable, int change)
    {
        if (change < 0 && variable == outputVariable) RefreshOutputBar((int)variable);
    }

    void Show(int value) => countText.Text = $"{currentValue = value}";
}
