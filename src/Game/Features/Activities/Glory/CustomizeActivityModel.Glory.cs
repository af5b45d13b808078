/*
 * Holds the level gift progress that the glory windows read. Login data fills it, and an
 * activation or a claim updates it and then raises the shared change notification so that open
 * windows can redraw.
 */
namespace Ravok.Game;

// Gifts for the player's levels, on a free and on a paid track.
public sealed partial class CustomizeActivityModel
{
    /// <summary>Null between two logins.</summary>
    public static LevelGloryActivityData? LevelGloryData { get; private set; }

    public static void ActivateLevelGlory()
    {
        LevelGloryData?.Activated = true;
        OnCustomizeActivityDataChange();
    }

    public static void ReceiveReward_LevelGlory(Network.GetLevelGloryRewardResponse serverData)
    {
        // Takes the levels the server reports instead of adding to the local ones.
        LevelGloryData?.NormalReceivedLevel = (int)serverData.NormalRewardLevel;
        LevelGloryData?.AdvancedReceivedLevel = (int)serverData.AdvancedRewardLevel;
        OnCustomizeActivityDataChange();
    }

    /// <summary>
    /// Claimed means the track's last taken level is at least this one: with 5 taken, level 5 is
    /// claimed and 6 is not. Without data the comparison is false.
    /// </summary>
    public static (bool Reached, bool Claimed) GetLevelGloryRewardState(int unlockLevel, bool advanced) =>
        (PlayerModel.GameData.Level >= unlockLevel, (advanced ? LevelGloryData?.AdvancedReceivedLevel : LevelGloryData?.NormalReceivedLevel) >= unlockLevel);

    static void LoadServerData_LevelGlory(Data.LevelGloryData? glory) => LevelGloryData = List(new LevelGloryActivityData
    {
        Activated = glory?.Activation ?? false,
        NormalReceivedLevel = (int)(glory?.NormalRewardLevel ?? 0),
        AdvancedReceivedLevel = (int)(glory?.AdvancedRewardLevel ?? 0),
    });
}
