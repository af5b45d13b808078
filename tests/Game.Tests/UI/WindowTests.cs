/*
 * Opens real windows through UIMgr and checks their stacking, animations, answers and keys. The
 * tests advance the loop by half a second or so where an animation has to end before a window can
 * be judged or clicked. Windows are kept and used again after closing, so several tests show the
 * same one twice to see that nothing is left over from its first showing.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class WindowTests : UITest
{
    [Fact]
    public void Each_window_stands_above_those_of_its_layer_that_were_opened_before()
    {
        // Puts the question into a layer of its own, so it starts at 1200 like the first window of
        // the other layer, where orders rise by 200.
        UIMgr.PredefindeSortingLayer<ConfirmUICtrl>("UIObject");
        DesPopupUICtrl note = UIMgr.ShowUI<DesPopupUICtrl>()!;
        HasToggleTipUICtrl tick = UIMgr.ShowUI<HasToggleTipUICtrl>()!;
        ConfirmUICtrl question = UIMgr.ShowUI<ConfirmUICtrl>()!;
        Assert.Equal([1200, 1400, 1200], Orders(note, tick, question));

        // From the bottom to the top.
        int shown = 0;
        UIMgr.Event_UIShow += _ => shown++;
        // Showing an open window lifts it to the top, from 1200 to 1600. The repeat finds it there
        // and leaves the order alone, but Event_UIShow is raised both times.
        Assert.Same(note, UIMgr.ShowUI<DesPopupUICtrl>());
        Assert.Same(note, UIMgr.ShowUI<DesPopupUICtrl>());
        Assert.Equal([1600, 1400], Orders(note, tick));
        Assert.Equal((2, note, null, question), (shown, UIMgr.CurrentUI, tick.PreviousUI, note.PreviousUI));

        // Going back closes the windows above tick. note then no longer counts as open, though it
        // can still be found among the closed ones.
        UIMgr.BackwardToUI(tick);
        Assert.Same(tick, UIMgr.CurrentUI);
        Assert.Null(UIMgr.GetUI<DesPopupUICtrl>(true));
        Assert.Same(note, UIMgr.GetUI<DesPopupUICtrl>(false));
        UIMgr.HideAllUI();
        Assert.Null(UIMgr.CurrentUI);
        // With all windows hidden the orders start over, even for a window that had 1400 before.
        Assert.Equal([1200], Orders(UIMgr.ShowUI<HasToggleTipUICtrl>()!));

        static int[] Orders(params UIBase[] windows) => [.. windows.Select(w => w.UICanvas.SortingOrder)];
    }

    [Fact]
    public void A_window_without_a_template_changes_nothing()
    {
        // Fails with null and a log entry, and leaves no half-made window as the current one.
        Assert.Null(UIMgr.ShowUI<Untemplated>());
        Assert.Null(UIMgr.CurrentUI);
        Assert.Contains(Console, line => line.Contains("要创建的UI不存在: Untemplated"));
    }

    [Fact]
    public void A_panel_pops_in_and_goes_once_however_often_it_is_told()
    {
        ConfirmUICtrl question = UIMgr.ShowUI<ConfirmUICtrl>()!;
        Transform panel = question.bgImage.Transform;
        Loop.Advance(0.5f);
        Assert.Equal(1, panel.LocalScale.X, 0.001f);
        Assert.Equal(0.8f, panel.Parent!.Object.Child("Mask")!.Get<Image>()!.Alpha, 0.01f);

        List<string> told = [];
        // Both calls come before a frame passes; the second animation takes the place of the
        // first, whose completion must not be reported.
        panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => told.Add("first"));
        panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => told.Add("second"));
        Loop.Advance(0.5f);
        Assert.Equal(["second"], told);
        Assert.False(panel.Object.Active);
    }

    [Fact]
    public void A_window_prepared_in_advance_runs_no_code_and_opens_in_the_language_of_that_moment()
    {
        int created = 0, roots = Scenes.Roots.Count;
        UIMgr.Event_UICreated += _ => created++;
        // Builds templates until none is left. Neither a creation event nor a new root object may
        // come of it.
        while (WindowTemplates.BuildNext()) { }
        Assert.Equal((0, roots), (created, Scenes.Roots.Count));
        Assert.Null(UIMgr.GetUI<ConfirmUICtrl>(isOpend: false));

        // Switched after the templates were built, so a title fixed at build time would still be
        // English.
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanguageID_CN)!;
        Label title = UIMgr.ShowUI<ConfirmUICtrl>()!.bgImage.Object.GetBelow<Label>()!;
        // Chinese characters begin at 0x4E00, which Latin letters do not reach.
        Assert.Contains(title.Text, letter => letter > 0x4E00);
    }

    [Fact]
    public void A_question_is_answered_once_and_may_ask_the_next_one()
    {
        List<object?> answers = [];
        ConfirmUICtrl question = UIMgr.ShowUI<ConfirmUICtrl>()!;
        question.SetParams("axe").Event_ConfirmUIResponse = (ok, what) =>
        {
            answers.AddRange([ok, what]);
            // Asks again from inside the answer, using the same window that is just closing. The
            // closing must not hide the new question or drop its handler.
            UIMgr.ShowUI<ConfirmUICtrl>()!.SetTitle("Sure?").Event_ConfirmUIResponse = (ok, _) => answers.Add(ok);
        };
        Loop.Advance(0.5f);
        Click(question.okButton);
        // Locked right after the click, so the same question cannot be answered twice while it
        // fades.
        Assert.False(question.okButton.Interactable);
        Loop.Advance(1);
        Assert.Equal([true, "axe"], answers);
        Assert.True(question.bgImage.Object.ActiveInHierarchy);

        Click(question.closeButton);
        Loop.Advance(1);
        Assert.Equal([true, "axe", false], answers);
        Assert.False(UIMgr.IsOpen<ConfirmUICtrl>());
    }

    [Fact]
    public void Keys_press_the_buttons_of_the_window_on_top()
    {
        new SceneObject("keys").Add<Keys>();
        int confirmed = 0;
        UIMgr.ShowUI<DesPopupUICtrl>();
        Loop.Advance(0.5f);
        // Confirming the first question opens the second in the same dialog, so one Enter must not
        // answer both.
        Ask(() => Ask(() => { }));
        Loop.Advance(0.5f);
        Press(Key.Enter);
        Assert.Equal(1, confirmed);

        // Nobody has read the next question yet.
        Loop.Advance(0.15f);
        // Pressed about 0.2 s after the second question appeared, which is too early to count;
        // half a second later the same key works.
        Press(Key.Enter);
        Assert.Equal(1, confirmed);
        Loop.Advance(0.5f);
        Press(Key.Enter);
        Assert.Equal(2, confirmed);
        // Enter went to the dialog on top and left the popup beneath it alone.
        Assert.True(UIMgr.IsOpen<DesPopupUICtrl>());
        Press(Key.Escape);
        Assert.False(UIMgr.IsOpen<DesPopupUICtrl>());
        Assert.False(Keys.Taken);
        Press(Key.Escape);
        Assert.False(Keys.Taken);

        void Ask(Action next) => UIMgr.ShowUI<CommonDialog_Small_2Button1CloseBtn>()!.RefreshUI("", "", "Go", () =>
        {
            confirmed++;
            next();
        }, "No", null);
    }

    [Fact]
    public void A_window_on_its_way_out_takes_no_second_click()
    {
        int confirmed = 0;
        // The second round shows that the lock against double clicks is lifted when the window
        // opens again.
        for (int showing = 1; showing <= 2; showing++)
        {
            HasToggleTipUICtrl question = UIMgr.ShowUI<HasToggleTipUICtrl>()!;
            question.Event_OkButtonClick = _ => confirmed++;
            Loop.Advance(0.5f);
            Assert.True(PointerRouter.Click(question.oKButton.Object));
            // Sent in the same frame as the first. It still hits the button, which is why Click
            // returns true, but must not confirm again.
            Assert.True(PointerRouter.Click(question.oKButton.Object));
            Loop.Advance(0.5f);
            Assert.Equal(showing, confirmed);
        }
    }

    sealed class Untemplated : UIBase;

    /// <summary>What the game does once a frame.</summary>
    sealed class Keys : Component
    {
        /// <summary>
        /// Overwritten in each update, so it tells of the latest frame only.
        /// </summary>
        public static bool Taken;

        protected override void Update() => Taken = ButtonKey.Step();
    }
}
