namespace Ravok.Rules;

/// <summary>What kind of battle is fought.</summary>
public enum BattleType
{
    None = 0,
    Match = 1,
    Revenge = 2,
    Display = 3,
    Fencing = 4,
    FencingReply = 5,
    Replay = 6,
}
