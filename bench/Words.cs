namespace Ravok.Bench;

/// <summary>What the bench can be asked for.</summary>
static class Words
{
    public const string Known = """
        bench                                               single parts of engine and wire
        bench budgets [game|battle|server|windows|memory|sound …]
        bench boards                                        a hundred changes of board
        bench creatures                                     scrolling the list of all creatures
        bench battle [BATTLES|balance|stored]               the simulation
        bench battle-scene [BATTLES]                        battles with all that a player sees
        bench life [OPERATIONS [SEED [LEVEL|grown]]]        a village played at random
        bench neighbours [costs|matches|raids [FOLDER]]     the opponents
        bench soak|soak-game|soak-raids [FAULTS [SEED]]     the home server under faults
        """;

    /// <summary>A word among them would be taken for a number that was left out, and be noticed after minutes.</summary>
    public static bool AreNumbers(string[] words, int atMost) => words.Length <= atMost && words.All(word => int.TryParse(word, out _));
}
