namespace Ravok.Game;

public enum MergeAnimationEnum
{
    Stay = 0,
    Move = 1,
    MoveAndOffset = 2,
}

/// <summary>A merged level and the one above it, as they stand after the merge.</summary>
public sealed class MergeAnimationData
{
    public int mergeId, mergeCurrentCount;

    /// <summary>0 above the top level.</summary>
    public int mergeTagertId, mergeTagertCount;
    public MergeAnimationEnum mergeType;

    public void Init() => mergeType = mergeCurrentCount is MergeRules.NeedCount or MyMonsterModel.Five ? MergeAnimationEnum.Stay
        : mergeTagertCount != 0 ? MergeAnimationEnum.Move : MergeAnimationEnum.MoveAndOffset;
}
