/*
 * Joins a page to its scroll list: Initialize connects the list to the page's own cell filler, and
 * RefreshUI is left to each page to supply.
 */
namespace Ravok.Game;

/// <summary>A page of the shop: a list of goods.</summary>
public abstract class SubShopComponent : BindableComponent
{
    [Authored] public APScrollView aPScrollView = null!;

    public abstract ShopTagType ShopTagType { get; }

    public virtual void Initialize()
    {
        aPScrollView.Initialize(false);
        aPScrollView.Event_OnRefreshScrollViewItem += Event_OnRefreshScrollViewItem;
    }

    public abstract void RefreshUI();

    protected abstract void Event_OnRefreshScrollViewItem(SceneObject cell, int index);
}
