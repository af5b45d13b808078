/*
 * Takes the sign-in and activity gifts, opening each window only while its red-dot count is above
 * zero, and going home in between.
 */
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    void TakeGifts()
    {
        if (HotSignInModel.RefreshHotSignInRedDot() > 0 && Press("BaseCampUI/hotSignInButton")) Collect("signInButton", "sign in");
        GoHome();
        if (CustomizeActivityModel.GetCustomizeActivityRedDotCount() > 0 && Press("BaseCampUI/customizeActivityButton"))
            Collect("normalGloryButton", "take a level's gift");
    }
}
