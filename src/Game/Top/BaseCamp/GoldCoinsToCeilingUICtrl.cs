/*
 * Compares the present base camp with the next one in health and gold limit, and takes the player
 * to the upgrade page. ShowGoldCoinsToCeilingUI opens the window unless the camp has reached the
 * last house row; RefreshUI then reads the table rows and fills the view. The upgrade button opens
 * the page directly in the defence scene. From the merge scene it first checks level and power,
 * sets isChangeScene and changes the scene, and MapBindFinishedHandler opens the page once the map
 * is bound.
 */
namespace Ravok.Game;

/// <summary>The player's gold store is full: shows what the next base camp would hold, and leads there.</summary>
public sealed class GoldCoinsToCeilingUICtrl : UIBase
{
    const int TextCannotGrow = 221000038, TextOpensAtLevel = 213000043, TextPowerShort = 213000053;
    const float IconSize = 220;
    const int TextTitle = 221000032, TextUpgradeCamp = 221000033, TextToUpgrade = 213000016, TextToCamp = 221000034, TextYouHave = 213000131;

    GoldCoinsToCeilingView view = null!;

    /// <summary>The player is on his way to the defence base, to upgrade the camp.</summary>
    bool isChangeScene;
    int basecampId;
    MapObjectTableData? mapObjectTableData;
    DefendItemUpgradeTableData? currentUpgrdeTableData;

    /// <summary>The levels that the camp has left behind are still listed, with nothing under them.</summary>
    static int BaseCampId => DefensiveSceneModel.EntityDataDic
        .FirstOrDefault(ofOneId => ofOneId.Value.Count > 0
            && TableDataMgr.GetSingleMapObjectTableData(ofOneId.Key)?.objectType == MapObjectGameData.ObjectType_BaseCamp).Key;

    /// <summary>
    /// A missing upgrade row counts as 0, so no power is asked for.
    /// </summary>
    int NeededPower => currentUpgrdeTableData?.monsterPower ?? 0;

    public static void ShowGoldCoinsToCeilingUI()
    {
        // Ids rise by one from camp to camp, so the id of the last house row marks the end of
        // growth. If no camp is found, the id is 0 and the window opens.
        if (BaseCampId < TableDataMgr.GetAllHouseTableData()[^1].id) UIMgr.ShowUI<GoldCoinsToCeilingUICtrl>();
        else Toast.Say(TextCannotGrow);
    }

    public override void OnCreate()
    {
        base.OnCreate();
        view = Get<GoldCoinsToCeilingView>()!;
        // Subscribed for the whole life of the window and not just while it shows, because it is
        // hidden before the scene change whose end it waits for.
        SceneLoaderBase.Event_BindMapMgrFinished += MapBindFinishedHandler;
        view.titleText.SetText(TextTitle);
        view.littleTipText.SetText(TextUpgradeCamp);
        view.upgradeTipTitle.SetText(TextToUpgrade);
        view.upgradButtonText.SetText(TextToCamp);
        view.closeButton.Clicked += OnCloseButtonClick;
        view.upgradeButton.Clicked += OnUpgradeButtonClick;
    }

    public override void OnShow()
    {
        base.OnShow();
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshUI();
    }

    /// <summary>
    /// The event is static and would otherwise keep calling a destroyed window.
    /// </summary>
    protected override void OnDestroyed() => SceneLoaderBase.Event_BindMapMgrFinished -= MapBindFinishedHandler;

