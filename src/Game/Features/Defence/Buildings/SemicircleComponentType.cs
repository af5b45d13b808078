namespace Ravok.Game;

/// <summary>What can be done with an object of the defence base; each is a button.</summary>
[Flags]
public enum SemicircleComponentType
{
    Null = 0,
    Detail = 1,
    RequestAssistance = 2,
    RecruitDetail = 4,
    LineUp = 8,

    /// <summary>Or the shop.</summary>
    EnterGuild = 16,
    Upgrade = 32,
    RepairRuins = 64,
    RedeployOne = 128,
    RedeployAll = 256,
}
