namespace Ravok.Game;

/// <summary>A small form for a gift code, to lay over another window. It only counts its use; <see cref="RedeemCodePanel"/> redeems.</summary>
public sealed class ExchangeCodeSubUI : BindableComponent
{
    [Authored] public InputField exchangeCodeInputField = null!;
    [Authored] public Button closeButton = null!, confirmExchangeCodeButton = null!;

    protected override void OnCreated()
    {
        closeButton.Clicked += () => Transform.PlayUIAnimation(UIAnimationEnum.Hide);
        confirmExchangeCodeButton.Clicked += () =>
        {
            if (exchangeCodeInputField.Text == "") Toast.Say(RedeemCodePanel.TextEmpty);
            else GameAnalysisMgr.GameAnalysisMethod(RedeemCodePanel.EventRedeemed);
        };
    }
}
