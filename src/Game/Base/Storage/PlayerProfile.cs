using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ravok.Game;

/// <summary>
/// Small encrypted values that survive a restart, one per device or one per account. Each value carries its own key, so that an entry
/// copied under another name is refused.
/// </summary>
public static partial class PlayerProfile
{
    /// <summary>Encrypted and written as Base64. The fixed start vector gives a key always the same text, which is how an entry is found again.</summary>
    public static string EncryptString(string stringToEncrypt)
    {
        using DES des = DES.Create();
        des.Key = Encoding.UTF8.GetBytes(GameConfig.Config.preferencesKey);
        return Convert.ToBase64String(des.EncryptCbc(Encoding.UTF8.GetBytes(stringToEncrypt), Encoding.UTF8.GetBytes(GameConfig.Config.preferencesVector)));
    }

    public static string DecryptString(string stringToDecrypt)
    {
        using DES des = DES.Create();
        des.Key = Encoding.UTF8.GetBytes(GameConfig.Config.preferencesKey);
        return Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromBase64String(stringToDecrypt), Encoding.UTF8.GetBytes(GameConfig.Config.preferencesVector)));
    }

    public static string CombineEncryptKeyAndValue(string key, string val) => EncryptString(key + "@" + val);

    /// <summary>The key part and the value part of a stored value; null for an empty or damaged text.</summary>
    public static (string Key, string Value)? SplitDecryptKeyAndValue(string encryptString)
    {
        if (encryptString.Length == 0) return null;
        string text;
        try
        {
            text = DecryptString(encryptString);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return null;
        }

        int at = text.IndexOf('@');
        return at < 0 ? null : (text[..at], text[(at + 1)..]);
    }

    public static bool HasKey(string key) => Preferences.Has(EncryptString(key));

    public static void DeleteKey(string key)
    {
        Preferences.Delete(EncryptString(key));
        Preferences.Save();
    }

    public static void SaveStringValue(string key, string finalValue)
    {
        Preferences.SetString(EncryptString(key), CombineEncryptKeyAndValue(key, finalValue));
        Preferences.Save();
    }

    public static void SaveIntValue(string key, int finalValue) => SaveStringValue(key, finalValue.ToString(CultureInfo.InvariantCulture));

    public static void SaveLongValue(string key, long finalValue) => SaveStringValue(key, finalValue.ToString(CultureInfo.InvariantCulture));

    public static void SaveBoolValue(string key, bool finalValue) => SaveIntValue(key, finalValue ? 1 : 0);

    /// <summary>Empty when there is no such entry or it was written under another key.</summary>
    public static string LoadStringValue(string key) =>
        SplitDecryptKeyAndValue(Preferences.GetString(EncryptString(key))) is var (storedKey, value) && storedKey == key ? value : "";

    /// <summary>A missing or unreadable entry is written with the default.</summary>
    public static int LoadIntValue(string key, int defaultValue)
    {
        if (int.TryParse(LoadStringValue(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)) return value;
        SaveIntValue(key, defaultValue);
        return defaultValue;
    }

    /// <inheritdoc cref="LoadIntValue"/>
    public static long LoadLongValue(string key, long defaultValue)
    {
        if (long.TryParse(LoadStringValue(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value)) return value;
        SaveLongValue(key, defaultValue);
        return defaultValue;
    }

    /// <inheritdoc cref="LoadIntValue"/>
    public static bool LoadBoolValue(string key, bool defaultValue) => LoadIntValue(key, defaultValue ? 1 : 0) == 1;

    /// <summary>The key of an account's own entry.</summary>
    public static string GetHaveAccountKey(HaveAccountKey key) => $"{key}_{PlayerModel.AccountData.userId.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Deletes every entry of the current account; the device's entries and other accounts' stay.</summary>
    public static void DeleteAccountAssociation()
    {
        foreach (HaveAccountKey name in Enum.GetValues<HaveAccountKey>())
        {
            string key = GetHaveAccountKey(name);
            if (HasKey(key)) DeleteKey(key);
        }
    }
}
