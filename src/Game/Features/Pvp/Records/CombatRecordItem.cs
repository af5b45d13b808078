/*
 * Draws one battle as a row and passes clicks on to whoever subscribed to its events. The scroll
 * view reuses rows, so RefreshUI may be called many times with different records and has to set
 * again whatever depends on the record. The click handlers are bound once, in OnCreated, and use
 * Data as it is at the click. Card units are cloned when a record needs more than the row has, and
 * are kept for later records.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>One battle in the list of records.</summary>
public sealed class CombatRecordItem : APScrollViewItem
{
    const int TextFromStore = 209000061, TextFromMines = 209000062;

    [Authored] public Image background = null!, line = null!, battleResultBg = null!, replyImage = null!, revengeImage = null!;
    [Authored] public APAvatarComponent avatar = null!;
    [Authored] public Label playerName = null!, battleTime = null!, battleResultText = null!, destructPercent = null!, trophyCount = null!;
    [Authored] public Label goldWarehouseCount = null!, goldBuildingCount = null!;
    [Authored] public List<Image> starList = [];
    [Authored] public Button goldWarehouseBtn = null!, goldBuildingBtn = null!, replyButton = null!, revengeButton = null!;
    [Authored] public Transform goldWarehouseTop = null!, goldBuildingTop = null!;
    [Authored] public ScrollView scrollRect = null!;

    public Action<CombatRecordItemData>? Event_OnReplyButtonClick, Event_OnRevengeButtonClick;
    public Action<CombatRecordItem>? Event_OnAvatarClick;
    public Action<string, Vector3>? Event_OnGoldBtnClick;

    readonly List<CombatUnitItem> combatUnitList = [];

    public CombatRecordItemData? Data { get; private set; }

    public void RefreshUI(CombatRecordItemData data)
    {
        // NestedScrollRect_CombatRecord reads this too, to count the cards when a drag begins.
        Data = data;
        RecordLook look = RecordLook.Of(data);
        (background.Color, line.Color, battleResultBg.Color) = (look.Background, look.Line, look.BattleResultBg);
        (battleTime.Color, destructPercent.Color, battleResultText.Color) = (look.Time, look.BattleResultText, look.BattleResultText);
        avatar.ShowAvatar(data.OtherPlayer.Avatar, (int)data.OtherPlayer.CurrentAvatar, (int)data.OtherPlayer.Level, true);
        playerName.Text = data.OtherPlayer.Nickname;
        // With 2 stars, images 0 and 1 get icon_star and the rest icon_star1.
        foreach ((int index, Image star) in starList.Index()) star.Sprite = Shared(index < data.recoedData.Stars ? "icon_star" : "icon_star1");
        battleTime.Text = ComUtil.ConverTimestampToTimeString(data.recoedData.FinishTimestamp);
        // The cast cuts off the fraction, so 0.999 shows as 99% and 100% stands only for a rate
        // that reaches 1.
        destructPercent.Text = $"{(int)(data.recoedData.DestructionRate * 100)}%";
        // The first format also serves zero: 12 gives +12, 0 gives +0 and -8 gives -8.
        trophyCount.Text = $"{data.TrophyChange:+0;-0}";
        battleResultText.SetText(RecordLook.ResultText(data));
        revengeButton.Object.Active = !data.IsAttacker;
        // Grey is only a look. The button still reports its click, and the window answers with a
        // toast that says why nothing happens; the same goes for the replay button below.
        revengeImage.Sprite = Shared(data.recoedData.Revenge ? "button_grey" : "button_red");
        replyImage.Sprite = Shared(data.HasReplay ? "button_green" : "button_grey");
        ShowGold(data.Plunder, data.IsAttacker);
        ShowLineup(data.battleLineup);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        avatar.Event_OnAvatarClick += () => Event_OnAvatarClick?.Invoke(this);
        // The position is read at the click because the row moves with the list.
        goldWarehouseBtn.Clicked += () => Event_OnGoldBtnClick?.Invoke(L10Mgr.GetText(TextFromStore), goldWarehouseTop.Position);
        goldBuildingBtn.Clicked += () => Event_OnGoldBtnClick?.Invoke(L10Mgr.GetText(TextFromMines), goldBuildingTop.Position);
        // Data is null until the first RefreshUI, so a row must be filled before it can be
        // clicked.
        replyButton.Clicked += () => Event_OnReplyButtonClick?.Invoke(Data!);
        revengeButton.Clicked += () => Event_OnRevengeButtonClick?.Invoke(Data!);
    }

    static Sprite? Shared(string name) => SpriteAtlasUtil.LoadSprite(name, AtlasDef.Share);

    /// <summary>
    /// Picks the player's side of the plunder: what he took as attacker, or what he lost as
    /// defender.
    /// </summary>
    void ShowGold(Data.PVPResourcePlunder plunder, bool isAttacker)
    {
        (uint store, uint mines, uint total) = isAttacker
            ? (plunder.PlunderFromCamp, plunder.PlunderFromMine, plunder.Plunder)
            : (plunder.LoseFromCamp, plunder.LoseFromMine, plunder.Plundered);
        // When neither source is given, the total stands in the store's place. Store 300 and mines
        // 200 show as they are; 0 and 0 with a total of 500 put 500 here and 0 beside it.
        goldWarehouseCount.Text = ComUtil.ConvertIntToString_K(store == 0 && mines == 0 ? total : store);
        goldBuildingCount.Text = ComUtil.ConvertIntToString_K(mines);
    }

    void ShowLineup(List<CombatUnitItemData> cards)
    {
        // The units only grow in number: after a record with 8 cards, one with 5 uses the first 5
        // and hides the other 3.
        while (combatUnitList.Count < cards.Count)
            combatUnitList.Add(Scenes.Clone(ResMgr.Load<SceneObject>("CombatRecordUnit")!, scrollRect.Content!).GetBelow<CombatUnitItem>()!);
        foreach ((int index, CombatUnitItem unit) in combatUnitList.Index())
        {
            // The unit sits below the cloned object, so its parent is switched, to hide what
            // surrounds the unit as well.
            unit.Transform.Parent!.Object.Active = index < cards.Count;
            if (index < cards.Count) unit.RefreshUI(cards[index], false);
        }

        // A reused row may still be scrolled sideways from the record before.
        scrollRect.Content!.AnchoredPosition = Vector2.Zero;
    }
}
