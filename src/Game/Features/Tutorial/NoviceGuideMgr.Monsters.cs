namespace Ravok.Game;

// The lesson on merging five creatures.
public sealed partial class NoviceGuideMgr
{
    /// <summary>The collection has slid into view.</summary>
    public void TryTriggerMonsterFiveMergeGuide() { }

    /// <summary>The player has merged a level of the collection.</summary>
    public void MonsterFiveMergeOperation() { }
}
