namespace Ravok.Game;

// The strip of tabs: the four categories, or the chains of one.
public sealed partial class MuseumUICtrl
{
    /// <summary>The place of the chosen tab in the strip.</summary>
    int choiceIndex;

    void CreateTabs()
    {
        APScrollView strip = view.museumTabAPScrollView;
        strip.Initialize(false);
        strip.Event_OnCreateScrollViewItem += tab => tab.Get<MuseumUI_TabItem>()!.Event_TabItemButtonClick += EventTabItemButtonClickHandler;
        strip.Event_OnRefreshScrollViewItem += (tab, index) => tab.Get<MuseumUI_TabItem>()!.RefreshUI(tabList[index], choiceIndex);
    }

    void ShowTabs(IEnumerable<int> ids, int chosen)
    {
        tabList.Clear();
        tabList.AddRange(ids.Select(id => new MuseumUI_TabData(id) { isSelect = id == chosen }));
        choiceIndex = Math.Max(0, tabList.FindIndex(tab => tab.isSelect));
        view.museumTabAPScrollView.Refresh(tabList.Count);
        if (tabList.Count > 0) view.museumTabAPScrollView.MoveTargetToCenter(choiceIndex);
    }

    void EventTabItemButtonClickHandler(MuseumUI_TabItem tab)
    {
        int lastIndex = choiceIndex;
        choiceIndex = tab.Index;
        foreach (MuseumUI_TabData other in tabList) other.isSelect = other == tab.Data;
        SetChoiceAnimation(lastIndex);
        if (tab.Data.Type is { } type) ShowPages(type, null);
        else ShowChains(tab.Data.Id);
        view.museumTabAPScrollView.Refresh(tabList.Count);
    }

    /// <summary>The marker slides over from the old tab, or in from the side on which that has left the view.</summary>
    void SetChoiceAnimation(int lastIndex)
    {
        List<MuseumUI_TabItem> inView = [.. view.museumTabAPScrollView.ItemList.Cast<MuseumUI_TabItem>()];
        MuseumUI_TabItem? last = inView.Find(tab => tab.Index == lastIndex);
        Vector3 from = (last ?? (choiceIndex < lastIndex ? inView[^1] : inView[0])).slider.Position;
        foreach (MuseumUI_TabItem tab in inView)
        {
            tab.MakeWay(choiceIndex);
            if (tab.Index == choiceIndex && choiceIndex != lastIndex) tab.SlideMarkerFrom(from, leftwards: choiceIndex < lastIndex, stretch: last is not null);
        }
    }
}
