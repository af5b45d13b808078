/*
 * Runs the two merge buttons of the collection window. A single merge goes through
 * MyMonsterModel.MergeMonster and then shows the gain on the next level's card. Merging all goes
 * to MyMonsterModel.DisposableMonster, after a question while IsOpenFiveTipsUI is set.
 */
namespace Ravok.Game;

// Merging one level, and all at once.
public sealed partial class MyMonsterUICtrl
{
    const int TextMergeAll = 203000006, TextMergeAllQuestion = 203000007, TextDoNotAsk = 203000008, TextGo = 203000009, TextNeedsFive = 203000037;
    const int MergeAllPressed = 10803;

    /// <summary>A merge is changing the lists: they stay where the player has scrolled them.</summary>
    bool mergeAnimation;
    int mergeAnimeTimer;

    void Event_OnMergeButtonClick(MyMonsterData level)
    {
        // Read before the merge, which shortens the list: 7 creatures give 2 newcomers, 4 give 1.
        int showCount = level.monsterList.Count >= MyMonsterModel.Five ? 2 : 1;
        // Up only during the call: count events raised inside it reach ShowObjecttType, which then
        // leaves the scroll position alone.
        mergeAnimation = true;
        MyMonsterModel.MergeMonster(level);
        mergeAnimation = false;

        // Asked after the merge, so the counts include the newcomers. If the next level has no
        // card in view, neither the gain window nor the animation comes.
        MergeAnimationData merged = MyMonsterModel.GetNextLevelCount(level.monsterTbData);
        merged.Init();
        IEnumerable<MonsterMsgItemCtrl> inView = view.monsterMsgAPScrollView.ItemList.Select(item => item.Get<MonsterMsgItemCtrl>()!);
        if (inView.FirstOrDefault(row => row.Data.monsterTbData.id == merged.mergeTagertId) is { } next)
        {
            next.ShowCountBefore(showCount);
            UIMgr.ShowUI<GainNewObjectUICtrl>()?.RefreshUI(new(merged.mergeTagertId, showCount), () => mergeAnimeTimer = next.PlayAnimation(showCount), true);
        }

        NoviceGuideMgr.MonsterFiveMergeOperation();
    }

    void OnQuickMergeButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(MergeAllPressed);
        if (!MyMonsterModel.CheckCanFiveMerge())
        {
            Toast.Say(TextNeedsFive, TableDataMgr.GetConstById(Config.Define.Monster205));
        }
        else if (!MyMonsterModel.IsOpenFiveTipsUI)
        {
            MergeAll();
        }
        else if (UIMgr.ShowUI<HasToggleTipUICtrl>() is { } question)
        {
            question.Init(L10Mgr.GetText(TextMergeAll), L10Mgr.GetText(TextMergeAllQuestion), L10Mgr.GetText(TextDoNotAsk), L10Mgr.GetText(TextGo));
            question.Event_OkButtonClick = doNotAsk =>
            {
                // The question takes a moment to leave, and a second click would merge the newcomers too.
                question.Event_OkButtonClick = null;
                MergeAll();
                MyMonsterModel.IsOpenFiveTipsUI = !doNotAsk;
                SettingModel.SendSetting();
            };
        }
    }

    static void MergeAll()
    {
        // Hidden first, so that Event_MonsterCountChangeHandler does not rebuild the lists for
        // each creature that the merges take or add.
        UIMgr.HideUI<MyMonsterUICtrl>();
        MyMonsterModel.DisposableMonster();
    }
}
