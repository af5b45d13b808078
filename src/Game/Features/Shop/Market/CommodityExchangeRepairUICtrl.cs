/*
 * Lists the miracles for the ruin's level and lets one bubble at a time tell where a miracle's
 * pieces are found. OnShow fills the entries through RefreshContent, which leaves each miracle's
 * id in its entry. The tip buttons are hooked up once in OnCreate and read that id when clicked,
 * so refilled entries need no new handlers. miracleId remembers whose bubble is open.
 */
namespace Ravok.Game;

/// <summary>The miracles of which the ruined trading post needs one, and where their pieces are found; opened with the ruin.</summary>
public sealed class CommodityExchangeRepairUICtrl : UIBase
{
    const int TextFoundIn = 270000002;

    static readonly Vector2 offset = new(0, 22);

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, detaiText = null!;
    [Authored] public Button closeButton = null!;

    /// <summary>The bubble over a miracle.</summary>
    [Authored] public WidgetRect detailArrow = null!;
    [Authored] public Image detailIcon = null!;
    [Authored] public List<ExchangeBranchMiracleItem> miralceList = [];

    /// <summary>Whose bubble is shown; 0 for none.</summary>
    int miracleId;

    public override void OnCreate()
    {
        closeButton.Clicked += () => UIMgr.HideUI(this);
        foreach (ExchangeBranchMiracleItem entry in miralceList) entry.tipButton.Clicked += () => ToggleBubble(entry);
    }

    public override void OnShow(object? param1)
    {
        MapObjectTableData ruin = ((MapObject)param1!).Data.BasicTableData!;
        panel.Appear();
        titleText.SetText(ruin.name);
        // A level without a market row gives an empty array, so the window opens without miracles
        // instead of failing.
        int[] miracles = TableDataMgr.GetSingleMarketTableData(ruin.level)?.unlockNeedItemId ?? [];
        Slots.Fill(miralceList, miracles, (entry, miracle) => entry.RefreshContent(miracle));
        (miracleId, detailArrow.Object.Active) = (0, false);
    }

    void ToggleBubble(ExchangeBranchMiracleItem entry)
    {
        // A tap on the entry whose bubble is open gives 0 and hides it. With 5 open, tapping 5
        // gives 0, while tapping 7 gives 7 and takes the bubble straight over to that entry.
        miracleId = miracleId == entry.miracleId ? 0 : entry.miracleId;
        if (miracleId == 0)
        {
            AnimMgr.PlayDialogAnimation_Hide(detailArrow);
            return;
        }

        int greatRuin = TableDataMgr.GetFirstRuinsMiracleObjectByType(TableDataMgr.GetSingleItemUpgradeTableData(miracleId)!.outputSource);
        detaiText.Text = string.Format(L10Mgr.GetText(TextFoundIn), ComUtil.GetMapObjectInfo(greatRuin).Name, ComUtil.GetMapObjectInfo(miracleId).Name);
        detailIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(greatRuin);
        detailArrow.Object.Active = true;
        // Position comes first, because setting it after the lift would overwrite it. The lift is
        // half the entry's height plus 22: an entry 100 high raises the bubble by 72.
        detailArrow.Position = entry.Transform.Position;
        detailArrow.AnchoredPosition += offset + new Vector2(0, entry.Rect.Height / 2);
        AnimMgr.PlayDialogAnimation_Show(detailArrow);
    }
}

/// <summary>One miracle that would get the trading post repaired.</summary>
public sealed class ExchangeBranchMiracleItem : BindableComponent
{
    [Authored] public Image branchMiracleIcon = null!;
    [Authored] public Label miracleName = null!;
    [Authored] public Button tipButton = null!;

    public int miracleId;

    public void RefreshContent(int miracleId)
    {
        this.miracleId = miracleId;
        miracleName.SetText(ComUtil.GetMapObjectInfo(miracleId).NameById);
        branchMiracleIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(miracleId);
    }
}
