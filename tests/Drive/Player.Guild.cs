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

    /// <summary>Goes back through the guild's channel to the newest request of another member, and clicks its button.</summary>
    [Command("answer-request")]
    IEnumerable<string> AnswerRequest()
    {
        APScrollView list = Find("ChatUI/guildChatPanelAPScrollView")?.Get<APScrollView>() ?? throw new LineFailed("the chat is not open");
        for (int entry = list.ItemList.LastOrDefault()?.Index ?? -1; entry >= 0; entry--)
        {
            list.MoveTargetToCenter(entry);
            foreach (string moment in Pass(0.2f)) yield return moment;
            IEnumerable<SceneObject> buttons = Scenes.FindComponents<ChatItemBaseElement>().Select(card => card.donateButton.Object);
            if (buttons.Any(button => button.ActiveInHierarchy && PointerRouter.Click(button))) yield break;
        }

        throw new LineFailed("no other member has asked");
    }

    /// <summary>The guild's leader sends the player away.</summary>
    [Command("be-removed")]
    static IEnumerable<string> BeRemoved()
    {
        AsNeighbour(0, (_, me) => me.Guild!.Release(me, me.Guild.Members[0]));
        return Settle();
    }

    /// <summary>Until the next login the game takes the day's free loans for used up.</summary>
    [Command("use-up-loans")]
    static void UseUpLoans() => (UnionModel.UnionData?.Donate ?? throw new LineFailed("the player has no guild")).DonateTimes = 0;

    /// <summary>Types over all that stands in a field.</summary>
    [Command("retype")]
    IEnumerable<string> Retype(string path, string text)
    {
        (Find(path)?.Get<InputField>() ?? throw new LineFailed($"{path} is no field")).Text = "";
        return Click(path).Concat(Type(text));
    }

    /// <summary>Opens the menu of the member whom another game plays, wherever he stands among the neighbours who have joined.</summary>
    [Command("click-other-member")]
    IEnumerable<string> ClickOtherMember()
    {
        const string List = "UnionInfoPreview/APScrollView";
        foreach (string moment in WaitUntil(() => Place() >= 0, 20, "no other player is in the guild")) yield return moment;
        Find(List)!.Get<APScrollView>()!.MoveToTargetPosition(Place(), true);
        foreach (string moment in Pass(0.2f)) yield return moment;
        ClickInRow(List, Place(), "IconBg");

        static int Place() => UnionModel.UnionData?.PlayerList.FindIndex(member => IsPlayed(member.PlayerData.UserId)) ?? -1;
    }

    /// <summary>Admits the player of another game, wherever he stands among the neighbours who would like to join as well.</summary>
    [Command("admit-other-player")]
    IEnumerable<string> AdmitOtherPlayer()
    {
        foreach (string moment in WaitUntil(() => Place() >= 0, 20, "no other player has applied")) yield return moment;
        ClickInRow("UnionApplyList/APScrollView", Place(), "AgreeBtn");

        static int Place() => UnionModel.UnionData?.ApplyList.FindIndex(applicant => IsPlayed(applicant.UserId)) ?? -1;
    }

    static bool IsPlayed(uint id) =>
        id != UnionModel.SelfId && Desktop.OwnServer.World!.Change(() => Desktop.OwnServer.World.Players.Find(id)) is { IsSeeded: false };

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
