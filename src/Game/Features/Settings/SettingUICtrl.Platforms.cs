/*
 * Shows or hides the platform buttons and passes their clicks to a PlatformBinding. That object is
 * made at the first click and reused until OnShow drops it, so its check for a login under way
 * spans clicks within one showing.
 */
namespace Ravok.Game;

// The account can be bound to one of an outside platform, where the platforms' own logins exist.
public sealed partial class SettingUICtrl
{
    PlatformBinding? binding;

    void RefreshPlatform() => RefreshPlatform(false, false, false);

    void RefreshPlatform(bool facebook, bool google, bool apple)
    {
        view.bindAccountText.Object.Active = facebook || google || apple;
        view.facebookButton.Object.Active = facebook;
        view.googleButton.Object.Active = google;
        view.appleButton.Object.Active = apple;
    }

    void OnFackbookButtonClick() => ThirdPartyLogin(Data.PlatformType.Facebook);

    void OnGoogleButtonClick() => ThirdPartyLogin(Data.PlatformType.Google);

    void OnAppleButtonClick() => ThirdPartyLogin(Data.PlatformType.Apple);

    void ThirdPartyLogin(Data.PlatformType type)
    {
        // The callback runs only after the server has agreed.
        binding ??= new(() =>
        {
            RefreshPlatform();
            RefreshAvatar();
        });
        binding.ThirdPartyLogin(type);
    }
}
