/*
 * Offers a list of repair actions and, for clearing the cache or packing logs, a second panel
 * whose confirm button works only after a countdown. OnShow turns the flags it is given into rows,
 * and a click on a row lands in RepairItemButtonClickHandler, which opens another window or the
 * second panel. Update counts down while that panel is active. The chosen action waits in
 * repairType until OnConfirmButtonClick carries it out; confirming, going back or closing the
 * panel leads to ShowList.
 */
namespace Ravok.Game;

/// <summary>What a player can do himself when the game misbehaves. Actions that cost something ask again, after a wait.</summary>
public sealed class RepairUICtrl : UIBase
{
    const int TextTitle = 212000001, TextBack = 212000010, TextClearing = 212000008, TextClear = 212000009, TextPacking = 212000012;
    const int TextPack = 212000014, TextPacked = 212000015, TextNoLogs = 212000016;

    /// <summary>
    /// The values must stay separate bits, since callers combine them and OnShow tests them one by
    /// one.
    /// </summary>
    [Flags]
    public enum RepairTypeEnum
    {
        Language = 1,
        ClearCache = 2,
        ReportLog = 4,
        ContactUs = 8,
    }

    const float ConfirmWait = 5;

    [Authored] public Image mask = null!;
    [Authored] public Transform outline = null!;
    [Authored] public SceneObject repairContent = null!, doubleConfirm = null!;
    [Authored] public Label repairTitle = null!, doubleConfimTitle = null!, doubleConfirmContent = null!, confirmButtonText = null!, cancleText = null!;
    [Authored] public Button closeRepairButton = null!, closeDoubleConfimButton = null!, confirmButton = null!, cancleButton = null!;
    [Authored] public APScrollView scrollView = null!;

    readonly List<RepairTypeEnum> repairTypeList = [];
    RepairTypeEnum repairType;
    /// <summary>
    /// The confirm label without its countdown, kept so that ShowWait can rebuild the text each
    /// frame without looking it up again.
    /// </summary>
    string confirmContent = "";
    float timer;

    public override void OnCreate()
    {
        outline.SetUIAnimation(mask);
        repairTitle.SetText(TextTitle);
        cancleText.SetText(TextBack);
        closeRepairButton.Clicked += OnCloseRepairButtonClick;
        closeDoubleConfimButton.Clicked += OnCloseDoubleConfirmButtonClick;
        cancleButton.Clicked += OnCancleButtonClick;
        confirmButton.Clicked += OnConfirmButtonClick;
        scrollView.Event_OnCreateScrollViewItem += CreateRepairItemHandler;
        scrollView.Event_OnRefreshScrollViewItem += RefreshRepairItemHandler;
        // The handlers are attached first, so that an item created during Initialize already gets
        // its click handler.
        scrollView.Initialize(true);
    }

    /// <param name="param1">The actions on offer.</param>
    public override void OnShow(object? param1)
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        ShowList();
        repairTypeList.Clear();
        // Rows follow the values in ascending order. ClearCache, ReportLog and ContactUs together
        // make 14, which gives three rows with ClearCache at index 0. A parameter of another type,
        // or null, leaves the list empty.
        foreach (RepairTypeEnum type in Enum.GetValues<RepairTypeEnum>())
            if (param1 is RepairTypeEnum offered && offered.HasFlag(type)) repairTypeList.Add(type);
        scrollView.Refresh(repairTypeList.Count);
    }

    protected override void Update()
    {
        // Once the timer reaches 0 the button is already drawn as ready, so nothing more is done
        // until ShowDoubleConfirm starts a new wait.
        if (!doubleConfirm.Active || timer <= 0) return;
        timer = Math.Max(0, timer - Clock.Delta);
        ShowWait();
    }

    void CreateRepairItemHandler(SceneObject item) => item.Get<RepairItem>()!.Event_OnButtonClick += RepairItemButtonClickHandler;

    void RefreshRepairItemHandler(SceneObject item, int index) => item.Get<RepairItem>()!.Refresh(repairTypeList[index]);

    void RepairItemButtonClickHandler(RepairTypeEnum type)
    {
        repairType = type;
        switch (type)
        {
            case RepairTypeEnum.Language:
                UIMgr.ShowUI<ChooseCountryUICtrl>()?.RerefreshUI(
                L10Mgr.effectiveList, SettingModel.CurrentLanguage, ChooseLanguage, false); break;
            case RepairTypeEnum.ClearCache: ShowDoubleConfirm(TextTitle, TextClearing, TextClear); break;
            case RepairTypeEnum.ReportLog: ShowDoubleConfirm(TextTitle, TextPacking, TextPack); break;
            case RepairTypeEnum.ContactUs: UIMgr.ShowUI<ContactUsUICtrl>(); break;
        }
    }

    /// <summary>The server isn't told: there may be no connection to it.</summary>
    static void ChooseLanguage(LanguageTableData language)
    {
        if (language.id != SettingModel.CurrentLanguage.id) SettingModel.SettingLanguage(language);
    }

    void ShowDoubleConfirm(int title, int content, int confirmText)
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        doubleConfirm.Active = true;
        repairContent.Active = false;
        timer = ConfirmWait;
        confirmContent = L10Mgr.GetText(confirmText);
        doubleConfimTitle.SetText(title);
        doubleConfirmContent.SetText(content);
        ShowWait();
    }

    void ShowWait()
    {
        // The cast drops the fraction: 4.9 shows as (4), and the last stretch below 1 shows as (0)
        // while the button still refuses clicks.
        confirmButtonText.Text = timer > 0 ? confirmContent + L10Mgr.Signs($"({(int)timer})") : confirmContent;
        confirmButton.Object.Get<Image>()!.Material = timer > 0 ? ComUtil.GreyMaterial : null;
    }

    void OnConfirmButtonClick()
    {
        if (timer > 0) return;
        // Everything except ReportLog clears the cache here, so a further action that asks for
        // confirmation needs its own branch.
        if (repairType == RepairTypeEnum.ReportLog) Toast.Say(GameMgr.UploadLog() ? TextPacked : TextNoLogs);
        else GameMgr.ClearAllLocalCache();
        ShowList();
    }

    void OnCancleButtonClick() => ShowList();

    void OnCloseDoubleConfirmButtonClick() => ShowList();

    void OnCloseRepairButtonClick() => UIMgr.HideUI<RepairUICtrl>();

    void ShowList()
    {
        repairContent.Active = true;
        doubleConfirm.Active = false;
    }
}
