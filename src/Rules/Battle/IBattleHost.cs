using System.Numerics;

namespace Ravok.Rules;

/// <summary>The scene in which a battle is shown. Nothing that it answers changes how the battle goes, only when and how it is seen.</summary>
public interface IBattleHost
{
    /// <summary>Real time in ticks of 100 ns, from any start, whatever the speed.</summary>
    long Ticks { get; }

    /// <summary>Steps for each 20 ms of real time: 1, 2 or 4.</summary>
    float TimeScale { get; }

    /// <summary>Where the body of such a creature is, seen from its feet.</summary>
    Vector3 GetMapObjectOffset(int id);

    void PlayAttackingSoundEffect(int id);

    void GameAnalysisMethod(int eventId, int value);

    void Log(string text);

    void LogError(string text);
}
