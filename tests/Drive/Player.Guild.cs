using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    [Subject("guild")]
    static JsonNode Guild() => new JsonObject
    {
        ["name"] = UnionModel.UnionData?.BaseData.Name ?? "none",
        ["announcement"] = UnionModel.UnionData?.BaseData.Announcement,
        ["emblem"] = UnionModel.UnionIcon,
        ["position"] = $"{UnionModel.SelfPositoin}",
        ["members"] = UnionModel.UnionData?.PlayerList.Count ?? 0,
        ["titled"] = UnionModel.UnionData?.PlayerList.Count(member => member.MemberBaseData.Position != Config.PositionId.Nil) ?? 0,
        ["applicants"] = UnionModel.UnionData?.ApplyList.Count ?? 0,
        ["borrowed"] = UnionModel.DonateHeroId,
        ["onGuard"] = UnionModel.IsDonateHeroStationed,
        ["freeLoans"] = UnionModel.DonateTimes,
        ["resting"] = UnionModel.FilterDonateHero(0).Count(hero => hero.DonateResetTime > TimerMgr.TimestampSecond),
    };

    /// <summary>Does what the button on the newest request of another member does.</summary>
    [Command("answer-request")]
    static void AnswerRequest() => GameNetMgr.Send<Network.GetGuildChatResponse>((int)Cmd.ChatCmd.GetGuildChat, null, history =>
    {
        Data.ChatBroadcastData card = history.responseData!.List
            .Last(said => said.Type == Data.ChatMessageType.StartDonateSoldier && said.PlayerData.UserId != UnionModel.SelfId);
        Data.DonateSoldiersBroadcastData asked = card.DonateSoldier;
        UnionModel.TryOpenDonateHero(
            new() { RecordId = asked.Id, ApplyDonatePlayer = card.PlayerData, HeroType = (int)asked.Type, UnionBuildingLevel = asked.GuildLevel });
    });

    /// <summary>Types over all that stands in a field.</summary>
    [Command("retype")]
    IEnumerable<string> Retype(string path, string text)
    {
        (Find(path)?.Get<InputField>() ?? throw new LineFailed($"{path} is no field")).Text = "";
        return Click(path).Concat(Type(text));
    }

    /// <summary>Taps the guild post of the base in view.</summary>
    [Command("click-post")]
    IEnumerable<string> ClickPost()
    {
        Rules.Point cell = ((DefensiveSceneLoader)GameMgr.defensiveSceneLoader).Union!.StaticPos;
        GameDoor.ShowCell(cell.x + 1, cell.y + 1);
        foreach (string moment in Pass(0.3f)) yield return moment;
        foreach (string moment in ClickAt(GameDoor.PointOf(MapMgr.GetGridPostion_Center(new Rules.Point(cell.x + 1, cell.y + 1)))).Concat(Pass(0.6f)))
            yield return moment;
    }
}
