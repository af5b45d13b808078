namespace Ravok.HomeServer;

/// <summary>Shows one player another's two boards, and nothing of what he keeps beside them.</summary>
sealed class Visits : IFeature
{
    /// <summary>The middle of a base is open from the start; only a visitor needs to be told.</summary>
    const uint FirstBaseArea = 100;

    public void Register(CommandTable on)
    {
        on.Ask<Network.VisitFriendEvent>(Cmd.FriendCmd.VisitFriend, Show);
        on.Ask<Network.VisitFriendEvent>(Cmd.FriendCmd.DebugVisitFriend, Show);
    }

    static Network.VisitFriendResponse? Show(Player guest, Network.VisitFriendEvent visit)
    {
        if (guest.World.Players.Find(visit.UserId) is not { } host) return null;
        Data.GridData village = new() { UnlockProgress = host.Land };
        foreach ((int number, Data.GridInfo cell) in host.Board.Cells) village.Grid[(uint)number] = cell;
        Data.DefensiveGridData ground = host.Base.WithOpenCells().GridData;
        ground.UnlockFoggyId = Math.Max(ground.UnlockFoggyId, FirstBaseArea);
        MapRawData layout = guest.World.Village;
        return new()
        {
            Base = new(host.Glance.Card) { Nickname = host.Name },
            Camp = new() { MapSize = new() { Width = (uint)layout.width, Height = (uint)layout.height }, GridData = village },
            Defensive = new() { GridData = ground, BuildingData = host.Defence.BuildingData },
            Ext = new() { Guild = host.Guild?.Base },
        };
    }
}
