namespace Ravok.Game;

/// <summary>One switch of the settings, with its name.</summary>
public sealed class SettingComponentItem : BindableComponent
{
    [Authored] public Label desText = null!;
    [Authored] public SwitchButton switchButton = null!;
    [Authored] public SwitchSettingEnum setChangeEnum;

    /// <summary>Shows what the player has chosen so far.</summary>
    public void Init()
    {
        switchButton.InitState(SettingModel.SwitchDic.GetValueOrDefault(setChangeEnum));
        desText.SetText(setChangeEnum switch
        {
            SwitchSettingEnum.Music => 210000005,
            SwitchSettingEnum.Sound => 210000006,
            _ => 210000077,
        });
    }

    protected override void OnCreated() => switchButton.Event_SwitchButtonClick += Event_SwitchButtonClickHandler;

    void Event_SwitchButtonClickHandler(bool on)
    {
        SettingModel.UpdateSwitch(setChangeEnum, on);
        SettingModel.SendSetting();
    }
}
