namespace Ravok.Game;

/// <summary>The console's page with what developers hide to take clean pictures.</summary>
public sealed class DebugUI_VisualBranchInterface : Component
{
    const string Sea = "25AEB0";

    /// <summary>Tips over objects, the lines that answer the player, and the amounts that rise where something was gained.</summary>
    public static bool isHideTipText;

    public static Action<bool>? Event_HideTipText;

    /// <summary>Whether columns of light may stand on new creatures.</summary>
    public static Action<bool>? Event_HideLightEffect;

    [Authored] public Toggle hideTipTextToggle = null!, specialOfferToggle = null!, lightColumnEffectToggle = null!, greenScreenToggle = null!;

    static DebugUI_VisualBranchInterface() => StaticState.OnReset(() =>
    {
        isHideTipText = false;
        Event_HideTipText = Event_HideLightEffect = null;
    });

    public static void OnHideTipTextToggleChanged(bool flag)
    {
        isHideTipText = flag;
        Event_HideTipText?.Invoke(flag);
        if (flag) AnimMgr.HideAllThirdLevelTip();
        PoolMgr_ObjectTip.Debug_ChangeAllObjectTipActive(flag);
    }

    public static void OnLightColumnEffectToggleChanged(bool flag) => Event_HideLightEffect?.Invoke(flag);

    protected override void OnCreated()
    {
        specialOfferToggle.IsOn = lightColumnEffectToggle.IsOn = true;
        greenScreenToggle.Object.Active = !GameConfig.IsExperience;
        hideTipTextToggle.Changed += OnHideTipTextToggleChanged;
        specialOfferToggle.Changed += on => MapMgr.isCanSpecialOffer = on;
        lightColumnEffectToggle.Changed += OnLightColumnEffectToggleChanged;
        greenScreenToggle.Changed += OnGreenScreenToggleChanged;
        SceneLoaderBase.Event_BindMapMgrFinished += ShowSea;
    }

    void OnGreenScreenToggleChanged(bool flag)
    {
        UIMgr.UIRoot.Object.Active = !flag;
        ScreenGestureTool.Instance.MapCamera.Background = flag ? Color.Green : ColorUtil.ParseHexString(Sea);
        if (MapMgr.MapEnabled) ShowSea(MapMgr.currentSceneMapLoad);
    }

    /// <summary>The water around a board would cover all of the green.</summary>
    void ShowSea(SceneLoaderBase board)
    {
        SceneObject? sea = board switch
        {
            MergeSceneLoader village => village.background,
            VisitMergeSceneLoader village => village.background,
            DefensiveSceneLoader camp => camp.decoration,
            VisitDefensiveSceneLoader camp => camp.decoration,
            FightingSceneLoader camp => camp.decoration,
            _ => null,
        };
        sea?.Active = !greenScreenToggle.IsOn;
    }
}
