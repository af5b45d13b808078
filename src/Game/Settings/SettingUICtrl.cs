namespace Ravok.Game;

/// <summary>What the player can choose: name, picture, sound, language.</summary>
public sealed partial class SettingUICtrl : UIBase;
