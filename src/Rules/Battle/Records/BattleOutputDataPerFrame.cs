namespace Ravok.Rules;

/// <summary>What one step tells the scene, each list in the order in which it happened.</summary>
public sealed class BattleOutputDataPerFrame
{
    public bool isEnd;

    /// <summary>Units that entered the field: deployed, summoned, split or revived.</summary>
    public readonly List<LogicMapObject> addAttackerUnits = [], addDefenderUnits = [];

    public readonly List<(LogicMapObject Unit, StatusName From, StatusName To)> statusChangedUnits = [];
    public readonly List<LogicBulletBase> addBullets = [];
    public readonly List<LogicSkillBase> addSkills = [];

    /// <summary>Units that changed sides, with the index that each had before.</summary>
    public readonly Dictionary<LogicMapObject, int> squadChangedUnits = [];

    public void Clear()
    {
        isEnd = false;
        addAttackerUnits.Clear();
        addDefenderUnits.Clear();
        statusChangedUnits.Clear();
        addBullets.Clear();
        addSkills.Clear();
        squadChangedUnits.Clear();
    }
}
