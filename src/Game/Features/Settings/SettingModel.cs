using System.Diagnostics.CodeAnalysis;

namespace Ravok.Game;

/// <summary>What the player chose in the settings.</summary>
public sealed partial class SettingModel
{
    static SettingModel() => StaticState.OnReset(() =>
    {
        CurrentLanguage = null;
        Event_ChangeLanguage = null;
        SwitchDic.Clear();
        bondHashSet.Clear();
        avatarDatas.Clear();
        isReceiveCommentReward = false;
    });

    /// <summary>The language of every text; the device's own until the player's choice is known.</summary>
    [AllowNull]
    public static LanguageTableData CurrentLanguage
    {
        get => field ??= L10Mgr.GetDeviceLanguageData();
        set;
    }
}
