namespace Ravok.Game;

/// <summary>The player's collection of monsters.</summary>
public sealed class MyMonsterModel : IModel
{
    public static Action? Event_MonsterCountChange;

    /// <summary>How many merges wait.</summary>
    public static Action<int>? Event_RedDotCountChange;

    /// <summary>The strength of all monsters together.</summary>
    public static int monsterPower;

    /// <summary>All merges of one request draw from it.</summary>
    public static GoRandom.Random MergeRandom = GoRandom.Random.New(0);

    static MyMonsterModel() => StaticState.OnReset(() =>
    {
        Event_MonsterCountChange = null;
        Event_RedDotCountChange = null;
        monsterPower = 0;
    });

    public static int GetTypeRedDotCount(int index) => 0;

    public static void CheckRedDot() => Event_RedDotCountChange?.Invoke(GetTypeRedDotCount(0));

    /// <summary>The monster will not arrive at its nest.</summary>
    public static void RemoveMonsterFromMovingToNestList(MapObject monster) { }

    void IModel.Clear() => monsterPower = 0;
}
