/*
 * Trades a word typed by a player for the gift of the matching table row, and answers with a code
 * when there is no such word, its activity is not running, or it was already used. The page
 * handler trims the word and Redeem does the rest, remembering per player and gift the run in
 * which it was last taken.
 */
using static Network.UseRedemptionCodeResponse.Types;

namespace Ravok.HomeServer;

/// <summary>Words that players trade for a gift.</summary>
sealed class GiftCodes : IBackOfficeActivity
{
    static readonly Kept<Saved.RedeemedCodes> redeemed = new("gift-codes");

    public void Register(WebPages on) => on.PostAsPlayer("/api/v1/tool/use-redemption-code", (player, request) =>
        WebReply.Message(Redeem(player, Wire.Messages.Parse<Network.UseRedemptionCodeEvent>(request.Body).Code.Trim())));

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list) =>
        list.Redemption = new() { Type = Config.BackstageCustomActivityType.Redemption };

    static Network.UseRedemptionCodeResponse Redeem(Player player, string word)
    {
        if (player.World.Tables.All<GiftCodeTableData>().FirstOrDefault(row => row.code.Equals(word, StringComparison.OrdinalIgnoreCase)) is not { } gift)
            return new() { Code = Code.RedemptionCodeNotExist };
        // A gift tied to no activity gets run id 0, so its first use blocks it for good. One tied
        // to an activity gets the id of today's run, which differs in each round, so the same word
        // works again in the next round.
        if ((gift.activity == 0 ? 0 : Run.Today(player).FirstOrDefault(run => run.Row.id == gift.activity)?.Id) is not { } runId)
            return new() { Code = Code.RedemptionCodeNotTimeRange };
        IDictionary<int, uint> runs = redeemed.Of(player).Runs;
        if (runs.TryGetValue(gift.id, out uint last) && last == runId) return new() { Code = Code.RedemptionCodeReceived };
        runs[gift.id] = runId;
        return new() { Reward = player.Grant(gift.reward) };
    }
}
