/*
 * Runs NoviceGuideSystem on five made-up steps and writes down what it announces. The constructor
 * loads the steps and adds a short mark to a list for each event, so Heard reads as a log in
 * order: +21 for a step unlocked, -21 for one finishing, end2 for a section. The tests unlock,
 * forward, skip or resume lessons and compare that log or the states of the steps.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;
using static Ravok.Game.NoviceGuideState;

namespace Ravok.GameTests;

/// <summary>How steps follow each other, with two small lessons: a forced one that leads to a free one.</summary>
public sealed class GuideStepTests : PlayTest
{
    const int Forced = 2, Free = 5;

    readonly Course guide = new();
    readonly List<string> heard = [];

    public GuideStepTests()
    {
        // The rows of the two sections are mixed on purpose of grouping: steps are found by
        // section and nextStepId. A nextStepId of -1 ends a section, and correctId names the step
        // at which a login resumes, with -1 for none.
        guide.LoadTableData(
        [
            new() { id = 21, section = Forced, correctId = 21, nextStepId = 22 },
            new() { id = 51, section = Free, correctId = 51, nextStepId = 52, delayComplete = 1.5f },
            new() { id = 22, section = Forced, correctId = 21, nextStepId = 23 },
            new() { id = 23, section = Forced, correctId = -1, nextStepId = -1, nextSectionId = Free },
            new() { id = 52, section = Free, correctId = 52, nextStepId = -1 },
        ]);
        NoviceGuideSystem.Event_OnGuideUnlocked += (_, step) => heard.Add($"+{step}");
        NoviceGuideSystem.Event_OnGuideWillFinished += (_, step) => heard.Add($"-{step}");
        NoviceGuideSystem.Event_OnSectionFinished += section => heard.Add($"end{section}");
        NoviceGuideSystem.Event_MergeTipSwitch = on => heard.Add(on ? "hints" : "quiet");
    }

    string Heard => string.Join(' ', heard);

    [Fact]
    public void A_lesson_ends_before_the_next_begins_and_keeps_the_hints_off_meanwhile()
    {
        guide.UnlockTheSection(Forced);
        // Three calls finish 21, 22 and 23. The fourth finds the lesson over and must not touch
        // step 51 of the other one.
        for (int i = 0; i < 4; i++) guide.Forward(Forced);
        Assert.Equal("+21 quiet -21 +22 -22 +23 -23 end2 hints +51", Heard);
    }

    [Fact]
    public void A_delayed_step_completes_once_however_often_it_is_forwarded()
    {
        guide.UnlockTheSection(Free);
        guide.Forward(Free);
        // The first call started the delay of 1.5 seconds. If this one counted too, -51 would come
        // early or twice, or 52 would be passed as well.
        guide.Forward(Free);
        Loop.Advance(1);
        Assert.Equal("+51", Heard);
        Loop.Advance(3);
        Assert.Equal("+51 -51 +52", Heard);
    }

    [Fact]
    public void Nothing_that_was_under_way_comes_after_a_skip()
    {
        guide.UnlockTheSection(Free);
        guide.Forward(Free);
        // A skip must drop the delayed completion of 51 as well as a step that is still waiting.
        guide.Waiting = 22;
        guide.Skip();
        Loop.Advance(3);
        Assert.Equal(("+51", 0, false), (Heard, guide.Waiting, guide.FindCurrentTimeHaveGuide()));
    }

    [Fact]
    public void Going_back_leaves_one_step_asked()
    {
        guide.UnlockTheSection(Forced);
        guide.Forward(Forced);
        guide.UnlockTheGuide(21);
        // Forwarding had unlocked 22; going back to 21 has to lock it again.
        Assert.Equal([Unlocked, Locked, Locked], guide.GetSection(Forced)!.guideList.Select(step => step.state));
    }

    /// <summary>
    /// A saved 0 means not begun. 22 goes back to its correctId 21, 23 has -1 and counts as done,
    /// and so does 29, which is in no row.
    /// </summary>
    [Theory]
    [InlineData(0, 0, Locked)]
    [InlineData(22, 21, Unlocked)]
    [InlineData(23, -1, Completed)]
    [InlineData(29, -1, Completed)]
    public void A_login_takes_a_lesson_up_where_it_can_go_on(int saved, int resumed, NoviceGuideState state)
    {
        NoviceGuideSectionData lesson = guide.GetSection(Forced)!;
        lesson.PutAt(saved);
        guide.LogIn();
        Assert.Equal((resumed, state), (lesson.currentIndex, lesson.state));
    }

    /// <summary>
    /// Opens the protected parts of the system to the tests: the waiting step and the correction
    /// made at login.
    /// </summary>
    sealed class Course : NoviceGuideSystem
    {
        public int Waiting { get => waitingGuide; set => waitingGuide = value; }

        public void LogIn() => Correct();
    }
}
