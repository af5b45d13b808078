namespace Ravok.Game;

/// <summary>Reacts to the loss of the game connection and to the relaunch that follows it.</summary>
public interface IManualDisconnected
{
    /// <summary>The game connection was lost or closed.</summary>
    void OnManualDisconnected();

    /// <summary>A reconnection or a logout begins.</summary>
    void OnManualStarReconnection();

    /// <summary>The relaunch has received the game data.</summary>
    void OnManualFinishReconnection();
}

/// <summary>
/// Tells the registered listeners of disconnections and reconnections, in the order in which they registered. One that fails stops nobody:
/// behind a frozen game the player has no other way out.
/// </summary>
public static class DisconnectMgr
{
    static readonly List<IManualDisconnected> manualList = [];

    static DisconnectMgr() => StaticState.OnReset(manualList.Clear);

    public static void RegisterManualDisconnect(IManualDisconnected target)
    {
        if (manualList.Contains(target))
        {
            Log.Error("重复注册IManualDisconnected接口,请检查");
            return;
        }

        manualList.Add(target);
    }

    public static void OnManualDisconnected()
    {
        foreach (IManualDisconnected target in manualList.ToArray()) Guard.Run(target.OnManualDisconnected);
    }

    public static void OnManualStarReconnection()
    {
        foreach (IManualDisconnected target in manualList.ToArray()) Guard.Run(target.OnManualStarReconnection);
    }

    public static void OnManualFinishReconnection()
    {
        foreach (IManualDisconnected target in manualList.ToArray()) Guard.Run(target.OnManualFinishReconnection);
    }
}
