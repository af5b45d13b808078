/*
 * Draws one button of the bar and reports a press with the button's type; what the press does is
 * left to the listeners of Event_OnButtonClick. Init sets texts, price and colour for the given
 * object, guided by the authored type. After that Update keeps the countdown of the two guild
 * buttons current, and charge events keep a trap's charges current.
 */
using System.Globalization;
using static Ravok.Game.SemicircleComponentType;

namespace Ravok.Game;

/// <summary>One button of the bar under an object of the base.</summary>
public sealed class SemicircleComponentUIItem : BindableComponent
{
    const int TextDetails = 213000074, TextAsk = 213000077, TextRecruit = 213000078, TextEnter = 213000079, TextClear = 213000080, TextGuard = 213000081;
    const int TextStillRising = 213000092, TextRefillAll = 271000011;

    [Authored] public SemicircleComponentType type;
    [Authored] public Button button = null!;
    [Authored] public Image Content = null!, iconImage = null!;
    [Authored] public Label des = null!;

    /// <summary>The second line: a countdown, a price or charges.</summary>
    [Authored] public Label time = null!;

    public Action<SemicircleComponentType>? Event_OnButtonClick;

    MapObject? mapObject;
    long shownSeconds;

    public void Init(MapObject mapObject)
    {
        this.mapObject = mapObject;
        MapObjectGameData data = mapObject.Data;
        bool atTop = type == Upgrade && IsAtTop(data), clears = type == RepairRuins && SemicircleComponentUI.IsObstacle(data);
        button.Interactable = !atTop;
        // The null matters too: an item serves one object after another, and the grey of a
        // building at its top level would otherwise stay.
        foreach (Image layer in Content.Object.AllBelow<Image>()) layer.Material = atTop ? ComUtil.GreyMaterial : null;
        time.Object.Active = clears || type == RedeployOne;
        iconImage.Object.Active = type == RedeployOne;
        // The countdown is clamped to 0 or more and so never equals -1, which makes the next
        // Update draw it even if the seconds are those shown before.
        shownSeconds = -1;

        if (clears) TextColorMgr.RefreshText(time, MapMgr.RepairCostOf(data));
        if (type == RedeployOne && data.TrapTableData?.resetCost is { } cost)
        {
            des.Text = cost.count.ToString(CultureInfo.InvariantCulture);
            iconImage.Sprite = SpriteAtlasUtil.GetObjectIcon(cost.id, false);
            ShowCharges(mapObject);
            // Leaves before the text switch below, which would overwrite the price.
            return;
        }

        des.SetText(type switch
        {
            Detail => TextDetails,
            RequestAssistance => TextAsk,
            RecruitDetail => TextRecruit,
            LineUp => TextGuard,
            EnterGuild => TextEnter,
            Upgrade => atTop ? DefenceTexts.TopLevel : DefenceTexts.Upgrade,
            RepairRuins => clears ? TextClear : DefenceTexts.Repair,
            _ => TextRefillAll,
        });
    }

    protected override void OnCreated()
    {
        button.Clicked += OnButtonClick;
        RedeployChecklistModel.Event_ChargeAddTrap += ShowCharges;
    }

    protected override void OnDestroyed() => RedeployChecklistModel.Event_ChargeAddTrap -= ShowCharges;

    protected override void Update()
    {
        if (type is not (RequestAssistance or RecruitDetail) || !UnionModel.HasUnion) return;
        // An end at 1000 and a clock of 940 leave 60; from 1000 on the result stays 0 and the line
        // is hidden.
        long left = Math.Max(0, (type == RequestAssistance ? UnionModel.DonateExpireTime : UnionModel.GuildNextRecruitTime) - TimerMgr.TimestampSecond);
        if (left == shownSeconds) return;
        shownSeconds = left;
        time.Object.Active = left > 0;
        time.Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, true);
    }

    void ShowCharges(MapObject trap)
    {
        // The event reaches each subscribed button, hence the test for both type and trap.
        if (type == RedeployOne && trap == mapObject) time.SetText(DefenceTexts.ChargesLeft, trap.Data.remainCount, RedeployChecklistModel.ChargeCountMax);
    }

    void OnButtonClick()
    {
        // A refused press does not raise the event, so the bar stays open.
        if (mapObject is { upgrading: true }) Toast.Say(TextStillRising);
        else Event_OnButtonClick?.Invoke(type);
    }

    /// <summary>
    /// The row may be missing or name 0 as its target; both count as the top level.
    /// </summary>
    static bool IsAtTop(MapObjectGameData data) => TableDataMgr.GetSingleDefendItemUpgradeTableData(data.Id) is null or { targetItem: 0 };
}
