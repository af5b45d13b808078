namespace Ravok.Game;

/// <summary>What the launch screen says while the player waits.</summary>
public static class LaunchTexts
{
    public static string Of(LaunchProgress step) => Literal.Of(step switch
    {
        <= LaunchProgress.ShowEmergencyAnnouncement => "正在检查版本……",
        <= LaunchProgress.CheckDataVersion => "正在检查资源……",
        <= LaunchProgress.LoginPreparation => "正在准备游戏数据……",
        <= LaunchProgress.GenerateToken => "正在登录……",
        LaunchProgress.ConnectingGameServer => "正在连接服务器……",
        <= LaunchProgress.RegenerateToken => "正在登录……",
        _ => "正在唤醒你的村庄……",
    });
}
