/*
 * Offers three platform logins while no account is bound, and a button for claiming the gift once
 * one is. Refresh picks between the two views from the data's Bound flag. Logins run through one
 * PlatformBinding, which is given the model's BindPlatform, while the claim is a request of its
 * own to the game server.
 */
namespace Ravok.Game;

/// <summary>Binds an outside account, and then hands out the gift for it.</summary>
public sealed class BindingPlatformPanel : CustomizeActivityPanel
{
    const int TextInvitation = 225000032, TextBound = 225000035;

    [Authored] public Label describe = null!;
    [Authored] public SceneObject notYieldBind = null!, hasBoundPanel = null!;
    [Authored] public Button facebookButton = null!, appleButton = null!, googleButton = null!, receiveButton = null!;
    [Authored] public RewardSlot[] rewardList = [];

    readonly PlatformBinding binding = new(CustomizeActivityModel.BindPlatform);

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        var gift = (BindingPlatformActivityData)labelData;
        // The two views exclude each other, so both are set on each refresh from the same flag.
        notYieldBind.Active = !gift.Bound;
        hasBoundPanel.Active = gift.Bound;
        describe.SetText(gift.Bound ? TextBound : TextInvitation);
        RewardSlot.Show(rewardList, gift.TableData?.reward);
    }

    protected override void OnCreated()
    {
        facebookButton.Clicked += () => binding.ThirdPartyLogin(Data.PlatformType.Facebook);
        googleButton.Clicked += () => binding.ThirdPartyLogin(Data.PlatformType.Google);
        appleButton.Clicked += () => binding.ThirdPartyLogin(Data.PlatformType.Apple);
        // A click handler cannot await, so the task is started and let go.
        receiveButton.Clicked += () => OnRecieveButtonClick().Forget();
    }

    async Task OnRecieveButtonClick()
    {
        Network.ReceivedBindActivityRewardEvent claim = new() { Id = (uint)BaseData!.Id };
        // The model hears of the claim only after a reward was really granted; on false the gift
        // is not marked as received here.
        if (await ActivityUtil.RequestReward(Cmd.CustomCmd.ReceivedBindActivityReward, claim)) CustomizeActivityModel.ReceiveReward_BindingPlatform();
    }
}
