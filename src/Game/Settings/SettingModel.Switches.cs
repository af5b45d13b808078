namespace Ravok.Game;

[Flags]
public enum SwitchSettingEnum
{
    Music = 1,
    Sound = 2,
    FrameRate = 4,
}

// The three switches and the language travel as one number: the language's row below, the switches that are on above it.
public sealed partial class SettingModel : IModel
{
    const int LanguageBits = 16;

    /// <summary>In the order of the enumeration.</summary>
    public static readonly Dictionary<SwitchSettingEnum, bool> SwitchDic = [];

    public static int SerializeSetting()
    {
        int on = 0;
        foreach ((SwitchSettingEnum name, bool value) in SwitchDic)
            if (value) on += (int)name;
        return CurrentLanguage.id | on << LanguageBits;
    }
}
