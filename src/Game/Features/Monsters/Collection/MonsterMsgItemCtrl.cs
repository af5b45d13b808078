/*
 * Shows one level of a creature with its count and at most one button, for breaking through or for
 * merging. Setting Data redraws everything and stops any animation. When newcomers arrive,
 * PlayAnimation hides the buttons, shows the old count and starts a timer; PlayAddAnimation then
 * rolls to the new count and brings the button back. Merge and details clicks go out through
 * events, while the breakthrough window is opened directly.
 */
namespace Ravok.Game;

/// <summary>One level in the collection: how many the player has, and the one thing that he can do with them.</summary>
public sealed class MonsterMsgItemCtrl : BindableComponent
{
    const int TextMergeThree = 203000002, TextMergeFive = 203000003;
    const float UnlockTime = 1.167f, RollHeight = 41;

    [Authored] public MonsterMsgItemView monsterMsgView = null!;

    public Action<MyMonsterData>? Event_OnMonsterMsgButtonClick;
    public Action<MyMonsterData, MonsterMsgItemCtrl>? Event_OnMergeButtonClick;

    /// <summary>
    /// The roll in progress, or the last one played; null after StopRoll.
    /// </summary>
    Sequence? sequence;

    public MyMonsterData Data
    {
        get;
        set
        {
            field = value;
            // Runs even when the same object is set again, so assigning Data also serves as a
            // refresh.
            InitData();
        }
    } = null!;

    int Count => Data.monsterList.Count;

    /// <summary>The button that the level offers now.</summary>
    Button? Offer => Count > 0 && Data.BreaksThrough ? monsterMsgView.breakThroughButton
        : Count >= MergeRules.NeedCount && Data.HasMergeRule ? monsterMsgView.mergeButton : null;

    /// <summary>Shows the count as it was before so many came.</summary>
    public void ShowCountBefore(int gained) => monsterMsgView.monsterAmountText.Text = $"x{Count - gained}";

    /// <summary>Lights up for so many newcomers, then counts them in. Returns the timer in between.</summary>
    public int PlayAnimation(int gained)
    {
        // Null hides both buttons and shows the name until the count has rolled.
        ShowButton(null);
        monsterMsgView.skeleton.Puppet.Play(0, "unlock", false);
        ShowCountBefore(gained);
        // Remembered so that the timer can tell whether the row still shows this level when it
        // fires.
        MyMonsterData level = Data;
        return TimerMgr.StartTimerWithTimeInterval(UnlockTime, _ =>
        {
            // The list may have given the row to another level.
            if (UIMgr.IsOpen<MyMonsterUICtrl>() && Data == level) PlayAddAnimation(gained);
        }, compensation: true);
    }

    protected override void OnCreated()
    {
        monsterMsgView.mergeButton.Clicked += () => Event_OnMergeButtonClick?.Invoke(Data, this);
        monsterMsgView.monsterMsgButton.Clicked += () => Event_OnMonsterMsgButtonClick?.Invoke(Data);
        monsterMsgView.breakThroughButton.Clicked += () => UIMgr.ShowUI<MonsterbreakthroughUICtrl>(Data);
    }

    void InitData()
    {
        MonsterMsgItemView view = monsterMsgView;
        MapObjectTableData row = Data.monsterTbData;
        Data.GetCanOperateList();
        // The row may be given new data in the middle of a roll, which would leave it shifted or
        // its button at scale zero.
        StopRoll();
        view.monsterLevelText.SetText(MonsterCard.TextLevel, row.level);
        view.monsterNameText.SetText(row.name);
        view.cardImage.Sprite = SpriteAtlasUtil.GetObjectBox(row.rarity);
        // The badge appears when the rarity differs from that of the row whose id ends in 01: id
        // 1203 is compared with 1201. If that row is missing, the badge shows.
        view.monsterQualityImage.Object.Active = row.rarity != TableDataMgr.Tables.Get<MapObjectTableData>(row.id / 100 * 100 + 1)?.rarity;
        view.monsterQualityImage.Sprite = SpriteAtlasUtil.GetObjectRarity2(row.rarity);
        view.monsterAmountText.Text = Count > 0 ? $"x{Count}" : "0";
        view.monsterIconImage.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(row.id), 210, 175);
        ShowButton(Offer);
    }

    /// <summary>The name stands where no button does.</summary>
    void ShowButton(Button? shown)
    {
        MonsterMsgItemView view = monsterMsgView;
        view.mergeButton.Object.Active = shown == view.mergeButton;
        view.breakThroughButton.Object.Active = shown == view.breakThroughButton;
        view.monsterNameText.Object.Active = shown is null;
        // Picks text and colour for the merge button even while it is hidden, so it is right
        // whenever it appears.
        bool five = Count >= MyMonsterModel.Five;
        view.mergeButtonText.SetText(five ? TextMergeFive : TextMergeThree);
        view.mergeButton.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(five ? "button_yellow" : "button_green", AtlasDef.Share);
    }

    void PlayAddAnimation(int gained)
    {
        StopRoll();
        ShowButton(Offer);
        // With 7 owned and 3 gained, the visible label says x4 and the one below it x7.
        ShowCountBefore(gained);
        monsterMsgView.monsterAmountNewText.Text = $"x{Count}";
        WidgetRect amount = monsterMsgView.amountParent;
        // Swells, rolls up and settles in 0.4 seconds. The labels stay rolled up afterwards, until
        // StopRoll puts them back.
        sequence = Tweens.Sequence().Append(amount.ScaleTo(1.2f, 0.1f)).Append(amount.AnchorPosYTo(RollHeight, 0.2f)).Append(amount.ScaleTo(1, 0.1f));
        if (Offer is not { } button) return;
        // Starts at nothing and grows once the roll is over; StopRoll restores full size if this
        // is interrupted.
        button.Transform.LocalScale = Vector3.Zero;
        sequence.AppendInterval(0.1f).Append(button.Transform.ScaleTo(1, 0.15f));
    }

    void StopRoll()
    {
        sequence?.Kill();
        sequence = null;
        MonsterMsgItemView view = monsterMsgView;
        view.mergeButton.Transform.LocalScale = view.breakThroughButton.Transform.LocalScale = view.amountParent.LocalScale = Vector3.One;
        view.amountParent.AnchoredPosition = Vector2.Zero;
    }
}
