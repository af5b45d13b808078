namespace Ravok.Game;

/// <summary>The console's page that skips the tutorial, and shows the windows as on a screen with a notch.</summary>
public sealed class DebugUI_GuideSubInterface : Component
{
    [Authored] public Button skipGuideButtton = null!;
    [Authored] public Toggle adaptationToggle = null!;

    protected override void OnCreated()
    {
        skipGuideButtton.Clicked += OnSkipAllTutorialButttonClick;
        adaptationToggle.Changed += ScreenAdaptationUtil.TestAdaptation;
        adaptationToggle.Object.Active = !GameConfig.IsAdCreatives;
    }

    static void OnSkipAllTutorialButttonClick()
    {
        if (!DebugUI.IsLoggedIn) return;
        NoviceGuideMgr.Instance?.Skip();
        if (GameMgr.CurrentState == GameState.MergeScene) UIMgr.GetUI<BaseCampUICtrl>(false)?.RefreshUIByGuide();
    }
}
