/*
 * Lists ShopBuildingModel.dataList and shows one help bubble at a time over it. OnShow takes the
 * shop's level from the building, and since that level decides lock, limit and so the order, it is
 * set before the list is sorted and drawn. After a purchase the model raises Event_RefreshItemUI,
 * which draws the list again.
 */
namespace Ravok.Game;

/// <summary>The trap shop; opened with its building.</summary>
public sealed class ShopBuildingUICtrl : UIBase
{
    const float BubbleWidth = 400;

    [Authored] public Transform outLine = null!;
    [Authored] public APScrollView scrollView = null!;
    [Authored] public Button closeButton = null!;

    MessageDialogueWindow? messageDialogueWindow;

    public override void OnCreate()
    {
        closeButton.Clicked += () => UIMgr.HideUI(this);
        scrollView.Initialize(false);
        scrollView.Event_OnCreateScrollViewItem += cell => cell.Get<ShopBuildingItem>()!.Event_TipsBtnBeClicked += ShowBubble;
        scrollView.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<ShopBuildingItem>()!.RefreshUI(ShopBuildingModel.dataList[index]);
        ShopBuildingModel.Event_RefreshItemUI += RefreshList;
    }

    public override void OnShow(object? param1)
    {
        outLine.Appear();
        ShopBuildingModel.curLevel = ((MapObject)param1!).Data.BasicTableData!.level;
        ShopBuildingModel.SortList();
        RefreshList();
    }

    public override void OnHide() => HideBubble();

    protected override void Update()
    {
        // A bubble lasts only until the pointer is next held down, wherever that is.
        if (Input.PointerHeld) HideBubble();
    }

    void RefreshList() => scrollView.Refresh(ShopBuildingModel.dataList.Count);

    void ShowBubble(int textId, Vector3 position)
    {
        // The field holds a single bubble, so the earlier one goes back to the pool before its
        // reference is overwritten.
        HideBubble();
        messageDialogueWindow = PoolMgr_MessageDialogueWindow.GetDialogueWindow(position, 1, L10Mgr.GetText(textId), BubbleWidth, false);
    }

    void HideBubble()
    {
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        messageDialogueWindow = null;
    }
}
