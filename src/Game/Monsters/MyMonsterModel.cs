namespace Ravok.Game;

/// <summary>The player's collection of monsters.</summary>
public sealed class MyMonsterModel : IModel
{
    public static Action? Event_MonsterCountChange;

    /// <summary>How many merges wait.</summary>
    public static Action<int>? Event_RedDotCountChange;

    /// <summary>The strength of all monsters together.</summary>
    public static int monsterPower;

    static MyMonsterModel() => StaticState.OnReset(() =>
    {
        Event_MonsterCountChange = null;
        Event_RedDotCountChange = null;
        monsterPower = 0;
    });

    public static int GetTypeRedDotCount(int index) => 0;

    public static void CheckRedDot() => Event_RedDotCountChange?.Invoke(GetTypeRedDotCount(0));

    void IModel.Clear() => monsterPower = 0;
}
