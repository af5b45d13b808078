/*
 * Joins a list of tabs to the pages they open, leaving subclasses to supply the records through
 * Tabs and the way of closing. Showing the window, picking a tab and the model's change event all
 * lead to RefreshData, which settles the selection, redraws the tabs and fills the page. Pages are
 * cloned from templates when first needed and kept in panelDic by kind, so two activities of one
 * kind share a page.
 */
namespace Ravok.Game;

/// <summary>A column of tabs beside the page of the selected one. Selection and pages outlast the window's hiding.</summary>
public abstract class ActivityWindow : UIBase
{
    [Authored] public Transform outline = null!, packageTransform = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public APScrollView labelScrollView = null!;

    readonly Dictionary<CustomizeActivityType, CustomizeActivityPanel> panelDic = [];

    public CustomizeActivityLabelItemData? SelectedData { get; private set; }

    protected abstract List<CustomizeActivityLabelItemData> Tabs { get; }

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseButtonClick;
        labelScrollView.Initialize(true);
        // Wired once for each created item. The record is read from the item at the click, so the
        // choice follows whatever Refresh last put there.
        labelScrollView.Event_OnCreateScrollViewItem += tab => tab.Get<CustomizeActivityLabelItem>()!.Event_OnLabelButtonClick += item => Select(item.Data);
        labelScrollView.Event_OnRefreshScrollViewItem += (tab, index) =>
        {
            // A lost connection empties the list without a word.
            if (index < Tabs.Count) tab.Get<CustomizeActivityLabelItem>()!.Refresh(Tabs[index], Tabs[index] == SelectedData);
        };
        CustomizeActivityModel.Event_OnCustomizeActivityDataChanged += RefreshData;
    }

    public override void OnShow()
    {
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_gift_interface);
        outline.Appear();
        RefreshData();
    }

    public void Select(CustomizeActivityLabelItemData? tab)
    {
        if (tab == SelectedData) return;
        SelectedData = tab;
        RefreshData();
    }

    protected abstract void OnCloseButtonClick();

    void RefreshData()
    {
        // The model's event also arrives while the window is hidden; OnShow refreshes again for
        // what was skipped.
        if (!Object.Active) return;
        // A selected record that has left the list gives way to the first tab; only an empty list
        // leaves null.
        if (SelectedData == null || !Tabs.Contains(SelectedData)) SelectedData = Tabs.FirstOrDefault();
        if (SelectedData is not { } selected) return;
        labelScrollView.Refresh(Tabs.Count);
        // A failed load stores nothing, so the next refresh tries again.
        if (!panelDic.ContainsKey(selected.ActivityType) && LoadTemplate($"{selected.ActivityType}Panel") is { } made) panelDic[selected.ActivityType] = made;
        foreach ((CustomizeActivityType kind, CustomizeActivityPanel panel) in panelDic)
        {
            if (kind == selected.ActivityType) panel.Refresh(selected);
            panel.Object.Active = kind == selected.ActivityType;
        }
    }

    CustomizeActivityPanel? LoadTemplate(string packageName)
    {
        if (ResMgr.Load<SceneObject>(packageName) is not { } template) return null;
        SceneObject page = Scenes.Clone(template, packageTransform);
        page.Name = packageName;
        return page.Get<CustomizeActivityPanel>();
    }
}
