/*
 * Draws one row of the repair list and reports clicks on it. RepairUICtrl calls Refresh with the
 * row's action, which is kept in repairType; a click hands that value to Event_OnButtonClick.
 */
namespace Ravok.Game;

/// <summary>One action in the list of the repair window.</summary>
public sealed class RepairItem : APScrollViewItem
{
    const int TextClearCache = 212000002, TextPackLogs = 212000004, TextContactUs = 212000007;

    [Authored] public Button button = null!;
    [Authored] public Label content = null!;
    [Authored] public Image icon = null!;

    public Action<RepairUICtrl.RepairTypeEnum>? Event_OnButtonClick;

    RepairUICtrl.RepairTypeEnum repairType;

    /// <summary>
    /// Can be called again for another action: a click reads repairType when it happens, so it
    /// reports the latest one. ContactUs has no case of its own and takes the default.
    /// </summary>
    public void Refresh(RepairUICtrl.RepairTypeEnum type)
    {
        repairType = type;
        (int text, string picture, string atlas) = type switch
        {
            RepairUICtrl.RepairTypeEnum.Language => (ChooseCountryUICtrl.TextChooseLanguage, "icon_language", AtlasDef.Share),
            RepairUICtrl.RepairTypeEnum.ClearCache => (TextClearCache, "icon_broom", AtlasDef.Share),
            RepairUICtrl.RepairTypeEnum.ReportLog => (TextPackLogs, "icon_task", AtlasDef.BaseCamp),
            _ => (TextContactUs, "icon_mail", AtlasDef.BaseCamp),
        };
        content.SetText(text);
        icon.Sprite = SpriteAtlasUtil.LoadSprite(picture, atlas);
    }

    protected override void OnCreated() => button.Clicked += OnButtonClick;

    void OnButtonClick() => Event_OnButtonClick?.Invoke(repairType);
}
