/*
 * Holds references and no logic: a tab button, label image, content object, scroll view and
 * no-data label for the player board, the same for the alliance board, and the parts around them.
 * The fields start as null!, so they must be filled from outside before anything reads them.
 */
namespace Ravok.Game;

/// <summary>The widgets of the leaderboards.</summary>
public sealed class LeaderboardView : BindableComponent
{
    [Authored] public Transform background = null!;
    [Authored] public Button closeButton = null!, selfLeaderboardLabelButton = null!, allianceLeaderboardLabelButton = null!;
    [Authored] public Image selfLeaderboardLabelImage = null!, allianceLeaderboardLabelImage = null!;
    [Authored] public SceneObject selfLeaderboardContent = null!, allianceLeaderboardContent = null!, topObject = null!;
    [Authored] public PersonalRankTopItem personalRankTopItem = null!;
    [Authored] public APScrollView leaderboardScrollView = null!, allianceLeaderboardScrollView = null!;
    [Authored] public Label selfNoDataText1 = null!, alllianceNoDataText1 = null!, allianceCountDownText = null!;
    [Authored] public Button guideButtonHigh = null!, guideButtonLow = null!;
    [Authored] public CircleImage guideButtonHighImage = null!, guideButtonLowImage = null!;
}
