/*
 * Shows the player's diamonds and leads to the gem shop. Initialize only wires the bar up; the
 * first amount appears with Refresh or a change event, and later changes count up or down in the
 * base class.
 */
namespace Ravok.Game;

public sealed class DiamondBarComponent : BaseBarComponent
{
    const int TextOpensAtLevel = 201000018;
    const int ShopLevel = 2;

    protected override bool Sparkles => true;

    protected override SoundDataEnum LandingSound => SoundDataEnum.sfx_ui_get_gem;

    public override void Initialize()
    {
        InitAwake();
        barEnum = SuppliesBarEnum.DiamondBar;
        fillArea.Object.Active = false;
        tipButton.Interactable = false;
        PlayerModel.GameData.Event_OnDiamondChanged += _ => SetValueWithAnimation(PlayerModel.GameData.Diamond, CountTime);
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentDiamondBar = this;
        // Counting starts from the number shown now; the other branch also forgets rewards in
        // flight.
        if (isPlayValueChangeAnim) SetValueWithAnimation(PlayerModel.GameData.Diamond, CountTime);
        else SetValueWithoutAnimation(PlayerModel.GameData.Diamond);
    }

    public override void OnAddButtonClick()
    {
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        // At level 1 the click only says that level 2 is needed.
        if (PlayerModel.GameData.Level >= ShopLevel) GemShopUI.ShowGemShopUI();
        else Toast.Say(TextOpensAtLevel, ShopLevel);
    }
}
