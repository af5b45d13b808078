namespace Ravok.Game;

[Flags]
public enum SuppliesBarEnum
{
    None = 0,
    APBar = 1,
    GoldBar = 2,
    FightTicketBar = 4,
    BreakThroughBar = 8,
    DiamondBar = 16,
    LotteryTicketBar = 32,
}

/// <summary>One resource of the player at the top of the screen. Its number counts up or down to a new amount.</summary>
public abstract class BaseBarComponent : BindableComponent
{
    /// <summary>Seconds for counting to a new amount.</summary>
    public const float CountTime = 1.5f;

    const float SparklePause = 1;

    [Authored] public APSlider? apSlider;

    /// <summary>Holds the fill; hidden on bars without a ceiling.</summary>
    [Authored] public Transform fillArea = null!;
    [Authored] public Label countText = null!;
    [Authored] public Image icon = null!;

    /// <summary>Where rewards land.</summary>
    [Authored] public Transform iconCentrePos = null!;
    [Authored] public Button addButton = null!, tipButton = null!;

    public SuppliesBarEnum barEnum;

    /// <summary>Seconds until the next sparkle.</summary>
    public float waitTime;

    protected Tween? tween;
    protected int barValue, currentValue, maxValue, targetValue;

    /// <summary>Of rewards that still fly here. The number leaves it out.</summary>
    int onTheWay;

    /// <summary>The amount that the bar counts to.</summary>
    public int TargetValue { get => targetValue; set => SetValueWithAnimation(value, CountTime); }

    /// <summary>Sparkles when a reward lands.</summary>
    protected virtual bool Sparkles => false;

    protected virtual SoundDataEnum LandingSound => SoundDataEnum.sfx_ui_get_coin;

    /// <summary>Once, when the bars are made.</summary>
    public virtual void Initialize() { }

    /// <summary>Shows the player's amount.</summary>
    public virtual void Refresh(bool isPlayValueChangeAnim) { }

    /// <summary>A flying reward has landed.</summary>
    public virtual void SetSuppliesUIEffect()
    {
        Bounce(icon.Transform);
        SoundMgr.Instance?.Play(LandingSound);
        if (!Sparkles) return;
        if (waitTime == 0) VFXMgr.PlayJinbixing(iconCentrePos);
        waitTime = SparklePause;
    }

    /// <summary>A reward that the player has already been given sets off: it is counted when it lands.</summary>
    public void Expect(int amount)
    {
        onTheWay += amount;
        if (tween is { IsAlive: true }) SetValueWithAnimation(targetValue, CountTime);
    }

    /// <summary>The next count takes the reward in.</summary>
    public void Receive(int amount) => onTheWay = Math.Max(0, onTheWay - amount);

    /// <summary>What was flying here will never land.</summary>
    public void ForgetFlights() => onTheWay = 0;

    public virtual void Animation_RefreshCountText(int value)
    {
        countText.Text = ComUtil.ConvertIntToString_K(value);
        Fill(value);
    }

    public virtual void OnAddButtonClick() { }

    public virtual void OnTipButtonClick() { }

    public void InitAwake()
    {
        fillArea.Object.Active = true;
        addButton.Clicked += OnAddButtonClick;
        tipButton.Clicked += OnTipButtonClick;
    }

    public void SetValueWithAnimation(int targetValue, float animTime)
    {
        this.targetValue = targetValue;
        // What is on its way never takes back what is shown already.
        int end = Math.Max(targetValue - onTheWay, Math.Min(targetValue, currentValue));
        tween?.Kill();
        tween = Tweens.To(() => currentValue, value =>
        {
            if (value == currentValue) return;
            currentValue = value;
            Animation_RefreshCountText(value);
        }, end, animTime).SetEase(Ease.Linear).SetTarget(this).OnComplete(() =>
        {
            tween = null;
            Animation_RefreshCountText(end);
        });
    }

    public void SetValueWithoutAnimation(int targetValue)
    {
        tween?.Kill();
        onTheWay = 0;
        currentValue = this.targetValue = targetValue;
        Animation_RefreshCountText(targetValue);
    }

    public void InitBarData(int currentValue, int maxValue)
    {
        barValue = this.currentValue = currentValue;
        this.maxValue = maxValue;
        Fill(currentValue);
    }

    public void RefreshBarData(int currentValue, int maxValue)
    {
        this.currentValue = currentValue;
        this.maxValue = maxValue;
        Fill(currentValue);
    }

    public void RefreshBarDataWithOutAnime(int currentValue, int maxValue)
    {
        this.currentValue = currentValue;
        this.maxValue = maxValue;
        if (fillArea.Object.Active) apSlider?.SetValueWithOutAnimation(ShareOf(currentValue));
    }

    /// <summary>A second reward that lands meanwhile does not start anew.</summary>
    internal static void Bounce(Transform icon)
    {
        if (Tweens.IsTweening(icon)) return;
        icon.LocalScale = Vector3.One;
        icon.ScaleTo(1.3f, 0.02f);
        icon.ScaleTo(1, 0.1f).SetDelay(0.02f);
    }

    protected override void Update()
    {
        if (waitTime > 0) waitTime = MathF.Max(0, waitTime - Clock.Delta);
    }

    void Fill(int value)
    {
        if (apSlider != null && fillArea.Object.Active) apSlider.Value = ShareOf(value);
    }

    float ShareOf(int value) => maxValue <= 0 ? value > 0 ? 1 : 0 : Math.Clamp((float)value / maxValue, 0, 1);
}
