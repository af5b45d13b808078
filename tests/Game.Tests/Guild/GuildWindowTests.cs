/*
 * Checks three rules of the guild window without starting a game: which buttons the member menu
 * offers, how members are sorted, and how a ranking row is written as JSON.
 */
using Ravok.Game;
using static Config.PositionId;

namespace Ravok.GameTests;

public sealed class GuildWindowTests
{
    /// <summary>
    /// The order of the buttons counts as well, since the names are joined into one string. Friend
    /// is offered only to those who are not friends yet.
    /// </summary>
    [Theory]
    [InlineData(President, VicePresident, false, "Leader DemoteMember Elder Elite Friend View Remove")]
    [InlineData(President, Nil, true, "Leader ViceLeader Elder Elite View Remove")]
    [InlineData(VicePresident, President, false, "Friend View")]
    [InlineData(VicePresident, VicePresident, false, "Elder Elite Friend View Remove")]
    [InlineData(VicePresident, Elite, true, "Elder DemoteMember View Remove")]
    [InlineData(Elder, Nil, false, "Friend View")]
    public void The_member_menu_offers_what_the_position_allows(Config.PositionId own, Config.PositionId target, bool isFriend, string buttons) =>
        Assert.Equal(buttons, string.Join(' ', UnionInfoPreviewCtrl.OptionsFor(own, target, isFriend)).Replace("Btn", ""));

    [Fact]
    public void Members_stand_by_presence_then_position_then_trophies_and_else_as_they_came()
    {
        (bool Online, Config.PositionId Position, uint Trophies)[] members =
            [(false, (Config.PositionId)7, 900), (false, Elder, 5), (false, Nil, 800), (false, Elder, 5), (false, Elder, 6),
                (false, President, 0), (true, Nil, 0)];
        // The index of a member becomes the user id, so the expected ids tell where each one stood
        // before sorting.
        Data.GuildData record = new();
        foreach ((int id, var member) in members.Index())
            record.PlayerList.Add(new Data.GuildPlayerItem
            {
                PlayerData = new() { UserId = (uint)id, IsOnline = member.Online },
                MemberBaseData = new() { Position = member.Position, Trophy = member.Trophies },
            });
        // 6 is online and leads despite having no trophies; then come 5 as president and the
        // elders, 4 with 6 trophies before 1 and 3 with 5. Those two are equal and must keep their
        // order, so the sort has to be stable. 0 has the most trophies but the lowest position.
        Assert.Equal([6u, 5, 4, 1, 3, 2, 0], UnionData.Factory.ConstructData(record).PlayerList.Select(member => member.PlayerData.UserId));
    }

    /// <summary>
    /// The misspelt key is the one that is read, while failedTaskCount is skipped even though its
    /// value is an array. Absent fields are written as null or 0.
    /// </summary>
    [Fact]
    public void A_row_of_the_task_ranking_keeps_its_keys_and_their_order() => Assert.Equal(
        """{"uid":0,"rank":2,"name":null,"office":null,"score":0,"doneTaskCount":0,"cancelTaskCount":0,"failderTaskCount":3}""",
        JsonHelper.ToJson(JsonHelper.FromJson<GuildTaskPersonalScoreRankData>("""{"failderTaskCount":3,"failedTaskCount":[9],"rank":2}""")));
}
