using System.Numerics;

namespace Ravok.Game;

/// <summary>What the simulation asks of the game.</summary>
sealed class BattleHost : IBattleHost
{
    /// <summary>Creatures stand on their zero point; shots aim at a share of this.</summary>
    public static readonly Vector3 BodyHeight = new(0, 1.4f, 0);

    public long Ticks => BattleClock.Ticks;

    public float TimeScale => BattleSystem.Speed;

    public Vector3 GetMapObjectOffset(int id) => BodyHeight;

    public void PlayAttackingSoundEffect(int id) => FightingSystem.PlayAttackingSoundEffect(id);

    public void GameAnalysisMethod(int eventId, int value) => GameAnalysisMgr.GameAnalysisMethod(eventId, value);

    public void Log(string text) => Engine.Log.Info(text);

    public void LogError(string text) => Engine.Log.Error(text);
}
