using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>Seconds of the game's time that one lesson may take, with the way to it.</summary>
    const float LessonPatience = 20 * 60;

    readonly HashSet<int> stepsSeen = [];
    string? lessonPictures;
    Random? carelessness;
    bool cutsLine;

    /// <summary>Which of the six he makes where a lesson asks for three alike; null for the one that the hand shows.</summary>
    int? ownMove;

    static int AskedStep => NoviceGuideMgr.GetCurrentTimeGuideData()?.id ?? 0;

    [Subject("lessons")]
    static JsonNode Lessons()
    {
        JsonObject seen = new(NoviceGuideSystem.BaseInstance.Sections.Select(lesson => KeyValuePair.Create($"{lesson.section}", (JsonNode?)$"{lesson.state}")));
        seen["step"] = AskedStep;
        seen["free"] = GestureMgr.Instance is { DisableClick: false, DisableDrag: false, DisablePinch: false } && Villager.Pointed() is null;
        return seen;
    }

    /// <summary>From here on each step that points somewhere leaves a picture, PREFIX-STEP.png.</summary>
    [Command("picture-steps")]
    void PictureSteps(string prefix) => lessonPictures = prefix;

    /// <summary>From here on the player fumbles once at each step; with "cut" he also loses the line there.</summary>
    [Command("be-careless")]
    void BeCareless(int seed, string also = "") => (carelessness, cutsLine) = (new(seed), also == "cut");

    /// <summary>
    /// From here on he drags any of three alike onto any other, not as the hand shows. Of the six ways this is the one with that number, from 1.
    /// </summary>
    [Command("drag-my-way")]
    void DragMyWay(int way) => ownMove = way - 1;

    /// <summary>Opens lessons again for an account that has them done.</summary>
    [Command("forget-lessons")]
    static void ForgetLessons(string[] names)
    {
        foreach (string name in names) Lesson(name).PutAt(0);
    }

    /// <summary>As the developer's console does.</summary>
    [Command("skip-lessons")]
    static void SkipLessons() => NoviceGuideMgr.Instance!.Skip();

    /// <summary>Nothing in the game calls the guide's reminder.</summary>
    [Command("show-idle-tip")]
    static void ShowIdleTip() => Scenes.Clone(ResMgr.Load<NoviceGuide_NoOperationNoviceTip>(nameof(NoviceGuide_NoOperationNoviceTip))!,
        Scenes.Find("UIRoot/GuideCanvas/Outline")!.Transform).Show();

    /// <summary>Does what the hand shows until the lesson is over, and plays on as a villager while none runs.</summary>
    [Command("follow-hand")]
    IEnumerable<string> FollowHand(string lesson) => Follow(lesson, () => false);

    /// <summary>The same, but stops at the first step that is not among these, and tells it.</summary>
    [Command("follow-hand-to-new-step")]
    IEnumerable<string> FollowHandToNewStep(string lesson, string[] known) =>
        Follow(lesson, () => AskedStep != 0 && !known.Contains($"{AskedStep}") && (answer = $"{AskedStep}") != "");

    static NoviceGuideSectionData Lesson(string name) => NoviceGuideMgr.GetSectionData(Enum.Parse<NoviceGuideSection>(name))!;

    IEnumerable<string> Follow(string lesson, Func<bool> stop)
    {
        const float stuck = 120;
        (int step, float since) = (AskedStep, Clock.RealTime);
        for (float end = Clock.RealTime + LessonPatience; Lesson(lesson).state != NoviceGuideState.Completed && !stop();)
        {
            if (step != AskedStep) (step, since) = (AskedStep, Clock.RealTime);
            if (Clock.RealTime > end || step != 0 && Clock.RealTime > since + stuck)
                throw new LineFailed($"stranded at step {step}, behind {UIMgr.CurrentUI?.Name}");
            if (step != 0 && (Villager.Pointed() is not null || UIMgr.CurrentUI is MergeEggDisPlayUICtrl) && stepsSeen.Add(step))
                foreach (string moment in Linger(step)) yield return moment;
            else if (ownMove is { } way && ThreeAlike() is { } three)
                foreach (string moment in MergeMyWay(three, way)) yield return moment;
            else villager.Obey();
            yield return "follow";
        }
    }

    /// <summary>The cells of what the hand drags onto its like, with the third; null when it shows something else.</summary>
    static Point[]? ThreeAlike()
    {
        if (Villager.Pointed() is not (var from, var to) || GameDoor.ThingAt(to) is not { } target) return null;
        if (GameDoor.ThingAt(from) is not { } dragged || dragged == target || dragged.Data.Id != target.Data.Id) return null;
        return [.. MapMgr.GetMapObjectsById(target.Data.Id, true).OrderBy(thing => thing.FarFromWith(target.StaticPos)).Take(3)
            .Select(thing => thing.StaticPos).OrderBy(cell => cell.x).ThenBy(cell => cell.y)];
    }

    IEnumerable<string> MergeMyWay(Point[] three, int way)
    {
        int step = AskedStep, taken = way / 2, onto = (taken + 1 + way % 2) % 3;
        // A moment for what still comes to rest.
        foreach (string moment in Pass(1)) yield return moment;
        Vector2 from = GameDoor.PointOfCell(three[taken].x, three[taken].y), to = GameDoor.PointOfCell(three[onto].x, three[onto].y);
        foreach (string moment in Drag(from, to).Concat(Pass(2.5f))) yield return moment;
        if (AskedStep == step) throw new LineFailed($"at step {step} nothing came of dragging {three[taken]} onto {three[onto]}");
    }

    IEnumerable<string> Linger(int step)
    {
        if (lessonPictures is not null)
            foreach (string moment in Pass(1.3f).Concat(Shoot($"{lessonPictures}-{step}.png")).Concat(LookClosely())) yield return moment;
        if (carelessness is not { } chance) yield break;

        Vector2 Anywhere() => new(chance.Next(Devices.Window.Width), chance.Next(Devices.Window.Height));
        Vector2 Nearby() => (Villager.Pointed()?.From ?? Anywhere()) + new Vector2(chance.Next(-40, 40), chance.Next(-40, 40));
        for (int i = 0; i < 8; i++)
        {
            IEnumerable<string> slip = chance.Next(6) switch
            {
                0 => Drag(Anywhere(), Anywhere()),
                1 => Drag(Nearby(), Anywhere()),
                2 => Wheel(chance.Next(-4, 5)),
                3 => Press("Escape").Concat(Pass(0.4f)).Concat(Press("Escape")),
                4 => ClickAt(Nearby()).Concat(ClickAt(Nearby())),
                _ => ClickAt(Anywhere()),
            };
            foreach (string _ in slip) Loop.FastForward(1f / 30, 30, draw: false);
            // He is careless, but does not want to leave.
            if (UIMgr.IsOpen<QuitGameUICtrl>()) UIMgr.HideUI<QuitGameUICtrl>();
            yield return "fumble";
        }

        if (!cutsLine) yield break;
        GameDoor.CutConnection();
        IEnumerable<string> back = WaitUntil(UIMgr.IsOpen<ManualDisconnectUICtrl>, Patience, "the lost line went unnoticed")
            .Concat(Pass(5.5f)).Concat(Click("ManualDisconnectUI/reconnectButton")).Concat(Pass(1)).Concat(Enter());
        foreach (string moment in back) yield return moment;
    }
}
