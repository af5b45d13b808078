namespace Ravok.Game;

/// <summary>Takes part in a logout.</summary>
public interface ILogout
{
    void Logout();
}

/// <summary>Tells the registered listeners of a logout, in the order in which they registered.</summary>
public static class LogoutMgr
{
    static readonly List<ILogout> logoutList = [];

    static LogoutMgr() => StaticState.OnReset(logoutList.Clear);

    public static void RegisterLogout(ILogout target)
    {
        if (logoutList.Contains(target))
        {
            Log.Error("重复注册ILogout接口，请检查");
            return;
        }

        logoutList.Add(target);
    }

    public static void Logout()
    {
        foreach (ILogout target in logoutList.ToArray()) Guard.Run(target.Logout);
    }
}
