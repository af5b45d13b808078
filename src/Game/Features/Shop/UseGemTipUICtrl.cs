/*
 * Asks for consent to spend diamonds and reports it through Event_InteractionComplete; it spends
 * nothing itself. OnShow clears that event, so a caller has to subscribe after showing the window,
 * or its handler is dropped.
 */
namespace Ravok.Game;

/// <summary>Asks before diamonds are spent.</summary>
public sealed class UseGemTipUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, describe = null!, toggleText = null!, closeButtonText = null!, buyButtonText = null!;
    [Authored] public Toggle toggle = null!;
    [Authored] public Button closeButton = null!, buyButton = null!;

    /// <summary>Whether the player has the diamonds, and what the caller passed; forgotten at each showing.</summary>
    public Action<bool, object?>? Event_InteractionComplete;

    Article cost = new();
    object? parameter;

    public override void OnCreate()
    {
        titleText.SetText(201000061);
        toggleText.SetText(201000063);
        closeButtonText.SetText(201000064);
        // Reset before the handler is attached, so the reset itself does not write to USEGEM_TIP.
        // Later changes are written at once, even if the player then closes without buying.
        toggle.IsOn = false;
        toggle.Changed += on => ComUtil.USEGEM_TIP = on;
        closeButton.Clicked += UIMgr.HideUI<UseGemTipUICtrl>;
        buyButton.Clicked += () =>
        {
            UIMgr.HideUI<UseGemTipUICtrl>();
            // A player who is short still gets an answer, with false; the caller has to handle it.
            // Closing by the other button raises nothing.
            Event_InteractionComplete?.Invoke(ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, cost.count), parameter);
        };
    }

    /// <param name="param">The cost, and a value for the answer.</param>
    public override void OnShow(object?[] param)
    {
        Event_InteractionComplete = null;
        cost = (Article)param[0]!;
        parameter = param[1];
        describe.Text = string.Format(L10Mgr.GetText(201000062), cost.count);
        TextColorMgr.RefreshText(buyButtonText, Data.Variable.Diamond, cost.count);
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
    }
}
