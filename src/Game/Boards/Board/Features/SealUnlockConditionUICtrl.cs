/*
 * Compares the player's monster power with what a land's row demands, as a bar and as text. OnShow
 * reads the static tableData, so that must be set before the window is shown. The click handlers
 * all end in Close, which plays the hide animation, hides the window and only then runs a
 * follow-up, if there is one.
 */
namespace Ravok.Game;

/// <summary>What an advanced land still asks for.</summary>
public sealed class SealUnlockConditionUICtrl : UIBase
{
    const string TAG = "SealUnlockConditionUICtrl ------ >>>>> ";
    const int TextTitle = 222000001, TextToShop = 201000042, TextPower = 222000009, TextHow = 222000011, TextOpensAtLevel = 201000018, ShopLevel = 2;
    static readonly Vector2 wholeBar = new(354, 18);

    /// <summary>The land to tell about; set before the window opens.</summary>
    public static MapUnlockTableData tableData = null!;

    [Authored] public Transform outLine = null!;
    [Authored] public Label titleText = null!, powerSliderValueText = null!, powerDesText = null!, powerReleventText = null!, toBuyButtonText = null!;
    [Authored] public Button closeButton = null!, toBuyButton = null!;
    [Authored] public Image powerSliderValue = null!;

    static SealUnlockConditionUICtrl() => StaticState.OnReset(() => tableData = null!);

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseButtonClick;
        toBuyButton.Clicked += OnToBuyButtonClick;
    }

    public override void OnShow()
    {
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        titleText.SetText(TextTitle);
        toBuyButtonText.SetText(TextToShop);
        int power = MyMonsterModel.monsterPower, needed = tableData.monsterPower;
        // The cast keeps the fraction that integer division would drop: 150 of 300 gives 0.5 and a
        // bar 177 wide. Power beyond the need is capped at the full 354, and a need of zero counts
        // as met, which also avoids dividing by it.
        powerSliderValue.Rect.SetSize(wholeBar with { X = wholeBar.X * Math.Min(1, needed > 0 ? (float)power / needed : 1) });
        powerSliderValueText.Text = $"{power}/{needed}";
        powerDesText.Text = string.Format(L10Mgr.GetText(TextPower), needed);
        powerReleventText.SetText(TextHow);
    }

    public void OnCloseButtonClick() => Close(nameof(OnCloseButtonClick), null);

    public void OnToLevelUpButtonClick() => Close(nameof(OnToLevelUpButtonClick), null);

    public void OnPowerEnhanceButtonHandler() => Close(nameof(OnPowerEnhanceButtonHandler), null);

    /// <summary>
    /// The window closes in either case. Below level 2 a toast names the level and no follow-up is
    /// passed; from level 2 on the shop opens after the hide animation.
    /// </summary>
    void OnToBuyButtonClick()
    {
        bool open = PlayerModel.GameData.Level >= ShopLevel;
        if (!open) Toast.Say(TextOpensAtLevel, ShopLevel);
        Close(nameof(OnToBuyButtonClick), open ? () => UIMgr.ShowUI<ShopUICtrl>() : null);
    }

    void Close(string handler, Action? then)
    {
        Debug.Log(TAG + handler);
        outLine.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() =>
        {
            UIMgr.HideUI(this);
            then?.Invoke();
        });
    }
}
