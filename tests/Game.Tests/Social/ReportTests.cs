/*
 * Checks that a report on a chat player which the server never answers neither keeps the link
 * window open nor adds anyone to the block list, whether the connection breaks before the report
 * or upon it.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class ReportTests : UITest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_report_that_nobody_hears_gives_the_screen_back_and_blocks_nobody(bool isCutBefore)
    {
        using Peer chat = new(request => request.cmd == (int)Cmd.ChatCmd.ChatReport ? throw new Cut([]) : Peer.Reply(request));
        GameNetMgr.Initialize();
        Loop.BeforeUpdate += GameNetMgr.Update;
        GameNetMgr.ChatNetwork.StartConnect("127.0.0.1", chat.Port);
        Until(() => GameNetMgr.ChatNetwork.client.State == SocketState.Connected && chat.Callers == 1, "connected");
        // With true the line is already closed when the report goes out; with false the peer's Cut
        // breaks it on receiving ChatReport.
        if (isCutBefore)
        {
            chat.CutAll();
            Until(() => GameNetMgr.ChatNetwork.client.State == SocketState.Closed, "cut");
            Loop.Advance(0.1f);
        }

        ChatModel.Server_ReportChatPlayer(default, new() { UserId = 7 });
        Until(() => !UIMgr.IsOpen<LinkServerUICtrl>(), "the screen is free");
        Assert.Empty(FriendModel.blackDataList);
    }
}
