namespace Ravok.Game;

/// <summary>What <see cref="UnionModel.EventSys"/> announces. Most codes come without a payload.</summary>
public enum EUnionCode
{
    UnlockOk = 0,
    CreateOk = 1,
    ExitOk = 2,

    /// <summary>With the guild's id.</summary>
    ApplyJoinOk = 3,

    /// <summary>With the <see cref="Network.JoinGuildResponse"/>.</summary>
    ApplyJoinFail = 4,
    JoinOk = 5,

    /// <inheritdoc cref="ApplyJoinFail"/>
    JoinFail = 6,

    /// <summary>With the list of guilds.</summary>
    SearchUnionOk = 7,
    ModifyUnionInfoOK = 8,
    RecruitOK = 9,
    ApplyDonateOk = 10,
    DonateOk = 11,
    DeleteDonateOk = 12,
    DonateHeroUnionDefendOK = 13,
    DonateHeroUnionCancleDefendOK = 14,
    BrodcastApplyListChange = 15,
    BroadcastMemberJoin = 16,

    /// <summary>With the member's id.</summary>
    BroadcastMemberExit = 17,
    BroadcastMemberPositionChange = 18,
    BroadcastUnionInfoChange = 19,

    /// <summary>With (whether it is the player, the member's id).</summary>
    BroadcastKictOut = 20,
}
