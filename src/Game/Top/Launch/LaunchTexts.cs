/*
 * Maps a launch step to a status line by upper bounds tested from top to bottom, so the arms must
 * stay in the order of the enum, or an earlier one would swallow later steps.
 */
namespace Ravok.Game;

/// <summary>What the launch screen says while the player waits.</summary>
public static class LaunchTexts
{
    public static string Of(LaunchProgress step) => step switch
    {
        <= LaunchProgress.ShowEmergencyAnnouncement => Literal.Of("正在检查版本……"),
        <= LaunchProgress.CheckDataVersion => Literal.Of("正在检查资源……"),
        <= LaunchProgress.LoginPreparation => Literal.Of("正在准备游戏数据……"),
        <= LaunchProgress.GenerateToken => Literal.Of("正在登录……"),
        LaunchProgress.ConnectingGameServer => Literal.Of("正在连接服务器……"),
        <= LaunchProgress.RegenerateToken => Literal.Of("正在登录……"),
        _ => Literal.Of("正在唤醒你的村子……"),
    };
}
