/*
 * Offers one static entry point in several overloads, so a caller picks the shape of an event by
 * its argument types. An int literal such as 3 binds to the int overload, while 3f is needed for
 * the float one, because C# does not narrow a double implicitly.
 */
namespace Ravok.Game;

/// <summary>Reports what players do as numbered events.</summary>
public static class GameAnalysisMgr
{
    public static void Initialize() => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId) => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId, int value) => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId, float value) => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId, string value) => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId, string key, int value) => throw new NotImplementedException();
    public static void GameAnalysisMethod(int eventId, string key, string value) => throw new NotImplementedException();
}
