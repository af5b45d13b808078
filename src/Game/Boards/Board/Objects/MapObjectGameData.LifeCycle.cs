namespace Ravok.Game;

// Countdowns run only while the object stands on the board that the player sees; their ends outlive every pause.
public sealed partial class MapObjectGameData
{
    public void EnableGameData()
    {
        if (CanClick) StartClickOutputTurnOnTheTimer();
        if (CanSurvivalTime) StartSurvivalTurnOnTheTimer();
        if (IsCanFixOutFromDefensive) StartFixedOutPutTurnOnTheTimer();
        if (CanCollect) StartCollectTurnOnTheTimer();
    }

    public void DisableGameData()
    {
        shield = 0;
        if (CanSurvivalTime) StopSurvivalTimer();
        if (CanClick) StopClickOutTimer();
        if (CanCollect) StopCollectTimer();
        if (!IsCanFixOutFromDefensive) return;
        StopFixedOutPutTimer();
        Event_FixedOutPutTimerOver = null;
    }

    /// <summary>Nothing dies in the player's hand.</summary>
    public void FreezeGameData() => StopSurvivalTimer();

    public void UnfreezeGameData() => RecoverSurvivalTimer();

    public void ClearGameData() => shield = 0;

    public void ClearAttackData() => shield = 0;
}
