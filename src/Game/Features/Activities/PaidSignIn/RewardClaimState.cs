namespace Ravok.Game;

/// <summary>How one gift of the paid sign-in stands.</summary>
public enum RewardClaimState
{
    Locked,
    UnlockCanClaim,
    UnlockClaimed,
    UnlockMissed,
    UnlockFutureClaim,
}
