/*
 * Sends the typed gift code to the web server and hands over the reward that comes back. A click
 * posts the code and sets a flag that blocks further posts; the response handler clears it,
 * reports the outcome to analytics and shows a refusal if nothing was granted. Unlike the phone
 * panel, request and answer are protobuf bytes, not JSON.
 */
using Google.Protobuf;
using static Network.UseRedemptionCodeResponse.Types;

namespace Ravok.Game;

/// <summary>Trades a gift code for its reward.</summary>
public sealed class RedeemCodePanel : CustomizeActivityPanel
{
    public const int TextEmpty = 201000017, EventRedeemed = 12001;
    const int TextRefused = 210000069;

    [Authored] public Button exchangeButton = null!;
    [Authored] public InputField inputField = null!;

    /// <summary>A second click would be told that the code is used.</summary>
    bool asking;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        inputField.Text = "";
        inputField.Unfocus();
    }

    protected override void OnCreated() => exchangeButton.Clicked += OnExchangeButtonClick;

    void OnExchangeButtonClick()
    {
        if (inputField.Text == "")
        {
            Toast.Say(TextEmpty);
        }
        else if (!asking)
        {
            asking = true;
            ActivityUtil.Post("/api/v1/tool/use-redemption-code",
                new Network.UseRedemptionCodeEvent { Code = inputField.Text }.ToByteArray(), ResponseExchange);
        }
    }

    void ResponseExchange(WebRequestUtil.ResponeData response)
    {
        // Cleared before the answer is read, so a failed request or an exception while parsing
        // cannot leave the button dead.
        asking = false;
        Network.UseRedemptionCodeResponse? answer = response.succeed ? Network.UseRedemptionCodeResponse.Parser.ParseFrom(response.bytes ?? []) : null;
        // Receive runs only on a Success code, and a Success without a reward still counts as not
        // redeemed.
        bool redeemed = answer?.Code == Code.Success && ActivityUtil.Receive(answer.Reward);
        GameAnalysisMgr.GameAnalysisMethod(EventRedeemed, redeemed ? "True" : "false");
        if (redeemed) return;
        Toast.Say(TextRefused);
        // The player has already read one common text; the cases only tell the log why. Null means
        // that the request itself failed, and codes not listed leave no entry.
        switch (answer?.Code)
        {
            case null: Log.Error($"兑换码交互失败{response.text}"); break;
            case Code.RedemptionCodeNotExist: Log.Info("兑换码不存在"); break;
            case Code.RedemptionCodeReceived: Log.Info("已经领取过兑换码奖励了"); break;
            case Code.RedemptionCodeUsed: Log.Info("兑换码已经被使用"); break;
        }
    }
}
