/*
 * Takes a connection from a token to a player and then sends that player's state. Enter and
 * EnterChat check the token and tie the player to the connection, one for the game and one for the
 * chat. Once that is done, GetGameInfo leads to Village, which starts the visit and has Records
 * gather the board, belongings and battles into one response.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>From the token to the whole village.</summary>
sealed class Login : IFeature
{
    /// <summary>
    /// The two logins are greetings because they start without a player: their handlers get the
    /// world and the bare connection, and set the player themselves.
    /// </summary>
    public void Register(CommandTable on)
    {
        on.Greet<Network.TokenLoginEvent>(Cmd.LoginCmd.TokenLoginRequest, Enter);
        on.Greet<Network.ChatLoginEvent>(Cmd.ChatCmd.ChatLogin, EnterChat);
        on.Ask(GetSaveIndex, player => new Network.GetSaveIndexResponse { SaveIndex = player.SaveIndex, CumulativeOnlineTime = player.OnlineSeconds });
        on.Ask(GetGameInfo, Village);
        on.Look(Cmd.LoginCmd.GetBindPlatformDataRequest, player => new Network.GetBindPlatTypeDataResponse { Data = Accounts.BoundPlatforms(player) });
    }

    static Network.TokenLoginResponse Enter(World world, Connection peer, Network.TokenLoginEvent login)
    {
        if (world.Players.Login(login.UserId, login.Token) is not { } player)
            return new() { Code = Network.TokenLoginResponse.Types.Code.TokenExpired };

        // What another device still has stored must not be replayed over what happened since.
        string device = player.Key.DeviceIdentity;
        // The former identity has to be read before this line, since the answer compares the two.
        player.Key.DeviceIdentity = login.Identity;
        peer.Player = player;
        player.Enter(peer);
        // An account with no device on record counts as the same device. With "a" on record, a
        // login from "b" gives false.
        return new() { IsSameDevice = device == "" || device == login.Identity };
    }

    static Network.ChatLoginResponse? EnterChat(World world, Connection peer, Network.ChatLoginEvent login)
    {
        // A failed login leaves the connection without a player; it is then closed, and the
        // response is empty.
        peer.Player = world.Players.Login(login.UserId, login.Token);
        if (peer.Player is null) peer.Close();
        else peer.Player.EnterChat(peer);
        return peer.Player is null ? new() : Chats.Entered(peer.Player);
    }

    static Network.GetLoginDataResponse Village(Player player)
    {
        // Comes before the records are gathered, so that they show what the visit's start has
        // changed.
        player.StartVisit();
        return Records(player);
    }

    static Network.GetLoginDataResponse Records(Player player)
    {
        Data.GridData grid = new() { UnlockProgress = player.Land };
        foreach ((int number, Data.GridInfo cell) in player.Board.Cells) grid.Grid[(uint)number] = cell;
        MapRawData layout = player.World.Village;
        // A market at level 0 and a setting whose switch is 0 are left out as null, not sent as
        // empty records.
        return new()
        {
            Base = player.Card,
            Game = new Data.GameData
            {
                Camp = new Data.CampData
                {
                    MapSize = new Data.MapSize { Width = (uint)layout.width, Height = (uint)layout.height },
                    GridData = grid,
                    AirStorage = player.BallRecords,
                    FlyObject = player.Flights,
                    PlunderWarehouse = player.ChestRecords,
                    Market = player.Market is { Level: > 0 } market ? market : null,
                },
                Monster = player.MonsterRecords,
                Tutorial = player.Tutorial,
                Setting = player.Setting is { Switch: > 0 } setting ? setting : null,
                Sign = player.HandbookRecords,
                Shop = player.Shop,
                LevelGlory = player.Glory,
                SaveIndex = player.SaveIndex,
                Material = player.Material,
                Task = player.Tasks,
                Extend = player.Extend,
                SignIn = player.SignIn,
                Explorer = player.Explorer,
                Product = player.Production,
                OutputIdx = { player.FixedOutputs },
            },
            Defensive = player.Base.WithOpenCells(),
            PvpData = player.Battles,
            Trophy = player.Battles.Trophy,
        };
    }
}
