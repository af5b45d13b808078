using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Name, picture and settings.</summary>
sealed class Profiles : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(UpdateGameSetting, (Player player, Network.UpdateGameSettingEvent update) => player.Setting.Switch = update.Switch);
        on.Report(UpdateNickname, (Player player, Network.UpdateNicknameEvent update) =>
        {
            player.Card.Nickname = update.Nickname;
            player.Card.ModifyNicknameCount++;
            player.PayDiamonds(update.Diamond);
        });
        on.Report(UpdateAvatar, (Player player, Network.UpdateAvatarEvent update) =>
        {
            player.Card.CurrentAvatar = update.CurrentAvatarId;
            if (update.CurrentAvatarId == 0) player.Card.Avatar = update.Avatar;
        });
    }
}
