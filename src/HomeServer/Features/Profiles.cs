/*
 * Takes over what a player says about himself and writes it to his card and settings. SetName and
 * SetPicture hold the limits on text, so whoever sets either should go through them.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Name, picture and settings.</summary>
sealed class Profiles : IFeature
{
    /// <summary>Well above what the game lets a player choose. A card goes to everybody, in lists of a hundred.</summary>
    const int LongestName = 100, LongestAddress = 1000;

    /// <summary>
    /// A name that is too long or holds a control character is ignored, and the old one stays.
    /// </summary>
    public static void SetName(Player player, string name)
    {
        if (name.Length <= LongestName && !name.Any(char.IsControl)) player.Card.Nickname = name;
    }

    /// <summary>
    /// Unlike a name, an address that is too long doesn't leave the old one: it empties the
    /// picture.
    /// </summary>
    public static void SetPicture(Player player, string address) => player.Card.Avatar = address.Length <= LongestAddress ? address : "";

    public void Register(CommandTable on)
    {
        on.Report(UpdateGameSetting, (Player player, Network.UpdateGameSettingEvent update) => player.Setting.Switch = update.Switch);
        on.Report(UpdateNickname, (Player player, Network.UpdateNicknameEvent update) =>
        {
            SetName(player, update.Nickname);
            player.Card.ModifyNicknameCount++;
            player.PayDiamonds(update.Diamond);
        });
        on.Report(UpdateAvatar, (Player player, Network.UpdateAvatarEvent update) =>
        {
            player.Card.CurrentAvatar = update.CurrentAvatarId;
            // An address counts only with the id 0; with any other id the stored address stays as
            // it was.
            if (update.CurrentAvatarId == 0) SetPicture(player, update.Avatar);
        });
    }
}
