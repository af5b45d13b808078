/*
 * Draws day 2 or 3 in one of its states: not paid, locked with a clock, open, or taken. All of it
 * is derived from the offer on each refresh.
 */
namespace Ravok.Game;

/// <summary>The gifts of the second or third day.</summary>
public sealed class TimedRecharge_OtherDayItem : BindableComponent
{
    [Authored] public Image itemBg = null!;
    [Authored] public RewardSlot[] rewards = [];
    [Authored] public Countdown timeText = null!;
    [Authored] public SceneObject describeText = null!, lockedObject = null!, unlockedObject = null!, receivedObject = null!;

    public void Refresh(TimedRechargeActivityData offer, int day)
    {
        bool unlocked = offer.Unlcoked(day), received = offer.Received(day);
        itemBg.Sprite = ActivityUtil.Frame(received ? "timed_recharge_item_bg_5" : "timed_recharge_item_bg_4");
        // Locked needs a payment first, because the unlock time is counted from it; before that
        // the description stands in the clock's place.
        lockedObject.Active = offer.Recharged && !unlocked;
        describeText.Active = !lockedObject.Active;
        unlockedObject.Active = unlocked && !received;
        receivedObject.Active = received;
        if (lockedObject.Active) timeText.RunTo(offer.UnlockTime(day), ActivityUtil.AsClock);
        // Days count from 1 and the list from 0, so day 2 reads entry 1.
        Slots.Fill(rewards, offer.RewardList[day - 1], (slot, gift) =>
        {
            slot.Refresh(gift);
            slot.Get<Image>()!.Color = ColorUtil.ParseHexString(received ? "B3ACA6" : "FCCC44");
            slot.icon.Material = received ? ComUtil.GreyMaterial : null;
        });
    }
}