    void RefreshUI()
    {
        // Read anew at each showing, since the camp may have been upgraded in between.
        basecampId = BaseCampId;
        mapObjectTableData = TableDataMgr.GetSingleMapObjectTableData(basecampId);
        currentUpgrdeTableData = TableDataMgr.GetSingleDefendItemUpgradeTableData(basecampId);
        // Without a row for this camp or the next there is nothing to compare, and the widgets
        // keep what they had.
        if (mapObjectTableData is null || TableDataMgr.GetSingleHouseTableData(basecampId) is not { } now
            || TableDataMgr.GetSingleHouseTableData(basecampId + 1) is not { } next) return;
        // The last camp is the full length of both bars, so they show progress towards the highest
        // level.
        HouseTableData last = TableDataMgr.GetAllHouseTableData()[^1];

        view.icon.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(basecampId + 1), IconSize, IconSize);
        view.iconDescribe.SetText(mapObjectTableData.describe);
        view.healthIcon.Sprite = SpriteAtlasUtil.LoadSprite("icon_1", AtlasDef.MyMonster);
        Compare(view.healthCurrentText, view.healthNextText, view.healthBackground, view.healthForeground, now.bloodVolume, next.bloodVolume, last.bloodVolume);
        view.goldIcon.Sprite = SpriteAtlasUtil.GetObjectIcon((int)Data.Variable.Money, false);
        Compare(view.goldCurrentText, view.goldNextText, view.goldBackground, view.goldForeground, now.goldLimit, next.goldLimit, last.goldLimit);
        view.upgradeLevelText.SetText(DefenceTexts.UpgradeToLevel, mapObjectTableData.level + 1);
        view.upgradeTipText.SetText(DefenceTexts.PowerNeeded, NeededPower);
        view.currentText.SetText(TextYouHave);
        view.valueText.Text = $"{MyMonsterModel.monsterPower}";
        RefreshButtonColor();
    }

    /// <summary>
    /// With now 200, next 300 and last 1000 the texts are 200 and +100, and the bars fill to 0.2
    /// and 0.3. The cast to float matters: whole-number division would give 0 for values below the
    /// last.
    /// </summary>
    static void Compare(Label current, Label gain, Image nextBar, Image currentBar, int now, int next, int last)
    {
        current.Text = $"{now}";
        gain.Text = $"+{next - now}";
        nextBar.FillAmount = (float)next / last;
        currentBar.FillAmount = (float)now / last;
    }

    /// <summary>
    /// Changes the picture alone. The button still takes clicks, so that a click can tell the
    /// player what is missing.
    /// </summary>
    void RefreshButtonColor() =>
        view.upgradeButton.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(
            MyMonsterModel.monsterPower < NeededPower ? "button_grey" : "button_green", AtlasDef.Share);

    void OnUpgradeButtonClick()
    {
        if (GameMgr.CurrentState == GameState.DefensiveScene)
        {
            UIMgr.HideUI<GoldCoinsToCeilingUICtrl>();
            ShowUpgradePage();
        }
        else if (GameMgr.CurrentState == GameState.MergeScene)
        {
            int level = TableDataMgr.GetConstById(Config.Define.Defense1013);
            if (PlayerModel.GameData.Level < level)
            {
                Toast.Say(TextOpensAtLevel, level);
            }
            else if (MyMonsterModel.monsterPower < NeededPower)
            {
                Toast.Say(TextPowerShort, NeededPower);
            }
            else
            {
                UIMgr.HideUI<GoldCoinsToCeilingUICtrl>();
                // Set before the scene change starts, because MapBindFinishedHandler ignores maps
                // that are bound without it.
                isChangeScene = true;
                GameMgr.InDefensiveScnene();
            }
        }
    }

    void MapBindFinishedHandler(SceneLoaderBase loader)
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene || !isChangeScene) return;
        // The page waits for the completed guide section; a missing section counts as not
        // completed. The flag is cleared either way, so a later visit does not open the page by
        // surprise.
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.RepairGoldMine)?.state == NoviceGuideState.Completed) ShowUpgradePage();
        isChangeScene = false;
    }

    static void ShowUpgradePage()
    {
        if (MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BaseCamp, true).FirstOrDefault() is { } camp)
            UIMgr.ShowUI<BaseCampMsgUICtrl>(camp)?.RefreshUpgradeUI();
    }

    /// <summary>
    /// The window is hidden when its animation has ended; hiding it at once would cut the animation
    /// off.
    /// </summary>
    void OnCloseButtonClick() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<GoldCoinsToCeilingUICtrl>);
}
