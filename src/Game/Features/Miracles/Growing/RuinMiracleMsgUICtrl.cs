/*
 * Fills a dialog for one map object each time it is shown. OnCreate wires the buttons once; OnShow
 * then reads the object's game data and asks whether its upgrade entry names a target item, which
 * decides the text, the bar and the help button together.
 */
namespace Ravok.Game;

/// <summary>How far a ruined home has been mended; opened with it.</summary>
public sealed class RuinMiracleMsgUICtrl : MiracleDialog
{
    const int TextMending = 228000040, TextGrows = 228000022;

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, levelText = null!, desText = null!, expDesText = null!, expSliderText = null!;
    [Authored] public Button closeButton = null!, helpButton = null!, okButton = null!;
    [Authored] public Image towerImage = null!;
    [Authored] public APSlider expAPSlider = null!;
    [Authored] public ObjectGradeStar star = null!;

    int id;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += CloseAtOnce;
        okButton.Clicked += CloseAtOnce;
        // The id is read at the click, so this one handler opens the explanation for whatever
        // object was shown last.
        helpButton.Clicked += () => UIMgr.ShowUI<UpgradeDisplayUICtrl>(id);
    }

    public override void OnShow(object? param1)
    {
        Appear();
        var home = (MapObject)param1!;
        MapObjectGameData data = home.Data;
        id = data.Id;
        titleText.SetText(data.BasicTableData!.name);
        levelText.SetText(RewardLooks.TextLevel, data.BasicTableData.level);
        towerImage.Sprite = SpriteAtlasUtil.GetMapObjectSprite(id);
        // The pattern also fails on a null upgradeData, so the upgradeData! further down is
        // reached only when there is one.
        bool grows = data.upgradeData is { targetItem: not 0 };
        desText.SetText(grows ? TextGrows : data.BasicTableData.describe);
        helpButton.Object.Active = grows;
        expDesText.SetText(grows ? TextMending : MiracleLooks.TextComplete);
        // Without a target item the bar stands full at 1 and the count beside it is blank.
        expAPSlider.Value = grows ? data.MapObjectExpStarProgress : 1;
        expSliderText.Text = grows
            ? $"{ComUtil.ConvertIntToString_K2(data.ServerMapObjectExp)} / {ComUtil.ConvertIntToString_K2(data.upgradeData!.targetProgress)}" : "";
        star.InitObjectGradeStar(home, data.MapObjectExpProgress);
    }
}
