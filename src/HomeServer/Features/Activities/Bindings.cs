/*
 * Offers the binding gift until it has been received and grants it once a platform is bound; a
 * time of 0 in the kept record means not yet received.
 */
namespace Ravok.HomeServer;

/// <summary>The gift for binding an outside account. It is offered to games from a store; others have no such accounts.</summary>
sealed class Bindings : IFeature
{
    static readonly Kept<Saved.Moment> thanked = new("binding-gift");

    public static Network.TableCustomActivityItem? Offer(Player player) =>
        thanked.Peek(player).Time == 0 && (player.Account.Channel != 0 || Accounts.BoundPlatforms(player) != 0) && RowOf(player) is { } row
            ? new() { Type = Config.TableCustomActivityType.Bind, Id = (uint)row.id }
            : null;

    public void Register(CommandTable on) => on.Ask(Cmd.CustomCmd.ReceivedBindActivityReward, player =>
    {
        // An offer can also go to a player who has bound nothing yet, so the binding is checked
        // separately. A non-null offer proves that the row exists.
        if (Offer(player) is null || Accounts.BoundPlatforms(player) == 0) return null;
        thanked.Of(player).Time = player.World.Now;
        return new Network.CommonRewardResponse { Reward = player.Grant(RowOf(player)!.reward ?? []) };
    });

    static CustomActivityTableData? RowOf(Player player) =>
        player.World.Tables.All<CustomActivityTableData>().FirstOrDefault(row => row.activityType == (int)Config.TableCustomActivityType.Bind);
}
