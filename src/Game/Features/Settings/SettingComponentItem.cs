/*
 * Ties one switch button to the setting named by setChangeEnum. SettingUICtrl calls Init at each
 * show, and a click goes through SettingModel to the device and the server.
 */
namespace Ravok.Game;

/// <summary>One switch of the settings, with its name.</summary>
public sealed class SettingComponentItem : BindableComponent
{
    const int TextMusic = 210000005, TextSound = 210000006, TextSmoothMotion = 210000077;

    [Authored] public Label desText = null!;
    [Authored] public SwitchButton switchButton = null!;
    [Authored] public SwitchSettingEnum setChangeEnum;

    /// <summary>Shows what the player has chosen so far.</summary>
    public void Init()
    {
        // A setting missing from the dictionary shows as off.
        switchButton.InitState(SettingModel.SwitchDic.GetValueOrDefault(setChangeEnum));
        desText.SetText(setChangeEnum switch
        {
            SwitchSettingEnum.Music => TextMusic,
            SwitchSettingEnum.Sound => TextSound,
            _ => TextSmoothMotion,
        });
    }

    protected override void OnCreated() => switchButton.Event_SwitchButtonClick += Event_SwitchButtonClickHandler;

    void Event_SwitchButtonClickHandler(bool on)
    {
        // Must precede SendSetting, which packs the current switches: with only Music off they
        // make 6, shifted above the language id.
        SettingModel.UpdateSwitch(setChangeEnum, on);
        SettingModel.SendSetting();
    }
}
